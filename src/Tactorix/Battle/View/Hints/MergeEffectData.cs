namespace Tactorix.Battle.View.Hints;

/// <summary>The place that shows a hint.</summary>
/// <param name="EffectParent">Null if the place cannot show the hint now.</param>
/// <param name="Animation">The unit that shows the hint, if there is one.</param>
public readonly record struct MergeEffectData(Transform? EffectParent, IUnitAnimator? Animation);

/// <summary>Owner of a set of hints.</summary>
public enum MethodOwner
{
    HandVisualController = 0,
    BattlefieldVisual = 1,
    BattleShopWindow = 2,
}

/// <summary>
/// The badge on an offer that a hint highlights. Which monsters count for synergies is <see cref="Data.Modes.SynergyType"/>.
/// </summary>
public enum SynergyType
{
    Class = 0,
    Race = 1,
    Nothing = 2,
}
