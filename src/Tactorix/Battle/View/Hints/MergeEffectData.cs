namespace Tactorix.Battle.View.Hints;

/// <summary>What one hint hangs on.</summary>
/// <param name="EffectParent">Null for a place that can't carry the hint now.</param>
/// <param name="Animation">The unit under the hint, if there is one.</param>
public readonly record struct MergeEffectData(Transform? EffectParent, IUnitAnimator? Animation);

/// <summary>Who shows hints.</summary>
public enum MethodOwner
{
    HandVisualController = 0,
    BattlefieldVisual = 1,
    BattleShopWindow = 2,
}

/// <summary>The badge on an offer that a hint lights up.</summary>
public enum SynergyType
{
    Class = 0,
    Race = 1,
    Nothing = 2,
}
