using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Unlocks;

namespace Tactorix.Meta.Hub;

// TODO: a beginning: the mode window adds what it shows.

/// <summary>Which of the game's modes the player can choose.</summary>
public static partial class GameModeUtils
{
    public static bool RankedModeIsUnlocked => !ModeIsLocked(ModeType.Ranked);

    /// <summary>The casual mode never is.</summary>
    public static bool ModeIsLocked(ModeType mode) => mode != ModeType.Casual
        && UnlockDataUtils.IsLocked(Locator.GetService<IModeDataHelper>()?.GetModeDataByTypeFirst(mode, ignoreLock: true)?.LockData);
}
