namespace Tactorix.Ui.Framework.Lists;

/// <summary>Shows one entry of a <see cref="SliderCore{T, D}"/>.</summary>
public abstract class SliderElementCore<D> : SceneNode
{
    /// <summary>Hands drags on the entry to the list; the one on this item unless the blueprint names another.</summary>
    public UIScrollViewContent? dragScrollView { get; set; }

    /// <summary>The list's own: for entries that have changed something which the list shows.</summary>
    public Action? OnUpdate { get; set; }

    public abstract void Init(D data);

    /// <summary>The data it was last bound to.</summary>
    public abstract D? GetData();

    public virtual void AnimateAdd(Action? callback) => callback?.Invoke();

    public virtual void AnimateDelete(Action? callback) => callback?.Invoke();

    public virtual void SetScrollView(WidgetScrollView scrollView)
    {
        if (dragScrollView == null)
            dragScrollView = Get<UIScrollViewContent>() ?? Owner.Add<UIScrollViewContent>();
        dragScrollView.scrollView = scrollView;
    }

    public WidgetScrollView? GetScrollView() => dragScrollView.Live()?.scrollView;

    /// <summary>Called for the same data object, whose values may have changed.</summary>
    public virtual void UpdateVisual(bool initial)
    {
    }

    public virtual void UpdatePanels()
    {
    }
}
