namespace Enginekit;

/// <summary>A tween of one value.</summary>
internal sealed class ValueTween<T>(Func<T> get, Action<T> set, T end, float time, Mixing<T> mixing) : Tween
{
    private T _start = default!, _end = default!;

    protected internal override float Length { get; } = MathF.Max(0, time);

    protected override void ReadStart()
    {
        _start = get();
        _end = IsRelative ? mixing.Sum(_start, end) : end;
    }

    protected override void Show(float time, bool backwards)
    {
        var share = Eased(Length > 0 ? time / Length : backwards ? 0 : 1);
        set(share == 1 ? _end : share == 0 ? _start : mixing.Between(_start, _end, share)); // the ends are exact
    }
}
