using System.Numerics;

namespace Enginekit;

/// <summary>Scrolls a view when its item, such as a list's row or background, is dragged. Needs a collider.</summary>
public sealed class UIScrollViewContent : SceneNode, IPress, IDrag, IScroll
{
    [Data] private WidgetScrollView? _scrollView;

    /// <summary>The nearest one above, unless it is set.</summary>
    public WidgetScrollView? scrollView
    {
        get => _scrollView.Live() is { } set ? set : _scrollView = GetInParents<WidgetScrollView>();
        set => _scrollView = value;
    }

    /// <summary>The player has touched, dragged or wheeled the content.</summary>
    public event Action? OnInteract;

    /// <summary>Moves all listeners to the other one.</summary>
    public void HandOverListeners(UIScrollViewContent other) => (other.OnInteract, OnInteract) = (OnInteract, null);

    public void OnPress(bool down)
    {
        scrollView.Live()?.Press(down);
        if (down)
            OnInteract?.Invoke();
    }

    public void OnDrag(Vector2 delta)
    {
        scrollView.Live()?.Drag(delta);
        OnInteract?.Invoke();
    }

    public void OnScroll(float delta)
    {
        scrollView.Live()?.Wheel(delta);
        OnInteract?.Invoke();
    }
}
