using System.Numerics;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Battle.View.Gestures;

/// <summary>
/// Recognises presses, holds and drags and passes each to the first registered behaviour that accepts it. A component of the main scene.
/// Registrations are static and outlive it.
/// </summary>
public sealed class MonsterActionListener : SceneNode
{
    /// <summary>Distance in pixels after which a press becomes a drag.</summary>
    public const float CONTROL_MAGNITUDE = 7;

    /// <summary>Time in seconds after which a press without movement becomes a hold.</summary>
    public const float HOLD_TIME = 0.4f;

    private static readonly Dictionary<ListenerState, Action> StateDelegates = [];
    private static readonly List<MonsterActionCore> Behaviours = [], BehavioursToAdd = [];
    private static readonly List<IIgnoreBehaviourCollider?> IgnoreBehaviourColliders = [];
    private static readonly List<IMaskArea> MaskAreas = [];
    private static MonsterActionListener? _instance;
    private static ListenerState _currentState = ListenerState.NotPressed;
    private static ActionType _lastSentAction;
    private static Vector3 _mouseDownPosition;

    private float _timer;
    private bool _actionsEnabled;

    public static MonsterActionListener? instance => _instance = _instance.Live() ?? SceneItem.FindNode<MonsterActionListener>();

    /// <summary>Also false while there is no listener.</summary>
    public static bool MonsterActionsEnabled => instance.Live()?._actionsEnabled ?? false;

    /// <summary>
    /// During a touch, the registration is delayed until its end, so that the behaviour never receives a partial gesture.
    /// </summary>
    public static void RegisterBehaviour(MonsterActionCore? behaviour)
    {
        if (behaviour == null)
            Log.Error("Trying to register null behaviour");
        else if (_currentState != ListenerState.NotPressed)
            BehavioursToAdd.Add(behaviour);
        else if (!Behaviours.Contains(behaviour))
            Behaviours.Add(behaviour);
    }

    /// <summary>Takes effect immediately, even during a touch.</summary>
    public static void UnregisterBehaviour(MonsterActionCore behaviour)
    {
        Behaviours.Remove(behaviour);
        BehavioursToAdd.RemoveAll(waiting => waiting == behaviour);
    }

    /// <summary>Removes all registrations. For restarts, which remove the screens without notifying them.</summary>
    public static void UnregisterAllBehaviours()
    {
        Behaviours.Clear();
        BehavioursToAdd.Clear();
    }

    public static bool HasBehaviourRegistered(MonsterActionCore behaviour) => Behaviours.Contains(behaviour);

    public static void RegisterIgnoreBehaviourCollider(IIgnoreBehaviourCollider collider) => IgnoreBehaviourColliders.Add(collider);

    public static void UnregisterIgnoreBehaviourCollider(IIgnoreBehaviourCollider collider) => IgnoreBehaviourColliders.Remove(collider);

    /// <summary>While there are allowed areas, touches can only begin inside them.</summary>
    public static void RegisterAllowedArea(IMaskArea area) => MaskAreas.Add(area);

    public static void UnregisterAllowedArea(IMaskArea area) => MaskAreas.Remove(area);

    /// <summary>Sets the action to run in each frame that ends in this state. Replaces the previous one.</summary>
    public static void SetStateDelegate(ListenerState state, Action callback) => StateDelegates[state] = callback;

    public static void RemoveStateDelegate(ListenerState state) => StateDelegates.Remove(state);

    /// <summary>If off, no new touch begins. A running touch continues.</summary>
    public static void SetMonsterActionsEnabled(bool enable)
    {
        var listener = instance;
        if (listener != null)
            listener._actionsEnabled = enable;
    }

    /// <summary>Offers the last action to the behaviours again, after one of them has changed its conditions.</summary>
    public static void FireRecheck() => PrepareAction(_lastSentAction, false);

    internal static void Reset()
    {
        StateDelegates.Clear();
        UnregisterAllBehaviours();
        IgnoreBehaviourColliders.Clear();
        MaskAreas.Clear();
        _instance = null;
        _currentState = ListenerState.NotPressed;
        _lastSentAction = ActionType.None;
    }

    protected override void OnFrame()
    {
        if (Input.TouchCount >= 2)
        {
            ChangeState(ListenerState.NotPressed, false);
            return;
        }
        if (_currentState == ListenerState.WaitingOnPressed)
            _timer += Time.Delta;
        var pointer = new Vector3(Input.Pointer, 0);
        if (Input.PrimaryDown && !TryBegin(pointer))
            return;
        if (_currentState == ListenerState.WaitingOnPressed && !IsValidArea(_mouseDownPosition)) // a lesson has begun meanwhile
            ChangeState(ListenerState.NotPressed, true);
        if (Input.PrimaryUp)
        {
            ChangeState(ListenerState.AfterClickState, false);
            ChangeState(ListenerState.NotPressed, false);
            _timer = 0;
        }
        else
        {
            GoOn(pointer);
        }
        if (StateDelegates.TryGetValue(_currentState, out var callback))
            callback();
    }

    private bool TryBegin(Vector3 pointer)
    {
        if (PointerDispatch.IsPressIgnored || IsIgnored(pointer) || !IsValidArea(pointer))
        {
            ChangeState(ListenerState.NotPressed, true);
            return false;
        }
        _mouseDownPosition = pointer;
        if (_currentState == ListenerState.NotPressed && _actionsEnabled)
        {
            ChangeState(ListenerState.WaitingOnPressed, false);
            _timer = 0;
        }
        return true;
    }

    private void GoOn(Vector3 pointer)
    {
        if (_currentState is ListenerState.WaitingOnPressed or ListenerState.Holding
            && Vector3.Distance(pointer, _mouseDownPosition) > CONTROL_MAGNITUDE)
            ChangeState(ListenerState.Dragging, false);
        if (_currentState == ListenerState.WaitingOnPressed && _timer > HOLD_TIME)
            ChangeState(ListenerState.Holding, false);
    }

    private static bool IsIgnored(Vector3 pointer)
    {
        foreach (var collider in IgnoreBehaviourColliders)
        {
            if (collider != null && collider.Collide(pointer))
                return true;
        }
        return false;
    }

    private static bool IsValidArea(Vector3 pointer)
    {
        foreach (var area in MaskAreas)
        {
            if (area.Contains(new(pointer.X, pointer.Y)))
                return true;
        }
        return MaskAreas.Count == 0;
    }

    private static void ChangeState(ListenerState newState, bool forced)
    {
        var change = (int)_currentState * (int)newState;
        _currentState = newState; // first, because behaviours read it
        var action = change switch
        {
            2 => ActionType.MouseDown, // also if a pending press is cancelled
            6 => ActionType.Click,
            7 or 21 => ActionType.HoldingEnds,
            11 or 33 => ActionType.DragEnds,
            14 => ActionType.HoldingStarts,
            22 or 77 => ActionType.DragStarts,
            _ => ActionType.None,
        };
        if (action != ActionType.None)
            PrepareAction(action, forced);
        if (newState == ListenerState.NotPressed)
            TakeWaitingBehaviours();
    }

    private static void TakeWaitingBehaviours()
    {
        foreach (var behaviour in BehavioursToAdd)
        {
            if (!Behaviours.Contains(behaviour))
                Behaviours.Add(behaviour);
        }
        BehavioursToAdd.Clear();
    }

    private static void PrepareAction(ActionType action, bool forced)
    {
        _lastSentAction = action;
        MonsterActionCore? taker = null;
        var takerCoords = Vector3.Zero;
        for (var i = 0; i < Behaviours.Count; i++)
        {
            var behaviour = Behaviours[i];
            var coords = Coords(behaviour);
            if (!behaviour.SignalAndObjectFitsBehaviour(action, coords) || taker != null)
                continue;
            taker = behaviour;
            takerCoords = coords;
        }
        taker?.ProcessAction(action, takerCoords, forced);
    }

    private static Vector3 Coords(MonsterActionCore behaviour)
    {
        var pointer = new Vector3(Input.Pointer, 0);
        if (!behaviour.ConvertCoords || behaviour.Camera.Live() is not { } camera)
            return pointer;
        return camera.ScreenToWorld(camera.Orthographic ? pointer : pointer with { Z = -camera.Transform.LocalPosition.Z });
    }
}
