using System.Numerics;

namespace Tactorix.Ui.Framework.Motion;

/// <summary>A tween to one value, for blueprints.</summary>
public sealed class TweenValueSettings : TweenSettings
{
    public float EndValue { get; set; } = 1;

    /// <summary>Makes something <see cref="EndValue"/> times as large at once, and lets it return to its resting size.</summary>
    public void PopBackTo(Transform target, Vector3 restingScale)
    {
        target.LocalScale = restingScale * EndValue;
        Tween.Scale(target, restingScale, time).SetDelay(delay).SetEase(ease);
    }
}

/// <summary>
/// Fades, tints, moves and scales parts of the interface. Those that try set the value at once, and call back at once, when nothing needs
/// to move. Calling one again does not stop the first.
/// </summary>
public static class TweenUtils
{
    private const float Same = 1e-10f; // squared

    /// <summary>Lets an item grow from another size to its own.</summary>
    /// <param name="zShift">Brings it forwards or back meanwhile.</param>
    public static void TweenElemFromScaleWithAlpha(
        Transform elem, float scaleMult, float tweenTime, Ease easing, Action? onComplete = null, float delay = 0, float zShift = 0)
    {
        var scale = elem.LocalScale;
        elem.LocalScale *= scaleMult;
        elem.LocalPosition += new Vector3(0, 0, zShift);
        Tween.Scale(elem, scale, tweenTime).SetEase(easing).SetDelay(delay).OnComplete(() =>
        {
            elem.LocalPosition -= new Vector3(0, 0, zShift);
            onComplete?.Invoke();
        });
    }

    /// <summary>Fades the panel, and each active one below it.</summary>
    public static void TweenPanelAlphaRecursively(Panel panel, float fromAlpha, float toAlpha, float time, float delay, Ease ease)
    {
        var panels = new List<Panel>();
        panel.GetAllInChildren(panels, inactive: false);
        if (!panels.Contains(panel))
            panels.Add(panel);
        foreach (var each in panels)
        {
            each.Alpha = fromAlpha;
            each.FadeTo(toAlpha, time).SetEase(ease).SetDelay(delay);
        }
    }

    public static void TweenPanelAlphaRecursively(Panel? panel, float toAlpha, float time, float delay, Ease ease)
    {
        if (panel != null)
            TweenPanelAlphaRecursively(panel, panel.Alpha, toAlpha, time, delay, ease);
    }

    public static void TweenAlpha(Panel panel, float targetAlpha, float time, Ease ease = Ease.Linear, Action? onComplete = null) =>
        panel.FadeTo(targetAlpha, time).SetEase(ease).OnComplete(() => onComplete?.Invoke());

    /// <summary>Tints all active widgets on the panel's item and below it.</summary>
    /// <param name="OnComplete">Runs once for each of them, and never without a time.</param>
    public static void TweenPanelColor(
        Panel panel, Color color, float time, float delay = 0, Ease ease = Ease.Linear, Action? OnComplete = null)
    {
        var widgets = new List<Widget>();
        panel.GetAllInChildren(widgets, inactive: false);
        foreach (var widget in widgets)
        {
            if (time > 0)
                Tint(widget, color, time, ease).SetDelay(delay).OnComplete(() => OnComplete?.Invoke());
            else
                widget.Color = color;
        }
    }

    /// <summary>Fades the panel out, and wholly in again.</summary>
    /// <param name="OnTweenIn">Runs between the two.</param>
    public static void TweenAlphaAndBack(
        Panel panel, float tweenTime, Ease tweenEase, float outTweenDelay = 0, Action? OnTweenIn = null, Action? OnCompleted = null) =>
        panel.FadeTo(0, tweenTime).SetEase(tweenEase).OnComplete(() =>
        {
            OnTweenIn?.Invoke();
            panel.FadeTo(1, tweenTime).SetEase(tweenEase).SetDelay(outTweenDelay).OnComplete(() => OnCompleted?.Invoke());
        });

    /// <inheritdoc cref="TweenAlphaAndBack"/>
    /// <summary>Moves an item away and back to its place.</summary>
    public static void TweenLocalPositionAndBack(
        Transform elem, Vector3 posShift, float tweenTime, Ease tweenEase,
        float tweenDelay = 0, Action? OnTweenIn = null, Action? OnCompleted = null)
    {
        var place = elem.LocalPosition;
        Tween.LocalMove(elem, place + posShift, tweenTime).SetEase(tweenEase).SetDelay(tweenDelay).OnComplete(() =>
        {
            OnTweenIn?.Invoke();
            Tween.LocalMove(elem, place, tweenTime).SetEase(tweenEase).OnComplete(() => OnCompleted?.Invoke());
        });
    }

    public static void TryTweenLocalPosition(
        Transform elem, Vector3 endPos, float tweenTime, float tweenDelay = 0,
        Ease ease = Ease.Linear, bool shouldTween = true, Action? OnComplete = null)
    {
        if (shouldTween && Vector3.DistanceSquared(elem.LocalPosition, endPos) >= Same)
        {
            Tween.LocalMove(elem, endPos, tweenTime).SetEase(ease).SetDelay(tweenDelay).OnComplete(() => OnComplete?.Invoke());
            return;
        }
        elem.LocalPosition = endPos;
        OnComplete?.Invoke();
    }

    public static void TweenLocalPosition(
        Transform elem, Vector3 fromPos, Vector3 endPos, float tweenTime,
        float tweenDelay = 0, Ease ease = Ease.Linear, Action? OnComplete = null)
    {
        elem.LocalPosition = fromPos;
        Tween.LocalMove(elem, endPos, tweenTime).SetEase(ease).SetDelay(tweenDelay).OnComplete(() => OnComplete?.Invoke());
    }

    public static void TryTweenLocalScale(
        Transform elem, Vector3 endScale, float tweenTime, Ease ease, bool shouldTween, Action? OnComplete = null)
    {
        if (shouldTween && Vector3.DistanceSquared(elem.LocalScale, endScale) >= Same)
        {
            Tween.Scale(elem, endScale, tweenTime).SetEase(ease).OnComplete(() => OnComplete?.Invoke());
            return;
        }
        elem.LocalScale = endScale;
        OnComplete?.Invoke();
    }

    public static void TryTweenColor(Widget elem, Color endColor, float tweenTime, Ease ease, bool shouldTween, Action? OnComplete = null)
    {
        if (shouldTween && Vector4.DistanceSquared(Numbers(elem.Color), Numbers(endColor)) >= Same)
        {
            Tint(elem, endColor, tweenTime, ease).OnComplete(() => OnComplete?.Invoke());
            return;
        }
        elem.Color = endColor;
        OnComplete?.Invoke();
    }

    public static void TryTweenAlpha(Widget elem, float alpha, float tweenTime, Ease ease, bool shouldTween, Action? OnComplete = null)
    {
        if (shouldTween && elem.Alpha != alpha)
        {
            elem.FadeTo(alpha, tweenTime).SetEase(ease).OnComplete(() => OnComplete?.Invoke());
            return;
        }
        elem.Alpha = alpha;
        OnComplete?.Invoke();
    }

    private static Tween Tint(Widget widget, Color color, float time, Ease ease) =>
        Tween.Color(() => widget.Color, value => widget.Color = value, color, time).SetTarget(widget).SetEase(ease);

    private static Vector4 Numbers(Color color) => new(color.R, color.G, color.B, color.A);
}
