using System.Numerics;

namespace Tactorix.Ui.Framework.Lists;

/// <summary>
/// Creates views only for the visible entries and reuses them: an entry that comes into view gets the view it had last, which needs no new
/// binding, or else a free one. Each list has a subclass for its data.
/// </summary>
public abstract class ClipperObjectsToPool<D> : SceneNode
{
    private const float Depth = 10_000;

    private readonly Dictionary<IClipperPoolObject<D>, CarouselVisualObject<D>> _localObjectsPool = new(ReferenceEqualityComparer.Instance);
    private readonly List<IClipperPoolObject<D>> _actualObjectsWithoutVisual = [];

    private IReadOnlyList<IClipperPoolObject<D>>? _activeObjects;
    private Panel _view = null!;
    private Vector2 _viewSize;
    private int _lastFrameUpdated = -1;
    private bool _isLate;

    /// <summary>The visible area in world space. If empty, the area of the scroll view is used.</summary>
    public Bounds viewportBounds { get; set; }

    /// <summary>Size of one entry.</summary>
    public Vector2 objectSize { get; set; }

    public WidgetScrollView scroll { get; set; } = null!;

    /// <param name="poolObjects">Not copied.</param>
    public void Init(IReadOnlyList<IClipperPoolObject<D>> poolObjects)
    {
        _activeObjects = poolObjects;
        Clip();
    }

    /// <summary>Updates the views at once. Further calls in the same frame are combined into one update at its end.</summary>
    public void Clip()
    {
        _isLate = _lastFrameUpdated == Time.Frame;
        if (!_isLate)
            ForceClip();
    }

    public void ForceClip()
    {
        if (_activeObjects == null)
            return;
        _lastFrameUpdated = Time.Frame;
        _isLate = false;
        _actualObjectsWithoutVisual.Clear();
        var viewport = viewportBounds.Size == default ? ViewOfScroll() : viewportBounds;
        for (var i = 0; i < _activeObjects.Count; i++) // an enumerator would be allocated
        {
            var place = _activeObjects[i];
            var isSeen = viewport.Intersects(new(place.Position, new(objectSize, 0)));
            if (isSeen && !place.HaveVisualObject)
                _actualObjectsWithoutVisual.Add(place);
            else if (!isSeen && place.HaveVisualObject)
                _localObjectsPool[place] = place.ReturnToLocalPool();
        }
        foreach (var place in _actualObjectsWithoutVisual)
            Fill(place);
    }

    protected override void OnCreated()
    {
        _view = scroll.Get<Panel>()!;
        _viewSize = SizeOfView();
        scroll.OnMove += Clip;
        scroll.OnMomentumMove += Clip;
    }

    protected override void OnLateFrame()
    {
        if (SizeOfView() is var size && size != _viewSize) // it follows the window
        {
            scroll.FitToSize(size - _viewSize);
            _viewSize = size;
            _isLate = true;
        }
        if (_isLate)
            ForceClip();
    }

    private Vector2 SizeOfView() => _view.ClipRegion is { } region ? new(region.Z, region.W) : default;

    private Bounds ViewOfScroll()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        _view.WorldCorners(corners);
        return Bounds.FromMinMax(corners[0] with { Z = -Depth }, corners[2] with { Z = Depth });
    }

    private void Fill(IClipperPoolObject<D> place)
    {
        if (_localObjectsPool.Remove(place, out var own))
        {
            place.SetElement(own);
            return;
        }
        foreach (var (other, visual) in _localObjectsPool)
        {
            _localObjectsPool.Remove(other);
            place.SetElement(visual);
            return;
        }
        place.LoadFromPool();
    }
}
