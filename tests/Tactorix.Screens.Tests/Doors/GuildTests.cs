/*
 * Runs the guild module against a GuildTown, a server in memory that Open registers as
 * IGuildServer. The town puts its responses into _answers, where they stay until Deliver runs
 * them, so a test can look at the game between a request and its response. Answered joins both
 * steps where that gap does not matter. The module and the player header are shared state, which
 * As exchanges to act as another player and then restores. Open has to run before the helpers that
 * use the town.
 */
using Tactorix.Config.Currencies;
using Tactorix.Meta.Guilds;
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Meta.Guilds.Screens;
using Tactorix.Meta.Hub.Home;
using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Player.Wallet;
using Tactorix.Tools.Doors;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests.Doors;

/// <summary>The guilds on a server in memory. The test controls when responses arrive.</summary>
public sealed class GuildTests : ScreenTest
{
    private readonly Queue<Action> _answers = new();
    /// <summary>
    /// Null until Open has run.
    /// </summary>
    private GuildTown _town = null!;

    private static GuildsModule Guilds => GuildsModule.instance;

    private static GuildData Guild => Guilds.GetGuild()!;

    /// <summary>Everything that a change could leave behind.</summary>
    private static string State => string.Join(
        ' ',
        Guilds.GetMyGuildMembers(update: false, null).Select(player => $"{player.PlayerPlayerName}:{player.type}:{player.Role}").Order()
            .Append($"{Guild.name}|{Guild.slogan}|{Guild.icon}|{Guild.rank}|{Guild.current_members}|{Guild.current_officers}|{Guilds.GetMyGuildRole()}"));

    [Fact]
    public void Two_players_live_through_a_guilds_life()
    {
        Open();
        var ben = new TownPlayer("ben", "Ben", Might: 900);
        // Read after Open has granted its gold, so the difference below is the price of founding
        // alone.
        var gold = UserResourceModule.instance[ResourceType.gold];
        Found("Busy Bees");
        Assert.Equal(gold - 1500, UserResourceModule.instance[ResourceType.gold]);
        Assert.Equal(GuildMemberRole.Master, Guilds.GetMyGuildRole());
        Game.CheckAgreement();

        var id = Guild.id;
        // Without automatic acceptance Ben's request stays pending, hence joined is false.
        Answered(() => Guilds.EditGuild(new() { auto_accept_requests = false }, null));
        As(ben, () => Answered(() => Guilds.SendRequest(id, (_, joined, _, _) => Assert.False(joined))));
        // Ben asked from his own device, so this player's list knows of him only after a reload.
        Reload();
        Answered(() => Guilds.AcceptRequest((GuildRequestData)Somebody("Ben"), Succeeds));
        Answered(() => Guilds.PromoteMember((GuildMemberData)Somebody("Ben"), Succeeds));
        // Colour marks, hash and punctuation must reach the other player unchanged.
        Answered(() => Guilds.SendMessage("[ff0000]Tea[-] at four, #ok?", null));
        As(ben, () =>
        {
            Assert.Equal(GuildMemberRole.Officer, Guilds.GetMyGuildRole());
            Answered(() => Guilds.LoadGuildMessages(null));
            var message = Guilds.GetLastGuildMessage()!;
            Assert.Contains("[ff0000]Tea[-] at four, #ok?", message.GetMessageText());
            Assert.Contains(NameModule.instance.PlayerName, message.GetInfoText());
            Assert.False(Guilds.CanPromote(GuildMemberRole.Member, out var reason));
            Assert.Equal("Officer cant promote Member", reason.title);
        });

        // The callback asks for the guild again. That second response joins the queue while
        // Deliver is emptying it, so the new state has arrived before the upgrade begins.
        Answered(() => GuildsHandler.Instance.SendPruchase("t", "lot", 1, 1, 100, (_, _, _) => Guilds.GetGuild(update: true)));
        Answered(() => Guilds.UpgradeGuild(Succeeds));
        Assert.Equal(2, Guild.rank);
        Assert.Equal(0, Guild.influence);
        // Ben is still a member here. Once he has left and the list is reloaded, the master is
        // alone and can disband the guild.
        Assert.False(Guilds.CanDisbandGuild);
        As(ben, () =>
        {
            Answered(Guilds.LeaveGuild);
            Assert.False(Guilds.InGuild());
        });
        Reload();
        Assert.Equal(1, Guild.current_members);
        Answered(() => Guilds.TryDisband(null));
        Assert.False(Guilds.InGuild());
    }

    [Fact]
    public void Each_refusal_takes_the_hasty_change_back()
    {
        Open();
        // Set before the founding, because the town calls it then to bring in the people whom the
        // changes below refer to.
        _town.Founded = guild => GuildHall.BringGuests(_town, guild);
        Found("Busy Bees");
        Reload();
        // Olga has to be an officer, or demoting her would change nothing.
        Answered(() => Guilds.PromoteMember((GuildMemberData)Somebody("Olga"), Succeeds));
        var before = State;
        foreach (var (name, change) in new Dictionary<string, Action>
        {
            ["promote"] = () => Guilds.PromoteMember((GuildMemberData)Somebody("Ned"), Fails),
            ["demote"] = () => Guilds.DemoteMember((GuildMemberData)Somebody("Olga"), Fails),
            ["hand over"] = () => Guilds.SetGuildMaster((GuildMemberData)Somebody("Olga"), Fails),
            ["expel"] = () => Guilds.ExpelMember((GuildMemberData)Somebody("Ned"), Fails),
            ["accept"] = () => Guilds.AcceptRequest((GuildRequestData)Somebody("Pip"), Fails),
            ["decline"] = () => Guilds.DeclineRequest((GuildRequestData)Somebody("Pip"), error => Assert.False(error.noError)),
            ["invite"] = () => Guilds.SendInvite((GuildRecruitData)Somebody("Quinn"), Fails),
            ["blacklist"] = () =>
                Guilds.BlackListRecruit((GuildRecruitData)Somebody("Quinn"), (_, _, _, error) => Assert.False(error.noError)),
            ["edit"] = () => Guilds.EditGuild(new() { name = "Wasps", slogan = "Buzz.", icon = "Badge_moon" }, Fails),
            ["upgrade"] = () => Guilds.UpgradeGuild(Fails),
        })
        {
            // Set again on each pass, just before the change it is meant for.
            _town.Refusal = ErrorType.InvalidValues;
            change();
            // Compared before delivery: the game shows a change without waiting for the server.
            // After the refusal, State has to match the snapshot in full, including counts and the
            // player's own role.
            Assert.True(before != State, $"{name} must be seen at once");
            Deliver();
            Assert.True(before == State, $"{name}, refused: {State} instead of {before}");
        }

        // Expelling oneself is not supported and throws instead of calling back.
        Assert.Throws<NotImplementedException>(() => Guilds.ExpelMember(Guilds.GetMyGuildPlayer()!, Fails));
        Assert.Equal("", Guild.slogan); // and not the placeholder
    }

    [Fact]
    public void A_member_whose_admission_is_refused_can_no_longer_be_promoted()
    {
        Open();
        _town.Founded = guild => GuildHall.BringGuests(_town, guild);
        Found("Busy Bees");
        Reload();
        var before = State;
        _town.Refusal = ErrorType.InsufficientPermissions;
        // Pip turns from a request into a member at once, before the server has agreed.
        Guilds.AcceptRequest((GuildRequestData)Somebody("Pip"), Fails);
        var member = (GuildMemberData)Somebody("Pip"); // held by the open menu
        Deliver();
        // The menu still holds the member object although the refusal has removed Pip from the
        // members. Promoting it must fail and leave no trace in State.
        Guilds.PromoteMember(member, Fails);
        Deliver();
        Assert.Equal(before, State);
    }

    [Fact]
    public void A_refusal_takes_back_nothing_but_its_own_change()
    {
        Open();
        _town.Founded = guild => GuildHall.BringGuests(_town, guild);
        Found("Busy Bees");
        Reload();
        // Ned's promotion is requested before Refusal is set, so it succeeds even though its
        // response is still queued when the refused changes are made.
        Guilds.PromoteMember((GuildMemberData)Somebody("Ned"), Succeeds);
        foreach (var change in (Action[])[
            () => Guilds.PromoteMember((GuildMemberData)Somebody("Olga"), Fails), () => Guilds.EditGuild(new() { name = "Wasps" }, Fails)])
        {
            _town.Refusal = ErrorType.InvalidValues;
            change();
        }
        // All three responses arrive together. The name returns to the old one and Olga is a plain
        // member again, which leaves Ned as the one officer; restoring a whole snapshot would have
        // lost him as well.
        Deliver();
        Assert.Equal("Busy Bees", Guild.name);
        Assert.Equal(1, Guild.current_officers);
    }

    [Fact]
    public void The_game_itself_asks_nobody_about_guilds()
    {
        // Open is left out on purpose here, so no town is registered and the callback must not
        // run.
        _ = Game;
        Assert.False(GuildsModule.GuildsAvailable);
        Guilds.GetGuild(update: true, () => Assert.Fail("Nobody can have answered"));
        Game.Rest();
        Assert.False(Guilds.GuildsLoaded());
        Assert.Equal(0, UserResourceModule.instance[ResourceType.influence]);
    }

    [Fact]
    public void A_name_that_is_taken_keeps_the_window_open()
    {
        Open();
        // The name field drops the hyphen and one of the two blanks, so the typed text becomes
        // "Busy Bees" and collides with this guild.
        _town.Add("Busy Bees", "Badge_bee", "", 1, new TownPlayer("ada", "Ada"));
        GuildEditWindow.instance.ShowGuildEditWindow(null);
        Game.UntilShown<GuildEditWindow>();
        Game.Click("Name/Field");
        Game.Type("Busy-  Bees"); // neither a hyphen nor a second blank
        Game.Rest();
        Game.Click("Frame/Create");
        Game.Rest();
        // Only now does the refusal arrive. It opens a message above the edit window, which has to
        // stay.
        Deliver();
        Game.UntilShown<InfoWindow>();
        Assert.True(GuildEditWindow.IsInstantiatedAndShown());
        Assert.False(Guilds.InGuild());
    }

    [Fact]
    public void A_refused_guild_request_can_be_repeated()
    {
        Open();
        var guild = _town.Add("Silver Spoons", "Badge_cutlery", "", 1, new TownPlayer("kim", "Kim"));
        // More might than the player has, so that the town turns the request down.
        guild.Data.min_might = 5000;
        Answered(() => GuildInfoWindow.instance.ShowGuildInfoWindow(new(guild.Data), null));
        Game.UntilShown<GuildInfoWindow>();
        Game.Click("Card/Join");
        // The button is hidden while the request is under way, which prevents a second one, and
        // returns with the refusal.
        Assert.False(Join().ActiveSelf);
        Deliver();
        Game.UntilShown<InfoWindow>();
        Assert.True(Join().ActiveSelf);

        static SceneItem Join() => GuildInfoWindow.instance.Transform.Child("Frame/Card/Join")!.Owner;
    }

    [Fact]
    public void The_menu_of_a_row_goes_with_its_window()
    {
        Open();
        var guild = _town.Add("Silver Spoons", "Badge_cutlery", "", 1, new TownPlayer("kim", "Kim"));
        Answered(() => GuildInfoWindow.instance.ShowGuildInfoWindow(new(guild.Data), null));
        Game.UntilShown<GuildInfoWindow>();
        Game.Click("Members/View/Table/0");
        Game.Rest();
        Assert.True(GuildMemberHint.instance.Owner.ActiveSelf);
        // Closing the guild window must take the member menu along, although that is an object of
        // its own.
        Game.Back();
        Game.Rest();
        Assert.False(GuildMemberHint.instance.Owner.ActiveSelf);
    }

    [Fact]
    public void Messages_on_their_way_are_all_shown()
    {
        Open();
        Found("Busy Bees");
        Guilds.SendMessage("One", null);
        Guilds.SendMessage("Two", null);
        // Delivers the response to "One" alone. "Two" is still pending when "Three" is sent, so
        // confirmed and unconfirmed messages are mixed.
        _answers.Dequeue()();
        Guilds.SendMessage("Three", null);
        Assert.Equal(["One", "Three", "Two"], Shown());
        Deliver();
        // The same three after delivery: a confirmed message replaces its pending copy and is not
        // listed twice.
        Assert.Equal(["One", "Three", "Two"], Shown());

        // Sorted by text, with "Three" before "Two", so the check is about completeness and not
        // about sequence.
        static IEnumerable<string> Shown() =>
            Guilds.GetGuildMessages(update: false, null).Select(message => message.text).Order(StringComparer.Ordinal);
    }

    [Fact]
    public void A_new_guild_does_not_show_the_old_ones_chat()
    {
        Open();
        var spoons = _town.Add("Silver Spoons", "Badge_cutlery", "", 1, new TownPlayer("kim", "Kim"));
        Found("Busy Bees");
        Answered(() => Guilds.SendMessage("Tea at four", null));
        // Changes the town directly, so the game learns of the new guild only through the update
        // that follows. The chat held for the old guild must go with it.
        _town.Join(spoons, _town.Me, GuildMemberRole.Member); // on another device
        Answered(() => Guilds.GetGuild(update: true));
        Assert.Equal("Silver Spoons", Guild.name);
        Assert.Empty(Guilds.GetGuildMessages(update: false, null));
    }

    [Fact]
    public void The_back_key_closes_the_congratulations_only_when_a_tap_does()
    {
        Open();
        CongratulationsGuildWindow.ShowCongratulationsGuildWindow(
            CongratulationsGuildWindowState.Create, new() { icon = "Badge_bee" }, null);
        Game.Until(CongratulationsGuildWindow.IsInstantiatedAndShown);
        // Pressed as soon as the window shows, the back key does nothing; two seconds later it
        // closes the window.
        Game.Back();
        Assert.True(CongratulationsGuildWindow.IsInstantiatedAndShown());
        Game.Rest(2);
        Game.Back();
        Assert.False(CongratulationsGuildWindow.IsInstantiatedAndShown());
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_was_expelled_finds_back_to_the_hub(bool readsMessage)
    {
        Open();
        // The player comes first in the list, so RemoveAt(0) below expels exactly this player.
        var guild = _town.Add("Silver Spoons", "Badge_cutlery", "", 1, _town.Me, new TownPlayer("kim", "Kim"));
        Answered(() => Guilds.GetGuild(update: true));
        Game.Rest(3);
        Game.Back();
        Game.UntilShown<GuildWindow>();
        if (readsMessage)
            Guilds.TryDisband(null);
        Game.Rest();
        guild.People.RemoveAt(0);
        // The game can learn of the expulsion in two ways: from a plain update, or from the
        // refusal of an edit that it still believed it could make.
        Answered(() =>
        {
            if (readsMessage)
                Guilds.GetGuild(update: true);
            else
                Guilds.EditGuild(new() { slogan = "Stir!" }, Fails);
        });
        Game.Rest();
        Assert.False(Guilds.InGuild());
        for (var i = 0; i < 2; i++) // the message, and the window for players without a guild
        {
            Game.Back();
            Game.Rest();
        }
        Assert.Same(MainWindow.instance, ServedGame.TopWindow);
    }

    /// <summary>
    /// Runs when the response is delivered, so a call that passes it needs a Deliver afterwards.
    /// </summary>
    private static void Succeeds(GuildData? guild, GuildMemberData? player, MvlError error) => Assert.True(error.noError, error.ToString());

    private static void Fails(GuildData? guild, GuildMemberData? player, MvlError error) => Assert.False(error.noError);

    /// <summary>
    /// Searches the list already loaded and asks the server nothing; an unknown name gives null.
    /// Callers cast to the kind they expect, which changes with the player's standing: Ben is
    /// GuildRequestData before he is accepted and GuildMemberData after.
    /// </summary>
    private static GuildPlayerData Somebody(string name) =>
        Guilds.GetMyGuildMembers(update: false, null).Find(player => player.PlayerPlayerName == name)!;

    private void Open()
    {
        // Enough for the founding price of 1500.
        Game.Grant("resource", "gold", 5000);
        DoorTables.Load();
        // Purse is a function, so the town sees the gold of the moment and not that of its
        // creation. Passing Enqueue as Deliver is what holds the responses back.
        _town = new()
        {
            Me = new(NameModule.MyProfileId, NameModule.instance.PlayerName),
            Purse = () => UserResourceModule.instance[ResourceType.gold], Deliver = _answers.Enqueue,
        };
        // Must precede PrepareGuilds, which already needs a server to answer it.
        Locator.Register<IGuildServer>(_town);
        Answered(Guilds.PrepareGuilds);
    }

    private void Found(string name)
    {
        Guilds.CreateGuild(new() { name = name, icon = "Badge_bee" }, Succeeds);
        // The first delivery brings the response to the founding. The second, after the game has
        // seen itself in the guild, clears what it has asked for since.
        Deliver();
        Game.Until(Guilds.InGuild);
        Deliver();
    }

    private void Reload() => Answered(() => Guilds.GetMyGuildMembers(update: true, null));

    /// <summary>Another player's device, for as long as the action takes.</summary>
    private void As(TownPlayer player, Action play)
    {
        // Header, module and town have to change together: the reset drops what was loaded for one
        // player, and PrepareGuilds then loads for whoever Me has become. The way back repeats the
        // same steps, so the first player's guild is fresh from the server afterwards.
        var me = _town.Me;
        MvlHeaders.instance.SetHeader(MvlHeaders.PlayerId, player.Id);
        GuildsModule.Reset();
        _town.Me = player;
        Answered(Guilds.PrepareGuilds);
        play();
        MvlHeaders.instance.SetHeader(MvlHeaders.PlayerId, me.Id);
        GuildsModule.Reset();
        _town.Me = me;
        Answered(Guilds.PrepareGuilds);
    }

    private void Answered(Action ask)
    {
        ask();
        Deliver();
    }

    private void Deliver()
    {
        // Takes the oldest response first and goes on until the queue is empty, including
        // responses to requests that an answer itself has made. With nothing queued it does
        // nothing.
        while (_answers.TryDequeue(out var answer))
            answer();
    }
}
