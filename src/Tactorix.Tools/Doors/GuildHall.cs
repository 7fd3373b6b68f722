/*
 * Shows a guild hall over the hub and runs the game's guild windows against a GuildTown instead of
 * a remote server. Open prepares everything in order: gold, tables, the town with its guilds, its
 * registration as the guild server, a fresh guild module, and last the hall itself. From then on
 * buttons and the search field call the game's guild code, whose events lead back to Refresh, and
 * that redraws the list and the chat through Fill. Answers arrive with a delay, so the drawing
 * methods first check that the hall still exists.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Guilds;
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Meta.Guilds.Screens;
using Tactorix.Net;
using Tactorix.Net.Players;
using Tactorix.Player.Identity;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using static Tactorix.Config.Currencies.ResourceType;

namespace Tactorix.Tools.Doors;

/// <summary>
/// Opens the guilds in the running game, on a server in memory: a hall from which one can search, found, join and chat. Whatever the game
/// has screens for is done in those.
/// </summary>
internal sealed class GuildHall
{
    /// <summary>
    /// The town holds back each answer for AnswerTime seconds, so the screens go through their
    /// waiting states as with a remote server.
    /// </summary>
    private const float AnswerTime = 0.25f, ChatWidth = 446;
    /// <summary>
    /// Purse is the gold given on opening. It covers the founding price of 1500 three times and
    /// leaves 500.
    /// </summary>
    private const int Gossip = 200, Purse = 5000;

    private readonly Transform _hall;

    /// <summary>
    /// The handlers are attached first; the Refresh at the end then draws both panels for the first
    /// time.
    /// </summary>
    private GuildHall()
    {
        _hall = WindowManager.instance.Owner.AddChild(Resources.Load<SceneItem>("Blueprints/DevTools/GuildHall")!).Transform;
        WindowManager.HideAllWindows();
        WindowManager.instance.SetEventSystemState(WindowType.WDGT);
        Search.OnChange += ShowGuilds;
        Bind("Guilds/Mine", OpenMine);
        // The answer to the purchase is not looked at. The guild is requested again instead, which
        // brings its new influence.
        Bind("Chat/Gossip", () =>
            GuildsHandler.Instance.SendPruchase("t", "gossip", 0, 0, Gossip, (_, _, _) => GuildsModule.instance.GetGuild(update: true)));
        Bind("Chat/Send", Send);
        // Entering or leaving changes the member counts in the list as well as the chat, so these
        // events redraw both panels.
        GuildsModule.instance.OnGuildChangedEvent += _ => Refresh();
        GuildsModule.instance.OnGuildEnteredEvent += _ => Refresh();
        GuildsModule.instance.OnGuildLeftEvent += Refresh;
        Refresh();
    }

    public WidgetInput Search => Part<WidgetInput>("Guilds/Search");

    public WidgetInput Words => Part<WidgetInput>("Chat/Words");

    public SceneItem Item => _hall.Owner;

    private static GuildsModule Guilds => GuildsModule.instance;

    /// <summary>Call it on the hub. The player gets enough gold to found a guild.</summary>
    public static GuildHall Open(out GuildTown town)
    {
        // The town reads the same gold when it checks whether a new guild has been paid for, so
        // the reward must really be applied to the player.
        Shortcuts.Change(UpdateActionType.UseItem, action =>
            RewardFactory.CreateReward(nameof(RewardType.resource), nameof(gold), Purse).ApplyReward(action));
        DoorTables.Load();
        town = Settle();
        // Registered before the module is reset and prepared, so that whatever the module asks
        // from here on finds this town.
        Locator.Register<IGuildServer>(town);
        GuildsModule.Reset();
        Guilds.PrepareGuilds();
        return new();
    }

    /// <summary>Five guilds, each of which can be joined in another way, or not at all.</summary>
    private static GuildTown Settle()
    {
        // Purse is a function because the town compares the gold at founding with the gold at a
        // later request. A fixed number would never show the payment.
        var town = new GuildTown
        {
            Me = new(
                NameModule.MyProfileId, NameModule.instance.PlayerName,
                NameModule.instance.Country, NameModule.instance.AvatarId, Might: 1400),
            Purse = () => UserResourceModule.instance[gold],
            Deliver = answer => Initializer.WaitForSeconds(AnswerTime, answer),
        };
        // Can be joined at once: new guilds accept automatically, and three of the eight places of
        // rank 2 are taken. The first player listed becomes the master.
        var crumbs = town.Add(
            "The Crumbs", "Badge_cake", "Nobody leaves hungry.", 2, new("ada", "Ada", "GB", "lastly", 2300),
            new("ben", "Ben", "DE", "grumbolt", 1900), new("cleo", "Cleo", "FR", "bilgewink", 900));
        // Without an author the message counts as an automatic one.
        town.Say(crumbs, null, "#guild_chat_created");
        town.Say(crumbs, town.Players["ada"], "Has anybody seen the [ff0000]red[-] teapot?");
        // Full: rank 1 has five places and five players are listed, so joining is refused with
        // GuildIsFull.
        town.Add(
            "Night Kettle", "Badge_moon", "We pour after dark.", 1, new("dina", "Dina", "US"),
            new("emil", "Emil", "SE"), new("fay", "Fay", "IE"), new("gus", "Gus", "PL"), new("hal", "Hal", "CA"));
        var club = town.Add(
            "Jam Club", "Badge_jar", "Knock first, please.", 3,
            new("ines", "Ines", "ES", "nod", 5200), new("jon", "Jon", "NO", "colander", 4100));
        // Joining now only leaves a request, which stays open because nobody in this guild answers
        // it.
        club.Data.auto_accept_requests = false;
        var spoons = town.Add(
            "Silver Spoons", "Badge_cutlery", "For those who stir well.", 4,
            new("kim", "Kim", "KR", "colander", 9100), new("lou", "Lou", "FR", "nod", 8800));
        // The player has a might of 1400, so joining is refused with NotEnoughMight.
        spoons.Data.min_might = 5000;
        // Runs only for guilds that the player founds through a request; those added here get no
        // guests.
        town.Founded = guild => BringGuests(town, guild);
        // Add returns the guild, and the invitation is then entered in it for the player to accept
        // or decline.
        town.Invite(
            town.Add(
                "Cherry Row", "Badge_cherries", "There is a chair with your name on it.",
                2, new TownPlayer("mia", "Mia", "IT", "thimblewick", 1700)),
            town.Me);
        return town;
    }

    /// <summary>Adds join requests to a guild that has just been founded.</summary>
    public static void BringGuests(GuildTown town, TownGuild guild)
    {
        // With the founder these two make three members of five, which leaves room to accept the
        // request below and gives the master somebody to promote or expel.
        town.Join(guild, new("ned", "Ned", "GB", "grumbolt", 1500), GuildMemberRole.Member);
        town.Join(guild, new("olga", "Olga", "RU", "bilgewink", 1250), GuildMemberRole.Member);
        town.Approach(guild, new("pip", "Pip", "AU", "brockwyn", 800), "request");
        town.Approach(guild, new("quinn", "Quinn", "US", "thimblewick", 2100), "recruit");
    }

    /// <summary>
    /// Looks the widget up at each call. A path that is missing from the blueprint fails here with
    /// a null reference, so paths must match its hierarchy.
    /// </summary>
    private T Part<T>(string path)
        where T : class => _hall.Child(path)!.Get<T>()!;

    private void Bind(string path, Action action) => ButtonEventListener.AddFunctionToButton(_hall.Child(path)!.Owner, action);

    private void Refresh()
    {
        // The field is set once and never cleared, so this comparison is meant for a hall that has
        // been destroyed while an answer was still on its way.
        if (_hall == null)
            return;
        ShowGuilds();
        Guilds.LoadGuildMessages(ShowChat);
    }

    /// <summary>Opens the list of guilds, for joining one.</summary>
    private static void OpenMine()
    {
        // A member sees the guild's own window; anybody else gets the window with the choices.
        if (Guilds.InGuild())
        {
            GuildWindow.instance.ShowGuildsWindow();
            return;
        }
        GuildFirstWindow.ShowGuildFirstWindow();
        // The button for joining closes the window, because the hall beneath it already lists the
        // guilds.
        ButtonEventListener.AddFunctionToButton(GuildFirstWindow.instance.Transform.Child("Frame/Choices/1_Join/Go")!.Owner, () =>
            WindowManager.HideWindow(GuildFirstWindow.NAME));
    }

    private void ShowGuilds()
    {
        // Kept in a local that the callback captures, so the answer is read from the cache of the
        // ranking that was asked for, even if the search text has changed meanwhile. Without a
        // cached ranking the list is empty.
        var type = Search.Value.Length == 0 ? RankingType.GuildAssortment : RankingType.GuildSearch;
        RankingsHandler.Instance.GetRankings(type, () => Fill(
            "Guilds", "Blueprints/DevTools/GuildRow",
            RankingsHandler.Instance.GetCachedRankings(type)?.top.OfType<GuildRankingData>() ?? [], (row, entry) =>
            {
                var guild = entry.subject!;
                GuildBadgesLoader.ShowBadge(guild.icon, row.Child("Badge")!.Owner);
                row.Child("Name")!.Get<LabelWidget>()!.Text = guild.name;
                row.Child("Slogan")!.Get<LabelWidget>()!.Text = guild.VisualSlogan;
                row.Child("Members")!.Get<LabelWidget>()!.Text = string.Create(
                    CultureInfo.InvariantCulture, $"{guild.current_members}/{guild.MaxMembers}");
                ButtonEventListener.AddFunctionToButton(row.Owner, () => GuildInfoWindow.instance.ShowGuildInfoWindow(guild, Refresh));
            }), forceLoad: true, Search.Value);
    }

    /// <summary>
    /// Draws the messages that the module already holds, without asking for new ones; Refresh has
    /// them loaded first.
    /// </summary>
    private void ShowChat() =>
        Fill("Chat", "Blueprints/UIElements/Guild/GuildMessageItem", Guilds.GetGuildMessages(update: false, null), (row, message) =>
        {
            var item = row.Get<GuildMessageItem>()!;
            item.ApplyWidth(ChatWidth);
            item.Init(message);
        }, showsEnd: true);

    private void Send()
    {
        if (Words.Value.Length == 0 || !Guilds.InGuild())
            return;
        // The text is passed on before the field is cleared. The chat is drawn at once and again
        // when the answer has come.
        Guilds.SendMessage(Words.Value, (_, _) => ShowChat());
        Words.Value = "";
        ShowChat();
    }

    /// <summary>
    /// Rebuilds a panel from nothing at each call. The template needs a UIScrollViewContent at its
    /// root, and show fills in the row after it has been attached.
    /// </summary>
    private void Fill<T>(string panel, string template, IEnumerable<T> entries, Action<Transform, T> show, bool showsEnd = false)
    {
        if (_hall == null)
            return;
        var (table, view) = (Part<WidgetTable>(panel + "/View/Table"), Part<WidgetScrollView>(panel + "/View"));
        // Removed immediately, so that the old rows are gone before the table is laid out again.
        table.Transform.RemoveChilds(immediate: true);
        foreach (var (i, entry) in entries.Index())
        {
            var row = table.Owner.AddChild(Resources.Load<SceneItem>(template)!).Transform;
            // Padded with zeros, so that names sorted as text keep the order of the entries: 002
            // comes before 010. This holds up to 999.
            row.Name = i.ToString("000", CultureInfo.InvariantCulture);
            row.Get<UIScrollViewContent>()!.scrollView = view;
            show(row, entry);
        }
        // The rows must be in place before the bounds are measured, and the bounds decide whether
        // the view can move, on which the next two steps depend.
        table.Reposition();
        view.GoToStart();
        view.RecalculateBounds();
        _hall.Child(panel + "/Print")!.Owner.SetActive(!view.ShouldMove);
        // A chat too long for its view starts at the newest message; a short one stays at the top.
        if (showsEnd && view.ShouldMove)
            view.DragAmount = Vector2.UnitY;
    }
}
