using System.Numerics;

namespace Tactorix.Battle.View.Gestures;

/// <summary>
/// Base of behaviours that handle touches on a screen. <see cref="MonsterActionListener"/> calls them while they are registered.
/// </summary>
public abstract class MonsterActionCore
{
    private bool _savedState;

    /// <summary>The camera that converts pointer positions for this behaviour.</summary>
    public virtual Camera? Camera => Initializer.UiCamera;

    /// <summary>Whether positions are passed as world positions instead of pixels.</summary>
    public virtual bool ConvertCoords => true;

    /// <summary>For use by the behaviours themselves. The listener calls them in any case.</summary>
    protected bool ActionAllowed { get; private set; } = true;

    public virtual void SetActionAllowed(bool allowed)
    {
        _savedState = ActionAllowed;
        ActionAllowed = allowed;
    }

    /// <summary>Reverts the last <see cref="SetActionAllowed"/>.</summary>
    public virtual void LoadActionAllowing() => SetActionAllowed(_savedState);

    /// <summary>Returns whether the behaviour accepts the action. Called for every action, even if another behaviour handles it.</summary>
    public virtual bool SignalAndObjectFitsBehaviour(ActionType action, Vector3 coords) => false;

    /// <param name="forced">The touch was cancelled instead of ending normally.</param>
    public virtual void ProcessAction(ActionType action, Vector3 coords, bool forced)
    {
    }
}

/// <summary>A behaviour with a single instance.</summary>
public abstract class MonsterActionBehaviour<T> : MonsterActionCore
    where T : MonsterActionBehaviour<T>, new()
{
    private static T? _instance;

    public static T instance => _instance ??= new();
}

/// <summary>Handles a single click anywhere on the screen.</summary>
/// <remarks>Not used yet. For lessons that a click anywhere ends.</remarks>
public sealed class QuestBehaviour : MonsterActionBehaviour<QuestBehaviour>
{
    public override bool SignalAndObjectFitsBehaviour(ActionType action, Vector3 coords) => action == ActionType.Click;

    public override void ProcessAction(ActionType action, Vector3 coords, bool forced) => MonsterActionListener.UnregisterBehaviour(this);
}
