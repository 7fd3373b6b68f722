using Tactorix.Economy.Rewards;

namespace Tactorix.Events.BattlePass;

public static class BattlePassUtils
{
    /// <summary>The id of the mode that replaces Rush while the current battle pass runs; -1 for none.</summary>
    public static int GetCurrentModeOverride() =>
        Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass()?.GetData().GameModeOverride ?? -1;

    public static string GetSpriteNameForPoints() => BattlePassReward.PointsSprite;
}
