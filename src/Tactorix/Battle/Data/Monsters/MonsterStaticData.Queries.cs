/*
 * Adds to the table record what is looked up while the game runs: unlock state, action durations
 * and display names. Names go through Localization on each call, and the battlefield name is
 * wrapped in colour markup only if a colour service is registered.
 */
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Battle.Data.Monsters;

public sealed partial class MonsterStaticData
{
    /// <summary>
    /// Built on the first GetOwnName call and then reused; only the key is kept, not the translated
    /// text.
    /// </summary>
    private string? _nameKey;

    /// <summary>
    /// Null means that no condition applies, and Unlocked is then true.
    /// </summary>
    public IUnlockData? monsterUnlock { get; internal set; }

    public bool Unlocked => monsterUnlock?.IsUnlocked() ?? true;

    /// <summary>The duration of an action in seconds.</summary>
    public float GetAnimationTiming(BattleActionType action) => action switch
    {
        BattleActionType.AttackPrepare => attackPrepareTime,
        BattleActionType.AttackActivate => attackActivateTime,
        BattleActionType.AttackRecovery => recoveryTime,
        BattleActionType.Move => moveTime,
        BattleActionType.Jump => jumpTime,
        _ => 0.5f,
    };

    public string GetRaceString() => MonsterDataUtils.GetRaceName(race);

    public List<string> GetAllAnimations() => [image];

    public string GetOwnName() => Localization.Localize(_nameKey ??= "#monster_name_" + monsterId);

    /// <summary>The name with colour markup for the rarity, as used on the battlefield.</summary>
    public string GetBattlefieldRarityColoredName() =>
        Locator.GetService<IRarityColors>() is { } colors
            ? $"[C][{colors.GetBattleFieldMonsterColor(rarity).ToHex()}]{GetOwnName()}[-][/C]"
            : GetOwnName();
}
