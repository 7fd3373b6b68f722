/*
 * Plays a guild's life against the hall that GuildHall.Open provides: a search, a founding,
 * members, an upgrade, a chat, an attempt to leave and the war's widgets. The sections lean on
 * each other. Found leaves the guild's window open for Manage and Grow, Grow closes it so that
 * Chat can reach the hall, and Leave opens it once more. Game.Check guards the results that later
 * clicks rely on, and the rest is only looked at.
 */
using Tactorix.Meta.Guilds;
using Tactorix.Meta.Guilds.Screens;
using Tactorix.Tools.Doors;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Tours;

/// <summary>A guild's life, on a guild server in memory: the game itself never opens it.</summary>
internal sealed class GuildsTour : Tour
{
    protected override void Walk()
    {
        var hall = GuildHall.Open(out _);
        Game.Rest(2);
        Look(window: "GuildHall");
        LookAtOthers(hall);
        Found(hall);
        Manage();
        Grow();
        Chat(hall);
        Leave();
        LookAtWar();
    }

    /// <summary>
    /// Resolves the path from the hall and not from the top window, as Game.Click does with a bare
    /// path.
    /// </summary>
    private static SceneItem In(GuildHall hall, string path) => hall.Item.Transform.Child(path)!.Owner;

    private void LookAtOthers(GuildHall hall)
    {
        Game.Click(hall.Search);
        Game.Type("crumb");
        Game.Rest();
        var table = In(hall, "Guilds/View/Table").Transform;
        // The next click takes row 0, which is the right guild only if the search has left nothing
        // else.
        Game.Check(table.ChildCount == 1, "The search must leave one guild");
        Game.Click(table[0].Owner);
        Game.UntilShown<GuildInfoWindow>();
        Game.Rest(2);
        Look();
        Game.Click("Frame/Close");
        Game.Rest();
    }

    /// <summary>
    /// Goes from the hall's own tab to a finished guild, through the first window, the editor and
    /// the congratulations. Each wait for a window comes before clicks whose paths belong to it.
    /// </summary>
    private void Found(GuildHall hall)
    {
        Game.Click(In(hall, "Guilds/Mine"));
        Game.UntilShown<GuildFirstWindow>();
        Game.Rest();
        Game.Click("Choices/2_Create");
        Game.Rest();
        Look();
        Game.Click("2_Create/Go");
        Game.UntilShown<GuildEditWindow>();
        Game.Rest();
        Look();
        Game.Click("Emblem/Choose");
        Game.Rest();
        Game.Click("Badge_bee");
        Game.Rest();
        Look();
        Game.Click("Frame/Ok");
        Game.Rest();
        Game.Click("Name/Field");
        Game.Type("Busy Bees");
        Game.Click("Slogan/Field");
        Game.Type("Always humming.");
        Game.Rest();
        Look("filled");
        Game.Click("Frame/Create");
        Game.UntilShown<CongratulationsGuildWindow>();
        Game.Rest(2);
        Look();
        Game.Click("Emblem/Ok");
        Game.UntilShown<GuildWindow>();
        Game.Rest(2);
        Look();
        Game.Click("Stats/Place");
        Game.Rest();
        Look("place");
        Game.Back();
        Game.CheckAgreement();
    }

    /// <summary>
    /// Needs the guild's window open, with Pip and Ned among its rows. Pip is a request to accept,
    /// Ned a member to promote.
    /// </summary>
    private void Manage()
    {
        OpenMenu("Pip");
        Look("request", nameof(GuildMemberHint));
        Game.Click(Menu("0_Accept"));
        Game.Rest();
        OpenMenu("Ned");
        Look("member", nameof(GuildMemberHint));
        Game.Click(Menu("4_Promote"));
        Game.Rest();
        Look("officer");
        // The same editor as at the founding, now holding the player's own guild, so it ends with
        // Apply instead of Create.
        Game.Click("Card/Edit");
        Game.UntilShown<GuildEditWindow>();
        Game.Rest();
        Look("own");
        Game.Click("Message/Field");
        Game.Type("Bring honey on Sunday.");
        Game.Click("Frame/Apply");
        Game.UntilShown<GuildWindow>();
    }

    private void Grow()
    {
        // Sends the purchase straight to the handler instead of playing for influence. The
        // callback reloads the guild, and the wait below depends on that, because it polls
        // GetGuild without asking for an update.
        Meta.Guilds.Requests.GuildsHandler.Instance.SendPruchase(
            "t", "gossip", 0, 0, 150, (_, _, _) => GuildsModule.instance.GetGuild(update: true));
        Game.Until(() => GuildsModule.instance.GetGuild()!.influence >= 150);
        Look("may grow");
        Game.Click("Card/Upgrade");
        Game.UntilShown<GuildUpgradeWindow>();
        Game.Rest();
        Look();
        Game.Click("Frame/Upgrade");
        Game.UntilShown<CongratulationsGuildWindow>();
        Game.Rest(2);
        Look("grown");
        Game.Click("Emblem/Ok");
        Game.Rest();
        // The pattern fails on a missing guild as well as on any other rank.
        Game.Check(GuildsModule.instance.GetGuild() is { rank: 2 }, "The guild must have grown");
        Look("too dear");
        // This closes the upgrade window and the next Close the guild's own, which uncovers the
        // hall for Chat.
        Game.Click("Frame/Close");
        Game.UntilShown<GuildWindow>();
        Game.Rest();
        Game.Click("Frame/Close");
        Game.Rest();
    }

    private void Chat(GuildHall hall)
    {
        Game.Click(hall.Words);
        Game.Type("Hello, bees!");
        Game.Click(In(hall, "Chat/Send"));
        Game.Rest(2);
        Look("chat", "GuildHall");
    }

    /// <summary>
    /// Opens the menu on the player's own row, by the name the module gives. Whether the master
    /// stays is recorded by the look alone, not checked.
    /// </summary>
    private void Leave()
    {
        GuildWindow.instance.ShowGuildsWindow();
        Game.UntilShown<GuildWindow>();
        Game.Rest();
        OpenMenu(GuildsModule.instance.GetMyGuildPlayer()!.PlayerPlayerName);
        Game.Click(Menu("8_Leave"));
        Game.Rest(2);
        Look("master stays");
    }

    private void LookAtWar()
    {
        // The war's pieces hang directly under the window manager's item and are no window, so the
        // windows are cleared away first and the pieces destroyed by hand at the end.
        WindowManager.HideAllWindows();
        var war = WindowManager.instance.Owner.AddChild(Resources.Load<SceneItem>("Blueprints/DevTools/GuildWar")!).Transform;
        war.Child("Divider")!.Get<GuildItemDivider>()!.Init("#guild_first_window_title", new(1, 0.8f, 0.8f));
        // Gives the icons 900, 1800 and 2700, marks the middle one as top, and leaves the last
        // without a badge to show that case.
        foreach (var (i, badge) in ((string?[])["Badge_cake", "Badge_bee", null]).Index())
            war.Child($"{i}")!.Get<GuildPowerIcon>()!.Init(badge, 900 * (i + 1), isBig: false, isTop: i == 1);
        Game.Rest(0.1f);
        GuildBoostEffectSynchronizer.AddToQueue(war.Child("Boost")!.Owner);
        Game.Rest();
        Look(window: "GuildWar");
        SceneObject.DestroyNow(war.Owner);
    }

    /// <summary>
    /// Looks only at active rows of the open guild window, so the name must be on show there: Find
    /// gives null for any other.
    /// </summary>
    private void OpenMenu(string name)
    {
        var rows = new List<GuildMemberItem>();
        GuildWindow.instance.GetAllInChildren(rows, inactive: false);
        Game.Click(rows.Find(row => row.GetData()!.PlayerPlayerName == name)!);
        Game.Rest();
    }

    /// <summary>
    /// Reads the menu that OpenMenu has brought up, so that call comes first. The number is part of
    /// the button's name.
    /// </summary>
    private static SceneItem Menu(string button) => GuildMemberHint.instance.Transform.Child("Buttons/" + button)!.Owner;
}
