/*
 * Sorts the filled share of the idle chest into one of four states, and picks the chest's sprite
 * and the number of flying elements by that state. GetStateForAnimated does the sorting, and the
 * other lookups build on its result or take a state directly. The thresholds are read from the
 * journey constants at the first request and then kept.
 */
namespace Tactorix.Journey.IdleChest;

public enum AnimatedIdleChestFillState
{
    /// <summary>
    /// The numbers serve as indexes into the thresholds, sprites and element counts, so reordering
    /// them means reordering those lists.
    /// </summary>
    Empty = 0,
    Closed = 1,
    HalfOpen = 2,
    Open = 3,
}

/// <summary>Turns the filled share of the idle chest into its look.</summary>
public interface IIdleChestStateGetter
{
    AnimatedIdleChestFillState GetStateForAnimated(float fill);

    AnimatedIdleChestFillState GetStateForStatic(float fill);

    /// <summary>How many coins fly at a claim.</summary>
    int GetResourceElementsCountForState(float fill);

    int GetExpElementsCountForState(float fill);
}

/// <inheritdoc cref="IIdleChestStateGetter"/>
public sealed class IdleChestTimeStateGetter : SceneNode, IIdleChestStateGetter
{
    // From the blueprint; the lists are in the order of the states.
    private List<Sprite> _sprites = [];
    private Sprite? _defaultSprite;
    private List<int> _resourceElementCounts = [];
    private List<int> _expElementCounts = [];

    private float[]? _thresholds;

    public AnimatedIdleChestFillState GetStateForAnimated(float fill)
    {
        _thresholds ??= ThresholdsOf(JourneyServices.Required<IJourneyConstants>());
        var previous = 0f;
        for (var state = 0; state < _thresholds.Length; previous = _thresholds[state++])
        {
            // Both ends belong to the range and the lower range is tested first: with thresholds
            // 0.1 and 0.4, a fill of 0.1 is Empty and 0.2 is Closed.
            if (previous <= fill && fill <= _thresholds[state])
                return (AnimatedIdleChestFillState)state;
        }
        return AnimatedIdleChestFillState.Open;
    }

    public AnimatedIdleChestFillState GetStateForStatic(float fill) => GetStateForAnimated(fill);

    /// <summary>
    /// A state beyond the end of the list yields 0 elements.
    /// </summary>
    public int GetResourceElementsCountForState(float fill) => _resourceElementCounts.ElementAtOrDefault((int)GetStateForAnimated(fill));

    public int GetExpElementsCountForState(float fill) => _expElementCounts.ElementAtOrDefault((int)GetStateForAnimated(fill));

    public Sprite? GetFillSprite(AnimatedIdleChestFillState state) => _sprites.ElementAtOrDefault((int)state).Live() ?? _defaultSprite;

    private static float[] ThresholdsOf(IJourneyConstants constants) =>
    [
        constants.IdleChestEmptyPercent, constants.IdleChestClosedPercent,
        constants.IdleChestHalfOpenPercent, constants.IdleChestOpenPercent,
    ];
}
