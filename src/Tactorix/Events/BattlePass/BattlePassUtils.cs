using Tactorix.Foundation.Services;

namespace Tactorix.Events.BattlePass;

// TODO: incomplete; the remaining members come with the battle pass.
public static partial class BattlePassUtils
{
    /// <summary>The id of the mode that stands for Rush while the current battle pass runs; -1 for none.</summary>
    public static int GetCurrentModeOverride() => Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass()?.GetData().GameModeOverride ?? -1;
}
