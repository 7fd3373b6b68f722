namespace Tactorix.Ui.Effects.Animating;

/// <summary>Remembers how a part of an effect was made, so that it can be changed by one number and put back.</summary>
public abstract class EffectAction<T>
{
    public abstract void Apply(T value);

    public abstract void Reset();
}

/// <summary>Multiplies what it remembers.</summary>
public abstract class FactorAction : EffectAction<float>
{
    public sealed override void Reset() => Apply(1);
}

/// <summary>Lifts a renderer over the panel that its effect lies on; the layers of the effect keep their order.</summary>
public sealed class SortingOrderAction(Renderer renderer, Panel? parentPanel) : EffectAction<int>
{
    private readonly int _sortingOrder = renderer.SortingOrder;

    /// <summary>Where the renderer lies when nothing more is added.</summary>
    public int BaseOrder => _sortingOrder + (parentPanel != null ? parentPanel.SortingOrder : 0);

    public override void Apply(int value) => renderer.Live()?.SortingOrder = BaseOrder + value;

    public override void Reset() => renderer.Live()?.SortingOrder = _sortingOrder;
}
