using System.Numerics;

namespace Tactorix.Ui.Framework.Lists;

/// <summary>Disables items outside its view, and enables them again inside it. Items that other code has disabled stay disabled.</summary>
/// <remarks>Not used yet. For long lists of items that can't be lent, as <c>Carousel</c> does.</remarks>
public sealed class SceneItemClipper : SceneNodeExt
{
    private readonly HashSet<SceneItem> _disabledObjects = [];
    private readonly List<SceneNode> _children = [];
    private Func<IReadOnlyList<SceneNode>>? _getObjectsDelegate;

    /// <summary>Automatically clips the direct children of this item.</summary>
    public bool autoInit { get; set; } = true;

    /// <summary>The visible area in world space.</summary>
    public Bounds viewportBounds { get; set; }

    public Vector2 objectSize { get; set; }

    /// <param name="targetObjects">Returns the items to clip; called each frame.</param>
    public void Init(Func<IReadOnlyList<SceneNode>> targetObjects)
    {
        _getObjectsDelegate = targetObjects;
        _disabledObjects.Clear();
    }

    /// <summary>Switches on everything that it has switched off.</summary>
    public void ResetValues()
    {
        foreach (var item in _disabledObjects)
        {
            if (item != null)
                item.SetActive(true);
        }
        _disabledObjects.Clear();
    }

    public IReadOnlyList<SceneNode> DefaultGetter()
    {
        _children.Clear();
        for (var i = 0; i < Transform.ChildCount; i++)
            _children.Add(Transform[i]);
        return _children;
    }

    protected override void OnStarted()
    {
        if (autoInit)
            Init(DefaultGetter);
    }

    protected override void OnFrame()
    {
        if (_getObjectsDelegate == null)
            return;
        var objects = _getObjectsDelegate();
        for (var i = 0; i < objects.Count; i++)
            Clip(objects[i]);
    }

    private void Clip(SceneNode node)
    {
        if (viewportBounds.Intersects(new(node.Transform.Position, new(objectSize, 0))))
        {
            if (_disabledObjects.Remove(node.Owner))
                node.Owner.SetActive(true);
        }
        else if (node.Owner.ActiveSelf)
        {
            _disabledObjects.Add(node.Owner);
            node.Owner.SetActive(false);
        }
    }
}
