/*
 * Checks small config readers and value types, each with a table of one or two rows made in the
 * test. Store puts the table where the reader looks, the reader is then built with read_xml: true,
 * and the result is taken from the reader or from its static collection. Store must therefore come
 * before the constructor. The tables hold parallel lists of text, in which equal indexes form a
 * row.
 */
using Tactorix.Config.Nicknames;
using Tactorix.Config.Notifications;
using Tactorix.Config.Parsing;
using Tactorix.Config.Screens;
using Tactorix.Config.Tables;
using Tactorix.Config.Tutorials;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Config;

public class FeatureTableTests : TableTest
{
    /// <summary>
    /// Case is ignored when triggers are compared. One name is enough for "a|b", but as soon as
    /// there is an "&amp;", a single name such as c no longer ends the step.
    /// </summary>
    [Theory]
    [InlineData("battle_completed & go_to_quest", "battle_completed", false)]
    [InlineData("battle_completed & go_to_quest", "GO_TO_QUEST,battle_completed", true)]
    [InlineData("a|b", "b", true)]
    [InlineData("plain", "other,PLAIN", true)]
    [InlineData("a&b|c", "c", false)] // split at "|", and every part needed
    public void A_tutorial_step_ends_with_its_triggers(string end, string came, bool ends) =>
        Assert.Equal(ends, new TutorialStepData(end, false, []).IsEndTriggerSatisfied(came.Split(',')));

    [Fact]
    public void A_tutorial_is_read_with_its_steps_and_conditions()
    {
        var tutorial = Assert.Single(ReadTutorial("coming_soon|None", "0,0").GetTutorials());

        Assert.True(tutorial.IsUnlocked);
        Assert.Equal("go", tutorial.Steps[0].EndTrigger);
        Assert.True(tutorial.Steps[0].CheckPoint);
        // Two types joined by "&" need two values separated by a comma; "5" is only one, so the
        // reader throws while it is being built.
        Assert.Contains(
            "unlock_type count != unlock_value count", Assert.Throws<InvalidDataException>(() => ReadTutorial("None&None", "5")).Message);
    }

    [Fact]
    public void Notifications_follow_the_table_and_the_player()
    {
        Store("Notifications", new NotificationConfigData
        {
            name = ["free_summon", "nonsense"], type = ["classic", ""], order = ["2", ""],
            cooldown = ["0", ""], not_available = ["", "1"], in_settings = ["no", ""],
        });
        // The object itself is not needed, because its constructor fills the static Notifications.
        // The row "nonsense" is left out there, so just one entry remains.
        _ = new NotificationsDataHelper(read_xml: true);

        var summon = Assert.Single(NotificationsDataHelper.Notifications).Value;
        Assert.True(summon.IsInSettings);
        Assert.True(summon.IsAvailable);
        // Setting the property also writes the choice to the preferences, as the text "False"
        // under a key that ends in the notification's name.
        summon.IsAvailable = false;
        Assert.False(summon.IsAvailable);
        Assert.Equal("False", Preferences.GetString("enable_notification_free_summon"));
    }

    /// <summary>
    /// Rules are matched without regard to case. A number needs its own refusal, since .NET's enum
    /// parsing accepts "7" even when no member has that value.
    /// </summary>
    [Theory]
    [InlineData("12", "CONTAINS", null)]
    [InlineData("x1", "Equal", "cannot parse id x1")]
    [InlineData("12", "7", "'7' is no rule")] // it would ban every name
    public void A_banned_name_needs_a_known_rule(string id, string rule, string? fault)
    {
        Store("BlacklistNicknames", new BannedNickConfigData { id = [id], wrong_nickname = ["admin"], match_rule_type = [rule] });

        // Record.Exception gives null when nothing is thrown, so one call serves both the good row
        // and the bad ones.
        var failure = Record.Exception(() => new BannedNicknamesDataHelper(read_xml: true));

        if (fault == null)
            Assert.Equal(new(12, "admin", BannedNickMatchRuleType.Contains), Assert.Single(BannedNicknamesDataHelper.BannedNicknames));
        else
            Assert.Contains(fault, failure!.Message);
    }

    [Fact]
    public void Visual_helpers_are_joined_up_to_the_first_gap()
    {
        var table = new VisualHelpersConfigData();
        // Every public field gets a list with one entry, so that no column is shorter than the
        // others. The empty json3 is the gap: json1 and json2 make {"a":1}, and json4 is not
        // added.
        foreach (var column in typeof(VisualHelpersConfigData).GetFields())
            column.SetValue(table, new List<string>
            {
                column.Name switch { "name" => "colours", "json1" => "{\"a\":", "json2" => "1}", "json4" => "lost", _ => "" },
            });
        Store("VisualHelpers", table);

        Assert.Equal("{\"a\":1}", new VisualHelpersDataProvider(read_xml: true).GetDataForVisualHelper("colours"));
    }

    /// <summary>
    /// Both ends belong to the range, so 10 is within 4-10 and 11 is not. "max" leaves the upper
    /// end open, and a range of one place is shown as a single number.
    /// </summary>
    [Theory]
    [InlineData("4-10", 10, true, "4-10 places")]
    [InlineData("4-10", 11, false, "4-10 places")]
    [InlineData("11-max", 1000, true, "11-max places")]
    [InlineData("3-3", 3, true, "3 place")]
    public void A_range_of_places_may_be_open(string text, int place, bool within, string shown)
    {
        var range = new PlaceRange(text);

        Assert.Equal(within, range.InRange(place));
        Assert.Equal(shown, range.ToString());
        // Two ranges adjoin when one starts right after the other ends, here 3 after 2, in
        // whichever order they are compared.
        Assert.True(new PlaceRange("1-2").Continuous(new PlaceRange("3-9")));
        Assert.True(new PlaceRange("3-9").Continuous(new PlaceRange("1-2")));
        Assert.Throws<ArgumentException>(() => range.SetRange(5, 4));
    }

    [Fact]
    public void A_limit_is_checked_whenever_it_is_asked()
    {
        var bought = 0;
        // The empty lower bound lets 0 through, and the upper bound itself is already too much: 2
        // of 2 fails. The count is passed as a function, so the second Check sees the changed
        // variable.
        var limit = new IntBetweenConstrain("", "2", () => bought, "Buy times");

        Assert.True(limit.Check());
        bought = 2;
        Assert.False(limit.Check());
        // As a fraction 25% is 0.25, which puts the lower bound above the upper bound of 0.2.
        Assert.Throws<ArgumentException>(() => new FloatBetweenConstrain("25%", "0.2", () => 0, ""));
    }

    [Fact]
    public void Records_survive_as_xml()
    {
        var xml = XmlUtility.Obj2XmlStr(new Account { Name = "<a> & b" });

        Assert.Contains("encoding=\"utf-8\"", xml);
        Assert.DoesNotContain("xmlns", xml);
        Assert.Equal("<a> & b", XmlUtility.XmlStr2Obj<Account>(xml)!.Name);
        // Empty text gives a new record with its default values, not null.
        Assert.Equal("", XmlUtility.XmlStr2Obj<Account>("")!.Name);
    }

    /// <summary>
    /// Stores a table with the single tutorial "intro" and reads it back. Only the unlock
    /// conditions vary; a fault in them is thrown from here.
    /// </summary>
    private static TutorialDataHelper ReadTutorial(string unlockTypes, string unlockValues)
    {
        Store("Tutorial", new TutorialConfigData
        {
            id = ["intro"], start_trigger = ["start"], steps = ["""[{"Actions":[{"Type":5}],"EndTrigger":"go","CheckPoint":true}]"""],
            binary_unlock_type = [unlockTypes], binary_unlock_value = [unlockValues],
            is_repeatable = ["false"], reward_id = [""], conditions = [""], is_final_tutor = [""],
        });
        return new(read_xml: true);
    }

    public sealed class Account
    {
        public string Name = "";
    }
}
