namespace Tactorix.Ui.Effects.Particles.Actions;

/// <summary>Raises events when its order lies outside the known bounds of the effect.</summary>
public interface IMinMaxOrderWatchable
{
    event Action<int> OnNewMaxOrder;

    event Action<int> OnNewMinOrder;

    /// <param name="farrest">The lowest order so far.</param>
    /// <param name="nearest">The highest.</param>
    void CheckBounds(int farrest, int nearest);
}

/// <summary>Sorts a renderer relative to the effect's panel, keeping the order within the effect.</summary>
public abstract class SortingOrderAction(Renderer renderer, Panel? parentPanel) : EffectAction<int>, IMinMaxOrderWatchable
{
    private readonly int _sortingOrder = renderer.SortingOrder;
    private int? _storedOrderValue;

    public event Action<int>? OnNewMaxOrder, OnNewMinOrder;

    private int PanelOrder => parentPanel != null ? parentPanel.SortingOrder : 0;

    public override void Apply(int value) => renderer.Live()?.SortingOrder = (_storedOrderValue = value + PanelOrder + _sortingOrder).Value;

    public override void Reset() => renderer.Live()?.SortingOrder = _sortingOrder;

    public void CheckBounds(int farrest, int nearest)
    {
        if (renderer == null)
            return;
        var order = _storedOrderValue ?? PanelOrder + renderer.SortingOrder;
        if (order > nearest)
            OnNewMaxOrder?.Invoke(order);
        if (order < farrest)
            OnNewMinOrder?.Invoke(order);
    }
}

public sealed class ParticleSystemSortingOrderAction(ParticleRenderer renderer, Panel? parentPanel)
    : SortingOrderAction(renderer, parentPanel);

public sealed class TrailRendererSortingOrderAction(TrailRenderer trail, Panel? parentPanel) : SortingOrderAction(trail, parentPanel);
