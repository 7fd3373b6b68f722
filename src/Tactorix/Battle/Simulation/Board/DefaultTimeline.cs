using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>
/// Runs fights in steps of 0.02 s, independent of the frame rate. Times are floats and must be added in exactly this order:
/// different rounding would change the course of the fight.
/// </summary>
public sealed class DefaultTimeline(IBattleTimescaleProvider? timescaleProvider = null) : IBattleTimeline
{
    /// <summary>Seconds between the first turns of two consecutive units.</summary>
    private const float StartTimeStep = 0.1f;

    private const float UpdateInterval = 0.02f;

    private readonly IBattleTimescaleProvider _timescaleProvider = timescaleProvider ?? new DummyTimescaleProvider();

    // Kept sorted by TimelineElementWrapper.ComesBefore.
    private TimelineElementWrapper[] _elements = new TimelineElementWrapper[32];
    private int _count;
    private long _lastId;
    private bool _isPassingTime; // while set, changes copy the array first
    private int _step;

    private IFieldController _field = null!;
    private ITimeProvider _timeProvider = null!;
    private Action? _onEnded;
    private float _startBattleDelay;
    private float _unusedTime;
    private bool _isActive;
    private bool _isFrameAsked;
    private Action<float>? _handleTimeDelta;

    public float battleTime { get; private set; }

    public void Start(IFieldController field, ITimeProvider timeProvider, Action onEnded)
    {
        _isActive = true;
        _field = field;
        _timeProvider = timeProvider;
        _onEnded = onEnded;
        _startBattleDelay = field.GetVisual().GetStartBattleDelay();
        battleTime = 0;
        _unusedTime = 0;
        Shuffle();
        AskForFrame();
    }

    public void AddElement(ITimelineElement element, bool actInstantly)
    {
        OwnElements();
        if (_count == _elements.Length)
            Array.Resize(ref _elements, _count * 2);
        _elements[_count++] = new(element, actInstantly ? element.GetTurnInterval() : 0, ++_lastId) { lastTurn = _step };
        Sort();
    }

    public void RemoveElement(ITimelineElement element)
    {
        OwnElements();
        var kept = 0;
        for (var i = 0; i < _count; i++)
        {
            if (ReferenceEquals(_elements[i].element, element))
                _elements[i].isRemoved = true;
            else
                _elements[kept++] = _elements[i];
        }
        Array.Clear(_elements, kept, _count - kept);
        _count = kept;
    }

    public void Clear()
    {
        OwnElements();
        for (var i = 0; i < _count; i++)
            _elements[i].isRemoved = true;
        Array.Clear(_elements);
        _count = 0;
        _timeProvider?.BattleTimers.Clear();
        _isActive = false;
    }

    public IBattleTimescaleProvider GetTimescaleProvider() => _timescaleProvider;

    private void AskForFrame()
    {
        if (_isFrameAsked)
            return; // a fight cleared in this frame has already requested it; a second call would double the speed
        _isFrameAsked = true;
        _timeProvider.ExecuteOnNextFrame(_handleTimeDelta ??= HandleTimeDelta);
    }

    private void HandleTimeDelta(float deltaTime)
    {
        _isFrameAsked = false;
        if (!_isActive)
            return;
        _unusedTime += deltaTime;
        while (_unusedTime >= UpdateInterval)
        {
            _unusedTime -= UpdateInterval;
            if (!PerformStep(UpdateInterval))
                return;
        }
        AskForFrame();
    }

    /// <summary>False when the fight is over.</summary>
    private bool PerformStep(float deltaTime)
    {
        if (_field.ShouldEnd())
        {
            _isActive = false;
            _onEnded?.Invoke();
            return false;
        }
        _step++;
        var scaledTime = deltaTime * _timescaleProvider.GetCustomTimescale();
        battleTime += scaledTime;
        _timeProvider.BattleTimers.PerformStep(scaledTime);
        if (PassTime(scaledTime))
            Sort();
        if (TakeTurns())
            Sort();
        return true;
    }

    /// <summary>Advances every element that existed when the step began. Returns true when one of them was frozen.</summary>
    private bool PassTime(float time)
    {
        var elements = _elements;
        var count = _count;
        var wasFrozen = false;
        _isPassingTime = true;
        for (var i = 0; i < count; i++)
        {
            var wrapper = elements[i];
            if (wrapper.isRemoved)
                continue;
            if (wrapper.IsNotTimeFrozen)
                wrapper.TimeStep(time);
            else
                wasFrozen = true;
        }
        _isPassingTime = false;
        return wasFrozen;
    }

    /// <summary>
    /// Lets every due element act. Turns can add, remove and reorder elements, so the loop may reach the same one
    /// again. Each acts once per step, and new ones start with the next step; otherwise an element with interval 0 would loop forever.
    /// </summary>
    private bool TakeTurns()
    {
        var hasActed = false;
        for (var i = 0; i < _count; i++)
        {
            var wrapper = _elements[i];
            if (wrapper.lastTurn == _step || !wrapper.IsDue)
                continue;
            wrapper.lastTurn = _step;
            wrapper.Act();
            hasActed = true;
        }
        return hasActed;
    }

    private void OwnElements()
    {
        if (!_isPassingTime)
            return;
        _elements = (TimelineElementWrapper[])_elements.Clone();
        _isPassingTime = false;
    }

    /// <summary>Insertion sort, because the list is nearly sorted already.</summary>
    private void Sort()
    {
        for (var i = 1; i < _count; i++)
        {
            var wrapper = _elements[i];
            var place = i;
            for (; place > 0 && wrapper.ComesBefore(_elements[place - 1]); place--)
                _elements[place] = _elements[place - 1];
            _elements[place] = wrapper;
        }
    }

    /// <summary>Staggers the units' first turns.</summary>
    private void Shuffle()
    {
        var offset = 0f;
        foreach (var unit in _field.GetUnitsByPosition(ShouldMirrorUnits()))
        {
            if (Find(unit) is not { } wrapper)
                continue;
            offset += StartTimeStep;
            wrapper.time = unit.GetTurnInterval() - offset - _startBattleDelay;
        }
        Sort();
    }

    private TimelineElementWrapper? Find(ITimelineElement element) =>
        Array.Find(_elements, wrapper => ReferenceEquals(wrapper?.element, element));

    /// <summary>Draws which end of the board starts, as seen by the player of the first army.</summary>
    private bool ShouldMirrorUnits()
    {
        var first = _field.FirstSide;
        var mirror = _field.GetRandom().GetRangeFloat(0, 1, RandomDestination.BattleCore) <= 0.5f
            && IdsOf(first).CompareTo(IdsOf(FightUtils.OtherSide(first))) > 0;
        return mirror == (first == ArmySide.Left);
    }

    private (int Sum, int Max) IdsOf(ArmySide side) =>
        ArmyIds.Of(_field.GetAllUnits().Where(unit => unit.GetSide() == side).Select(unit => unit.GetData()!));
}
