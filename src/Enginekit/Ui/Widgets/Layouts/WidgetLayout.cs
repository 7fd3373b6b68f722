using System.Numerics;

namespace Enginekit;

/// <summary>Places its active children when it is asked to, ordered by name or by <see cref="CustomOrder"/>.</summary>
public abstract class WidgetLayout : SceneNode
{
    private static readonly List<WidgetLayout> Waiting = [];

    private readonly List<Transform> _children = [];
    [Data] private bool _next;

    /// <summary>Takes the place of the order by name.</summary>
    public Comparison<Transform>? CustomOrder { get; set; }

    /// <summary>Selects disabled children that keep their places.</summary>
    public Predicate<Transform>? KeepsPlace { get; set; }

    /// <summary>The point of the whole layout that is at the item's position.</summary>
    [field: Data] public Pivot Pivot { get; set; } = Pivot.TopLeft;

    /// <summary>Asks for a layout at the end of the frame.</summary>
    public bool RepositionNext
    {
        get => _next;
        set
        {
            if (value && !_next)
                Waiting.Add(this);
            _next = value;
        }
    }

    public event Action? OnReposition;

    /// <summary>Places the children at once.</summary>
    public void Reposition()
    {
        MustLive();
        _next = false;
        _children.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            if (Transform[i].Item.ActiveSelf || KeepsPlace?.Invoke(Transform[i]) == true)
                _children.Add(Transform[i]);
        }
        SortChildren();
        Place(_children);
        OnReposition?.Invoke();
    }

    internal static void RunWaiting()
    {
        for (var i = 0; i < Waiting.Count; i++)
        {
            if (Waiting[i] is { IsDestroyed: false, _next: true } layout)
                layout.Call(static l => ((WidgetLayout)l).Reposition());
        }
        Waiting.Clear();
    }

    internal static void Reset() => Waiting.Clear();

    private protected abstract void Place(List<Transform> children);

    /// <summary>The offset of a layout's top left corner from the item, for a layout of this size.</summary>
    private protected Vector2 Shift(Vector2 size)
    {
        var point = Pivot.Point();
        return new(-point.X * size.X, (1 - point.Y) * size.Y);
    }

    private protected virtual void Move(Transform child, Vector3 to) => child.LocalPosition = to;

    protected override void OnStarted()
    {
        _next = false; // a clone may have been asked already, but waits nowhere
        RepositionNext = true;
    }

    /// <summary>A stable sort: equal children keep their order in the hierarchy.</summary>
    private void SortChildren()
    {
        var order = CustomOrder ?? ByName;
        for (var i = 1; i < _children.Count; i++)
        {
            var child = _children[i];
            if (order(_children[i - 1], child) <= 0)
                continue;
            var (from, to) = (0, i - 1);
            while (from < to)
            {
                var middle = (from + to) / 2;
                (from, to) = order(_children[middle], child) > 0 ? (from, middle) : (middle + 1, to);
            }
            _children.RemoveAt(i);
            _children.Insert(from, child);
        }
    }

    private static int ByName(Transform a, Transform b) => string.CompareOrdinal(a.Item.Name, b.Item.Name);
}
