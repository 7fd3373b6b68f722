namespace Enginekit;

/// <summary>Fades everything below it and can keep the pointer off.</summary>
public sealed class CanvasGroup : UiBehaviour
{
    [field: Data] public float Alpha { get; set; } = 1;

    /// <summary>If off, items below receive no pointer events but still block those behind them.</summary>
    [field: Data] public bool Interactable { get; set; } = true;

    /// <summary>Off: the pointer goes through to what lies behind.</summary>
    [field: Data] public bool BlocksRaycasts { get; set; } = true;

    /// <summary>With the alpha of all groups above.</summary>
    internal float FinalAlpha => Above.Live() is { } up ? Alpha * up.FinalAlpha : Alpha;

    /// <summary>Set by <see cref="CanvasTree"/>.</summary>
    internal CanvasGroup? Above { get; set; }

    /// <summary>Moves <see cref="Alpha"/> from where it is; the tween ends with the group.</summary>
    public Tween FadeTo(float alpha, float time) => Tween.Float(() => Alpha, value => Alpha = value, alpha, time).SetTarget(this);

    protected override void OnEnabled() => CanvasTree.MarkChanged();

    protected override void OnDisabled() => CanvasTree.MarkChanged();
}
