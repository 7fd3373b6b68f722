namespace Enginekit;

/// <summary>A thing in the scene: a name, a place and components. Templates are items that live in no scene and never run.</summary>
public sealed class SceneItem : SceneObject
{
    [ThreadStatic] private static Stack<List<SceneNode>>? _batches;

    private readonly List<SceneNode> _nodes = [];
    private bool _dying;

    /// <summary>Makes an active item below <paramref name="parent"/>, or at the root of the active scene.</summary>
    public SceneItem(string name, SceneItem? parent = null)
        : this(name, parent, parent is null ? Scenes.Active : parent.Scene, active: true)
    {
        Wake();
    }

    /// <summary>For readers and cloners: does not activate the item; they call <see cref="Wake"/> when the whole tree is built.</summary>
    internal SceneItem(string name, SceneItem? parent, Scene? scene, bool active, Type? transform = null)
    {
        parent?.MustLive();
        Name = name;
        ActiveSelf = active;
        Scene = scene;
        Transform = transform != null ? (Transform)NodeType.Of(transform).Make()
            : parent is null ? new Transform()
            : parent.Transform.MakeForChild();
        Transform.Item = this;
        Transform.Kind = NodeType.Of(Transform.GetType());
        _nodes.Add(Transform);
        if (parent is not null)
            Transform.Attach(parent.Transform);
        else if (scene is not null)
            scene.RootList.Add(this);
        if (parent is not null)
            Layer = parent.Layer;
    }

    public Transform Transform { get; private set; }
    public Scene? Scene { get; internal set; }
    public int Layer { get; set; }
    public string Tag { get; set; } = "";

    /// <summary>
    /// The blueprint sets the item's layer. Otherwise the item gets the layer of the place where another blueprint uses it.
    /// </summary>
    internal bool HasOwnLayer { get; set; }

    public bool ActiveSelf { get; private set; }
    public bool ActiveInHierarchy { get; private set; }

    /// <summary>A template can be read, changed and cloned, but is never active and found by no look-up.</summary>
    public bool IsTemplate => Scene is null;

    internal List<SceneNode> Nodes => _nodes;

    /// <summary>The names from the scene's root down to this item, joined by "/".</summary>
    public string Path => Transform.Parent is { } up && !Gone(up) ? $"{up.Item.Path}/{Name}" : Name;

    /// <summary>Puts the item and everything below it on a layer.</summary>
    public void SetLayerWithChildren(int layer)
    {
        Layer = layer;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform[i].Item.SetLayerWithChildren(layer);
    }

    /// <summary>Switches the item and all active items below; their callbacks run inside the call.</summary>
    public void SetActive(bool on)
    {
        MustLive();
        if (ActiveSelf == on)
            return;
        ActiveSelf = on;
        Wake();
    }

    public T Add<T>() where T : SceneNode => (T)Add(typeof(T));

    public SceneNode Add(Type type)
    {
        MustLive();
        var node = AddQuietly(type);
        if (ActiveInHierarchy)
        {
            Transform.Create(); // a new one, if the node needs another class
            Transform.SwitchOn();
            node.Create();
            node.SwitchOn();
        }
        return node;
    }

    /// <summary>
    /// Adds a component without callbacks, which <see cref="Wake"/> runs later. A transform of another class replaces the old one.
    /// </summary>
    internal SceneNode AddQuietly(Type type)
    {
        var node = NodeType.Of(type).Make();
        node.Item = this;
        if (node is Transform transform)
        {
            transform.TakeOver(Transform);
            Transform = transform;
            _nodes[0] = transform;
            return node;
        }
        if (node.TransformType is { } needed && !needed.IsInstanceOfType(Transform))
            AddQuietly(needed);
        _nodes.Add(node);
        return node;
    }

    /// <summary>The first component of a class, base class or interface.</summary>
    public T? Get<T>() where T : class
    {
        MustLive();
        foreach (var node in _nodes)
        {
            if (node is T found)
                return found;
        }
        return null;
    }

    /// <summary>Takes the layer of the place above, with all items below that have none of their own.</summary>
    internal void InheritLayer(int layer)
    {
        if (HasOwnLayer)
            return;
        Layer = layer;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform[i].Item.InheritLayer(layer);
    }

    internal SceneNode? NodeOf(Type type)
    {
        foreach (var node in _nodes)
        {
            if (type.IsInstanceOfType(node))
                return node;
        }
        return null;
    }

    /// <summary>Searches this item first, then its descendants in hierarchy order.</summary>
    public T? GetInChildren<T>(bool inactive = false) where T : class
    {
        MustLive();
        if (!inactive && !ActiveInHierarchy && !IsTemplate)
            return null;
        if (Get<T>() is { } own)
            return own;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform[i].Item;
            if ((inactive || child.ActiveSelf) && child.GetInChildren<T>(inactive) is { } found)
                return found;
        }
        return null;
    }

    /// <summary>Begins with this item, nearest first.</summary>
    public T? GetInParents<T>() where T : class
    {
        MustLive();
        for (var t = Transform; t is not null; t = t.Parent)
        {
            if (t.Item.Get<T>() is { } found)
                return found;
        }
        return null;
    }

    public void GetAll<T>(List<T> into) where T : class
    {
        MustLive();
        foreach (var node in _nodes)
        {
            if (node is T found)
                into.Add(found);
        }
    }

    public void GetAllInChildren<T>(List<T> into, bool inactive) where T : class
    {
        MustLive();
        if (!inactive && !ActiveInHierarchy && !IsTemplate)
            return;
        GetAll(into);
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform[i].Item;
            if (inactive || child.ActiveSelf)
                child.GetAllInChildren(into, inactive);
        }
    }

    public void GetAllInParents<T>(List<T> into) where T : class
    {
        MustLive();
        for (var t = Transform; t is not null; t = t.Parent)
            t.Item.GetAll(into);
    }

    /// <summary>Calls the named method on every component of this item that has it. The method may have one parameter or none.</summary>
    public void Send(string operation, object? argument = null)
    {
        MustLive();
        var batch = Borrow();
        batch.AddRange(_nodes);
        foreach (var node in batch)
        {
            if (!node.IsDestroyed)
                node.Kind.Send(node, operation, argument);
        }
        GiveBack(batch);
    }

    /// <summary>Sends to this item and all active items below.</summary>
    public void Broadcast(string operation, object? argument = null)
    {
        MustLive();
        var batch = Borrow();
        GetAllInChildren(batch, false);
        foreach (var node in batch)
        {
            if (!node.IsDestroyed)
                node.Kind.Send(node, operation, argument);
        }
        GiveBack(batch);
    }

    /// <summary>Keeps a root item when its scene is unloaded.</summary>
    public void Persist()
    {
        MustLive();
        if (Transform.Parent is not null)
            Log.Error($"Only a root item can be kept: {Path}", this);
        else
            MoveTo(Scenes.Kept);
    }

    /// <summary>Finds an active item by its name, or by a path with "/" from a scene's root; the path may begin with one.</summary>
    public static SceneItem? Find(string nameOrPath)
    {
        var isPath = nameOrPath.Contains('/');
        nameOrPath = nameOrPath.TrimStart('/');
        foreach (var scene in Scenes.All)
        {
            foreach (var root in scene.RootList)
            {
                if (root.ActiveSelf && (isPath ? root.FindByPath(nameOrPath) : root.FindBelow(nameOrPath)) is { } found)
                    return found;
            }
        }
        return null;
    }

    /// <summary>The first active component of the class, in creation order.</summary>
    public static T? FindNode<T>() where T : class => FrameLoop.First<T>();

    public static void FindNodes<T>(List<T> into) where T : class => FrameLoop.AllOf(into);

    internal override string Describe() => Path;

    internal void Drop(SceneNode node) => _nodes.Remove(node);

    internal void MoveTo(Scene? scene)
    {
        if (Transform.Parent is null)
        {
            Scene?.RootList.Remove(this);
            scene?.RootList.Add(this);
        }
        SetScene(scene);
    }

    internal void SetScene(Scene? scene)
    {
        Scene = scene;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform[i].Item.SetScene(scene);
    }

    /// <summary>Brings this tree's running state in line with its activity: all created callbacks first, then all enabled ones.</summary>
    internal void Wake()
    {
        if (!MarkActivity())
            return;
        var batch = Borrow();
        CollectNodes(batch);
        if (ActiveInHierarchy)
            SwitchOn(batch);
        else
            SwitchOff(batch);
        GiveBack(batch);
    }

    /// <summary>The same for several trees as one batch, as a loaded scene needs it.</summary>
    internal static void WakeAll(IEnumerable<SceneItem> roots)
    {
        var batch = Borrow();
        foreach (var root in roots)
        {
            if (root.MarkActivity())
                root.CollectNodes(batch);
        }
        SwitchOn(batch);
        GiveBack(batch);
    }

    private static void SwitchOn(List<SceneNode> nodes)
    {
        foreach (var node in nodes)
        {
            if (node.Item.ActiveInHierarchy)
                node.Create();
        }
        foreach (var node in nodes)
            node.SwitchOn();
    }

    private static void SwitchOff(List<SceneNode> nodes)
    {
        foreach (var node in nodes)
        {
            if (!node.Item.ActiveInHierarchy)
                node.SwitchOff();
        }
    }

    internal override void DestroyCore()
    {
        if (_dying)
            return; // one of its callbacks destroys it again
        _dying = true;
        if (ActiveSelf)
        {
            ActiveSelf = false;
            Wake();
        }
        CallDying(static n => n.SwitchOff()); // some may still wait for it while an item above is being switched off
        var told = Borrow();
        CallDying(n =>
        {
            told.Add(n);
            n.DestroyedCallback();
        });
        Transform.Detach();
        Scene?.RootList.Remove(this);
        MarkAllDestroyed();
        foreach (var node in told)
        {
            if (!node.IsDestroyed)
                node.Item.DestroyCore(); // it was moved away after its own end
        }
        GiveBack(told);
    }

    /// <summary>
    /// Goes through all components from here down. Those that a callback moves out of the dying tree live on: a list gives
    /// its rows back to their pool.
    /// </summary>
    private void CallDying(Action<SceneNode> call)
    {
        var batch = Borrow();
        CollectNodes(batch);
        foreach (var node in batch)
        {
            if (node.Item.IsDying)
                call(node);
        }
        GiveBack(batch);
    }

    internal bool IsDying => _dying || Transform.Parent is { } up && up.Item.IsDying;

    /// <summary>False if nothing changed.</summary>
    private bool MarkActivity()
    {
        var active = ActiveSelf && !_dying && !IsTemplate && (Transform.Parent is not { } up || up.Item.ActiveInHierarchy);
        if (active == ActiveInHierarchy)
            return false;
        ActiveInHierarchy = active;
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform[i].Item.MarkActivity();
        return true;
    }

    private void MarkAllDestroyed()
    {
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform[i].Item.MarkAllDestroyed();
        foreach (var node in _nodes)
        {
            node.MarkDestroyed();
            node.ReleaseNow();
        }
        MarkDestroyed();
        _nodes.Clear(); // so that a forgotten reference to one node doesn't keep its whole scene in memory
        Transform.ForgetTree();
    }

    private void CollectNodes(List<SceneNode> into)
    {
        into.AddRange(_nodes);
        for (var i = 0; i < Transform.ChildCount; i++)
            Transform[i].Item.CollectNodes(into);
    }

    /// <summary>The path begins with this item's own name.</summary>
    private SceneItem? FindByPath(ReadOnlySpan<char> path)
    {
        var slash = path.IndexOf('/');
        if (!path[..(slash < 0 ? path.Length : slash)].SequenceEqual(Name))
            return null;
        if (slash < 0)
            return this;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform[i].Item;
            if (child.ActiveSelf && child.FindByPath(path[(slash + 1)..]) is { } found)
                return found;
        }
        return null;
    }

    private SceneItem? FindBelow(string name)
    {
        if (Name == name)
            return this;
        for (var i = 0; i < Transform.ChildCount; i++)
        {
            var child = Transform[i].Item;
            if (child.ActiveSelf && child.FindBelow(name) is { } found)
                return found;
        }
        return null;
    }

    // Callbacks change the tree while it is walked, so each walk goes over a list of its own.
    private static List<SceneNode> Borrow() => (_batches ??= new()).TryPop(out var list) ? list : [];

    private static void GiveBack(List<SceneNode> list)
    {
        list.Clear();
        _batches!.Push(list);
    }
}
