using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Screens;
using Tactorix.Match;
using Tactorix.Match.Local;
using Tactorix.Match.Transport.Online;
using Tactorix.Meta.Hub;
using Tactorix.Ui.Framework.Debugging;

namespace Tactorix.Tools.Matches;

/// <summary>Starts a match without the way through the hub. Ignores the locks of modes.</summary>
internal static class QuickMatch
{
    public static void OnDevice(ModeType mode) => Launch(new LocalServerMatchType(), mode);

    /// <summary>Does nothing when the start has led the player back into one.</summary>
    public static void Online(ModeType mode)
    {
        if (Locator.GetService<IBattleController>()?.IsInMatch() == true)
            return;
        Locator.Register<IShowPopupsProvider>(new SkipPopupsController()); // those of the hub, just reached, would cover the match
        Launch(new OnlineMatchType(""), mode);
    }

    public static void Launch(IMatchType type, ModeType mode) => new BattleLauncher().OnStartFight(
        type, Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(mode, true)?.Id ?? -1, showLobby: true, matchStartedAction: null);
}
