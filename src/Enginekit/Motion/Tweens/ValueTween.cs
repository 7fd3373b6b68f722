/*
 * Reads the start value once when the base class starts the tween, then sets an eased mixture of
 * start and end for each moment shown.
 */
namespace Enginekit;

/// <summary>A tween of one value.</summary>
internal sealed class ValueTween<T>(Func<T> get, Action<T> set, T end, float time, Mixing<T> mixing) : Tween
{
    private T _start = default!;

    protected internal override float Length { get; } = MathF.Max(0, time);

    protected override void ReadStart() => _start = get();

    protected override void Show(float time, bool backwards)
    {
        // Without a length there is nothing to divide by: forwards it counts as finished,
        // backwards as not begun.
        var share = Eased(Length > 0 ? time / Length : backwards ? 0 : 1);
        set(share == 1 ? end : share == 0 ? _start : mixing.Between(_start, end, share)); // the ends are exact
    }
}
