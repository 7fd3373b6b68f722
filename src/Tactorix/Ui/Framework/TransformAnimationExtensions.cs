namespace Tactorix.Ui.Framework;

/// <summary>Ready-made movements.</summary>
public static partial class TransformAnimationExtensions
{
    /// <summary>Shakes things sideways around their places, every second one against the others. They end where the swing leaves them.</summary>
    /// <param name="period">How far the swing goes: 2π is there and back once.</param>
    public static Sequence GetShakeTween(IReadOnlyList<Transform?> items, float amplitude, float period, float time, Ease ease)
    {
        var all = new Sequence();
        for (var i = 0; i < items.Count; i++)
        {
            if (items[i].Live() is not { } item)
                continue;
            var (start, swing, angle) = (item.LocalPosition.X, i % 2 == 0 ? (Func<float, float>)MathF.Sin : MathF.Cos, 0f);
            all.Insert(0, Tween.Float(() => angle, Shake, period, time).SetEase(ease).SetTarget(item));

            void Shake(float to)
            {
                angle = to;
                item.LocalPosition = item.LocalPosition with { X = start + amplitude * swing(to) };
            }
        }
        return all;
    }
}
