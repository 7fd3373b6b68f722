using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Units;

/// <summary>The picture of one monster in a match, on the board or in the hand.</summary>
public sealed partial class BattleUnitAnimator : TweenedObject
{
    public enum State
    {
        Prepare = 0,
        Fight = 1,
    }

    /// <summary>The unit that is shown.</summary>
    public IFieldUnit? Unit { get; private set; }
}
