using Tactorix.Battle.Data.Modes;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Unlocks;
using Tactorix.Meta.Tutorial;
using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Hub;

// TODO: a beginning: the mode window adds what it shows.

/// <summary>Which of the game's modes the player can choose.</summary>
public static partial class GameModeUtils
{
    public static bool RankedModeIsUnlocked => !ModeIsLocked(ModeType.Ranked);

    public static int CurrentCasualAndTutorialGamesPlayed =>
        LeagueModule.instance.GetModeMatchesInfo(ModeType.Casual).total_matches + LeagueModule.instance.GetModeMatchesInfo(ModeType.Tutorial).total_matches;

    public static int CurrentRankedUnlockStepsCompleted =>
        Constants.use_newbie_flow ? Locator.GetService<INewbieFlowModule>()?.GetCurrentNewbieFlowStep() ?? 0 : CurrentCasualAndTutorialGamesPlayed;

    /// <summary>The casual mode never is.</summary>
    public static bool ModeIsLocked(ModeType mode) => mode != ModeType.Casual
        && UnlockDataUtils.IsLocked(Locator.GetService<IModeDataHelper>()?.GetModeDataByTypeFirst(mode, ignoreLock: true)?.LockData);
}
