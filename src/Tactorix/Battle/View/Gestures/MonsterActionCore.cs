using System.Numerics;

namespace Tactorix.Battle.View.Gestures;

/// <summary>What a screen does with touches. <see cref="MonsterActionListener"/> tells it of them while it is registered.</summary>
public abstract class MonsterActionCore
{
    private bool _savedState;

    /// <summary>Sees the pointer for this behaviour.</summary>
    public virtual Camera? Camera => Initializer.UiCamera;

    /// <summary>Whether places are told in the world instead of in pixels.</summary>
    public virtual bool ConvertCoords => true;

    /// <summary>For the behaviours themselves: the listener tells them of touches either way.</summary>
    protected bool ActionAllowed { get; private set; } = true;

    public virtual void SetActionAllowed(bool allowed)
    {
        _savedState = ActionAllowed;
        ActionAllowed = allowed;
    }

    /// <summary>Takes the last <see cref="SetActionAllowed"/> back.</summary>
    public virtual void LoadActionAllowing() => SetActionAllowed(_savedState);

    /// <summary>Whether the behaviour wants the action. It is asked about every one, also when another behaviour gets it.</summary>
    public virtual bool SignalAndObjectFitsBehaviour(ActionType action, Vector3 coords) => false;

    /// <param name="forced">The touch was taken away instead of ending by itself.</param>
    public virtual void ProcessAction(ActionType action, Vector3 coords, bool forced)
    {
    }
}

/// <summary>A behaviour of which there is one.</summary>
public abstract class MonsterActionBehaviour<T> : MonsterActionCore
    where T : MonsterActionBehaviour<T>, new()
{
    private static T? _instance;

    public static T instance => _instance ??= new();
}

/// <summary>Takes one click, wherever it falls.</summary>
public sealed class QuestBehaviour : MonsterActionBehaviour<QuestBehaviour>
{
    public override bool SignalAndObjectFitsBehaviour(ActionType action, Vector3 coords) => action == ActionType.Click;

    public override void ProcessAction(ActionType action, Vector3 coords, bool forced) => MonsterActionListener.UnregisterBehaviour(this);
}
