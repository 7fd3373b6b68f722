/*
 * Checks guild rules that need no server: which names and slogans are accepted, how a member list
 * is renewed, how badges are walked through and how missing texts are read. Limits come from a
 * stubbed IGuildConstants, while the badges come from the built content.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Meta.Guilds;
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Meta.Guilds.Screens;

namespace Tactorix.Tests.Meta;

public sealed class GuildRuleTests : GameTest
{
    protected override string ContentFolder => BuiltContent.Folder;

    /// <summary>
    /// Letters of both alphabets, digits, the underscore and single blanks suit both kinds; a comma
    /// or exclamation mark suits slogans alone. The 18 characters of "Longer than it may" exceed
    /// the 16 of a name but fit the 20 of a slogan.
    /// </summary>
    [Theory]
    [InlineData("Чай & Co", false, false)]
    [InlineData("Чай и Co_2", true, true)]
    [InlineData("Two  blanks", false, false)]
    [InlineData("Tea, please!", false, true)]
    [InlineData("Longer than it may", false, true)]
    [InlineData("[b]Big", false, false)]
    [InlineData("", false, true)]
    public void Names_take_letters_and_slogans_some_marks_as_well(string text, bool isName, bool isSlogan)
    {
        Locator.Register(Stub.Of<IGuildConstants>(
            ("name_max_length", _ => 16), ("slogan_max_length", _ => 20), ("internal_message_max_length", _ => 3)));
        Assert.Equal(isName, GuildUtils.RightGuildName(text));
        Assert.Equal(isSlogan, GuildUtils.RightGuildSlogan(text, slogan: true));
        // With slogan: false the limit is the 3 of the internal message, so of these samples the
        // empty one alone passes.
        Assert.Equal(text.Length == 0, GuildUtils.RightGuildSlogan(text, slogan: false));
    }

    [Fact]
    public void A_new_list_of_members_keeps_the_entries_that_screens_hold()
    {
        var members = new GuildPlayerDataCollection();
        members.Update([Member("a", 1), Member("b", 2)]);
        var held = members[1];
        members.Update([Member("b", 7), Member("c", 3)]);
        // Entry b moved from index 1 to 0 and its fame rose to 7, yet it is the same object, so
        // whoever holds it sees the new value.
        Assert.Same(held, members[0]);
        Assert.Equal("b7 c3", Told());
        // The duplicate d is refused before anything changes: b keeps 7 and does not become 9.
        Assert.Throws<InvalidOperationException>(() => members.Update([Member("b", 9), Member("d", 1), Member("d", 2)]));
        Assert.Equal("b7 c3", Told());

        string Told() => string.Join(' ', members.Select(member => member.Id + member.Fame));
    }

    [Fact]
    public void Stepping_through_the_badges_meets_each_once()
    {
        var all = GuildBadgesLoader.GetAllBadgesBlueprints().ConvertAll(badge => badge.Name);
        var (there, back) = (GuildBadgesLoader.GetDefaultBadgeName(), GuildBadgesLoader.GetDefaultBadgeName());
        var (forth, reverse) = (new List<string>(), new List<string>());
        // As many steps as there are badges, in both directions from the default. Forward ends on
        // the first badge again, and backward starts with the last, so both ends wrap around.
        foreach (var _ in all)
        {
            forth.Add(there = GuildBadgesLoader.GetNextBadgeByName(there));
            reverse.Add(back = GuildBadgesLoader.GetPrevBadgeByName(back));
        }
        Assert.Equal([.. all.Skip(1), all[0]], forth);
        Assert.Equal(Enumerable.Reverse(all), reverse);
        Assert.DoesNotContain(GuildBadgesLoader.NO_GUILD_BADGE, all);
        // An unknown name yields the first badge and a log entry instead of an exception.
        Assert.Equal(all[0], GuildBadgesLoader.GetBadgeBlueprintByName("Badge_of_yesterday").Name);
        ExpectLogged("does not exists");
    }

    [Fact]
    public void Texts_that_a_guild_does_not_have_are_empty()
    {
        var answer = MyUtil.JsonStringToObject<GuildDataInner>("""{"id":"1","icon":null,"slogan":null,"internal_message":null}""")!;
        var guild = new GuildData(answer);
        Assert.Equal("", guild.icon);
        Assert.Equal("", guild.slogan);
        Assert.Equal("", guild.internalMessage);
    }

    private static GuildPlayerData Member(string id, int fame) =>
        new GuildMemberData(new() { id = id, type = "member", role = "member", fame = fame });
}
