using System.Globalization;
using Tactorix.Meta.Guilds.Requests;
using Tactorix.Meta.Guilds.Screens;
using Tactorix.Net;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Guilds;

/// <summary>
/// The player's guild and membership. The player's changes are shown at once, and corrected when
/// the server disagrees. It lives as long as the process.
/// </summary>
public sealed partial class GuildsModule : IGuildsModule
{
    private static GuildsModule? _instance;

    private readonly GuildPlayerDataCollection _guildPlayerItems = [];
    private readonly GuildMessageDataCollection _guildMessages = [];
    private bool _guildsLoaded;
    private GuildData? _myGuild;
    private GuildMemberData? _myGuildPlayer;

    /// <summary>When the player last left a guild. Memberships from before that are outdated.</summary>
    private DateTime _quitTime;

    /// <summary>Why the player's guild has changed.</summary>
    public enum ChangeGuildStateEvent
    {
        Default = 0,
        Created = 1,
        Joined = 2,
        Accepted = 3,
        Left = 4,
        KickedOut = 5,
        Upgrade = 6,
    }

    public static GuildsModule instance => _instance ?? Load();

    /// <summary>False in the game itself, which has no guild server.</summary>
    public static bool GuildsAvailable => Locator.HasService<IGuildServer>();

    public static bool GuildsLoadedAndUnlocked => false;

    /// <summary>The levels that a player has missed are not shown later.</summary>
    public static bool NeedShowNewGuildLevelWindow => false;

    private static GuildsHandler Requests => GuildsHandler.Instance;

    /// <summary>The guild is another one or has changed; null without one.</summary>
    public event Action<GuildData?>? OnGuildChangedEvent;

    /// <summary>The player has entered a guild, or the guild has reached a higher rank.</summary>
    public event Action<GuildData>? OnGuildEnteredEvent;

    public event Action? OnGuildLeftEvent;
    public event Action<GuildMemberData>? OnGuildPlayerChangedEvent;
    public event Action<GuildMemberData>? OnGuildPlayerRoleChangedEvent;

    public static GuildsModule Load()
    {
        if (_instance != null)
            GuildUtils.HandleLogError("Trying to re-init instance without reset!");
        return _instance ??= new();
    }

    public static void Reset() => _instance = null;

    /// <summary>At the start of the game.</summary>
    public void PrepareGuilds() => Requests.GetMyGuild((guild, player, error) =>
    {
        if (error.noError)
        {
            RememberVisit();
            OnGuildChanged(guild, player, ChangeGuildStateEvent.Default);
            GetMyGuildMembers(update: true, null);
        }
        else if (error.errorType == ErrorType.GuildNotActivated)
        {
            GuildsHandler.ActivateGuild(PrepareGuilds);
        }
        else
        {
            LeaveIfOut(error);
        }
        _guildsLoaded = true;
    });

    public GuildData? GetGuild(bool update = false, Action? onComplete = null)
    {
        if (update)
            Requests.GetMyGuild((guild, player, error) =>
            {
                if (error.noError)
                {
                    OnGuildChanged(guild, player, ChangeGuildStateEvent.Default);
                    RememberVisit();
                }
                LeaveIfOut(error);
                onComplete?.Invoke();
            });
        return _myGuild;
    }

    /// <summary>The members, requests and suggestions of the player's guild that the player's role may see.</summary>
    /// <param name="update">Also requests the current list from the server.</param>
    public List<GuildPlayerData> GetMyGuildMembers(
        bool update, Action<List<GuildPlayerData>?, GuildData?, GuildMemberData?, MvlError>? onGetMyGuildMembers)
    {
        if (update)
            Requests.GetMyGuildMembers((players, guild, player, error) =>
            {
                if (error.noError)
                {
                    _guildPlayerItems.Update(players!);
                    OnGuildChanged(guild, player, ChangeGuildStateEvent.Default);
                }
                LeaveIfOut(error);
                onGetMyGuildMembers?.Invoke(players, guild, player, error);
            });
        return [.. _guildPlayerItems.Where(player => player.ShowSelf(GetMyGuildRole()))];
    }

    /// <summary>The members of any guild: an empty list, until the server has answered.</summary>
    public static List<GuildPlayerData> GetGuildMembers(
        string guildId, Action<List<GuildPlayerData>?, GuildData?, MvlError>? onGetGuildMembers)
    {
        Requests.GetGuildMembers(guildId, onGetGuildMembers);
        return [];
    }

    public void CheckGuildStatus() => CheckForShowNewGuildStatus(ChangeGuildStateEvent.Default);

    public bool GuildsLoaded() => _guildsLoaded;

    public bool GuildMemberLoaded() => _guildPlayerItems.Count > 0;

    public bool GuildMessagesLoaded() => _guildMessages is { Inited: true, Count: > 0 };

    public bool InGuild() => _myGuild != null;

    public bool IsMyGuild(GuildData? guild) => guild != null && IsMyGuild(guild.id);

    public bool IsMyGuild(string guildId) => _myGuild?.id == guildId;

    public GuildMemberRole GetMyGuildRole() => InGuild() ? _myGuildPlayer?.Role ?? GuildMemberRole.None : GuildMemberRole.None;

    public GuildMemberData? GetMyGuildPlayer() => _myGuildPlayer;

    /// <summary>All server responses that change the player's guild go through here.</summary>
    private void OnGuildChanged(GuildData? guild, GuildMemberData? guildPlayer, ChangeGuildStateEvent state)
    {
        if (!_guildsLoaded)
        {
            _myGuild = guild;
            _myGuildPlayer = guildPlayer;
            return;
        }
        var (oldGuild, oldPlayer) = (_myGuild, _myGuildPlayer);
        _myGuildPlayer = guildPlayer;
        if (oldPlayer != null && guildPlayer != null)
            (oldPlayer.Role == guildPlayer.Role ? OnGuildPlayerChangedEvent : OnGuildPlayerRoleChangedEvent)?.Invoke(guildPlayer);
        _myGuild = guild;
        if (guild != null && oldGuild != null && guild.id != oldGuild.id)
            _guildMessages.Clear(); // the player has changed guilds on another device
        if (guild != null && oldGuild == null && guildPlayer?.JoinedOn > _quitTime)
        {
            CheckForShowNewGuildStatus(state);
            OnGuildEnteredEvent?.Invoke(guild);
        }
        else if (guild == null && oldGuild != null)
        {
            _guildPlayerItems.Clear();
            _guildMessages.Clear();
            _myGuildPlayer = null;
            _quitTime = DateTimeModule.ServerNow;
            TryHideGuildManageWindows();
            OnGuildLeftEvent?.Invoke();
        }
        else if (guild != null && state == ChangeGuildStateEvent.Upgrade)
        {
            OnGuildEnteredEvent?.Invoke(guild);
        }
        else
        {
            if (guild == null)
                TryHideGuildManageWindows();
            OnGuildChangedEvent?.Invoke(guild);
        }
    }

    /// <summary>Ends the membership when the server reports that the player is in no guild.</summary>
    private void LeaveIfOut(MvlError error)
    {
        if (error.errorType == ErrorType.PlayerNotInGuild)
            OnGuildChanged(null, null, ChangeGuildStateEvent.KickedOut);
    }

    private void CheckForShowNewGuildStatus(ChangeGuildStateEvent state)
    {
        if (!_guildsLoaded || _myGuild == null)
            return;
        TryHide<GuildFirstWindow>();
        GuildWindow.instance.ShowGuildsWindow();
        CongratulationsGuildWindow.ShowCongratulationsGuildWindow(
            state == ChangeGuildStateEvent.Created ? CongratulationsGuildWindowState.Create : CongratulationsGuildWindowState.Join,
            _myGuild, () =>
            {
                TryHide<GuildEditWindow>();
                TryHide<GuildInfoWindow>();
                TryHide<GuildFirstWindow>();
            });
    }

    private static void TryHideGuildManageWindows()
    {
        if (TryHide<GuildWindow>() | TryHide<GuildEditWindow>() | TryHide<GuildUpgradeWindow>())
            GuildFirstWindow.ShowGuildFirstWindow();
    }

    private static bool TryHide<TWindow>()
        where TWindow : WindowScriptCore<TWindow>
    {
        var isShown = WindowScriptCore<TWindow>.IsInstantiatedAndShown();
        if (isShown)
            WindowManager.HideWindow(WindowScriptCore<TWindow>.NAME);
        return isShown;
    }

    private static void RememberVisit() =>
        Preferences.SetString(GuildUtils.PrefStoreLastTimeKey, DateTimeModule.ServerNow.ToString("G", CultureInfo.InvariantCulture));
}
