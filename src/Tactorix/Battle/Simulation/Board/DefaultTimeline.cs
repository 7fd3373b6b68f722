using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Simulation.Board;

/// <summary>
/// Runs fights in steps of 0.02 s, however long the frames are. Times are floats, added up in this very order:
/// another rounding would soon make another fight.
/// </summary>
public sealed class DefaultTimeline(IBattleTimescaleProvider? timescaleProvider = null) : IBattleTimeline
{
    /// <summary>Seconds between the first turns of two neighbours.</summary>
    private const float StartTimeStep = 0.1f;

    private const float UpdateInterval = 0.02f;

    private readonly IBattleTimescaleProvider _timescaleProvider = timescaleProvider ?? new DummyTimescaleProvider();

    // Always in order: see TimelineElementWrapper.ComesBefore.
    private TimelineElementWrapper[] _elements = new TimelineElementWrapper[32];
    private int _count;
    private long _lastId;
    private bool _isPassingTime; // while set, a change of the elements makes a new array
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
            return; // by a fight that was cleared in this very frame: two calls a frame would run at double speed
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

    /// <summary>Lets time pass for every element that was there when the step began. True when one stood still.</summary>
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
    /// Lets every element act whose time has come. Turns add, remove and sort elements, so the same one may come up
    /// again: it acts once a step, and a new one not before the next, or elements without an interval would never end.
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

    /// <summary>Insertion sort: nearly everything stands in its place already.</summary>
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

    /// <summary>Lets the units take their first turns one after another instead of all at once.</summary>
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

    /// <summary>Draws which army begins, as the player of the first army sees the board.</summary>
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
