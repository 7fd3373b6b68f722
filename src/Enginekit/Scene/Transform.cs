using System.Numerics;

namespace Enginekit;

/// <summary>Place, turn and size of an item relative to its parent. World values follow at once after any change.</summary>
public class Transform : SceneNode
{
    private readonly List<Transform> _children = [];
    private Transform? _parent;
    private Vector3 _position, _scale = Vector3.One, _euler;
    private Quaternion _rotation = Quaternion.Identity;
    private bool _eulerKnown = true;
    private bool _stale = true, _inverseStale = true;
    private Matrix4x4 _toWorld, _toLocal;

    public Vector3 LocalPosition
    {
        get => _position;
        set
        {
            if (_position == value)
                return;
            _position = value;
            MarkMoved();
        }
    }

    public Vector3 LocalScale
    {
        get => _scale;
        set
        {
            if (_scale == value)
                return;
            _scale = value;
            MarkMoved();
        }
    }

    public Quaternion LocalRotation
    {
        get => _rotation;
        set
        {
            _rotation = Quaternion.Normalize(value);
            _eulerKnown = false;
            MarkMoved();
        }
    }

    /// <summary>Degrees, each in [0, 360); turned about z, then x, then y.</summary>
    public Vector3 LocalEuler
    {
        get
        {
            if (!_eulerKnown)
            {
                _euler = Angles.FromRotation(_rotation);
                _eulerKnown = true;
            }
            return _euler;
        }
        set
        {
            _euler = Angles.Wrap(value);
            _rotation = Angles.ToRotation(_euler);
            _eulerKnown = true;
            MarkMoved();
        }
    }

    public Vector3 Position
    {
        get => LocalToWorld.Translation;
        set => LocalPosition = _parent is null ? value : _parent.ToLocal(value);
    }

    public Quaternion Rotation
    {
        get => _parent is null ? _rotation : _parent.Rotation * _rotation;
        set => LocalRotation = _parent is null ? value : Quaternion.Inverse(_parent.Rotation) * value;
    }

    public Vector3 Euler
    {
        get => _parent is null ? LocalEuler : Angles.FromRotation(Rotation);
        set => Rotation = Angles.ToRotation(value);
    }

    /// <summary>The product of all scales on the way up.</summary>
    public Vector3 LossyScale => _parent is null ? _scale : _parent.LossyScale * _scale;

    public Vector3 Right => Vector3.Transform(Vector3.UnitX, Rotation);
    public Vector3 Up => Vector3.Transform(Vector3.UnitY, Rotation);
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    /// <summary>Setting it keeps the world placement; <see cref="SetParent"/> offers both ways.</summary>
    public Transform? Parent
    {
        get => _parent;
        set => SetParent(value, keepWorld: true);
    }

    /// <summary>Whether it lies somewhere below another one.</summary>
    public bool IsBelow(Transform above) => _parent is not null && (ReferenceEquals(_parent, above) || _parent.IsBelow(above));

    public int ChildCount => _children.Count;
    public Transform this[int i] => _children[i];

    /// <summary>Place among the children of one parent, or among the roots; clamped when set.</summary>
    public int SiblingIndex
    {
        get => _parent is not null ? _parent._children.IndexOf(this) : Item.Scene?.RootList.IndexOf(Item) ?? 0;
        set
        {
            if (_parent is not null)
                Move(_parent._children, this, value);
            else if (Item.Scene is { } scene)
                Move(scene.RootList, Item, value);
            ChildrenChanged(_parent);
        }
    }

    public Matrix4x4 LocalToWorld
    {
        get
        {
            MustLive();
            if (_stale)
            {
                _toWorld = LocalMatrix();
                if (_parent is not null)
                    _toWorld *= _parent.LocalToWorld;
                _stale = false;
                _inverseStale = true;
            }
            return _toWorld;
        }
    }

    public Matrix4x4 WorldToLocal
    {
        get
        {
            var world = LocalToWorld;
            if (_inverseStale)
            {
                if (!Matrix4x4.Invert(world, out _toLocal))
                    _toLocal = FlatInverse();
                _inverseStale = false;
            }
            return _toLocal;
        }
    }

    /// <summary>Rises with every change of any parent, child or order.</summary>
    internal static int TreeVersion { get; private set; }

    public void SetParent(Transform? parent, bool keepWorld)
    {
        MustLive();
        if (ReferenceEquals(parent, _parent))
            return;
        if (parent is not null)
        {
            parent.MustLive();
            for (var t = parent; t is not null; t = t._parent)
            {
                if (ReferenceEquals(t, this))
                    throw new InvalidOperationException($"{Item.Path} can't move below itself.");
            }
        }
        var (position, rotation, scale) = keepWorld ? (Position, Rotation, LossyScale) : default;
        var scene = parent is null ? Item.Scene ?? Scenes.Active : parent.Item.Scene;
        Detach();
        if (parent is null)
        {
            scene?.RootList.Add(Item);
            OnParentChanged();
        }
        else
        {
            Attach(parent);
        }
        if (!ReferenceEquals(Item.Scene, scene))
            Item.SetScene(scene);
        if (keepWorld)
        {
            var above = parent is null ? Vector3.One : parent.LossyScale;
            LocalScale = new(Share(scale.X, above.X, _scale.X), Share(scale.Y, above.Y, _scale.Y), Share(scale.Z, above.Z, _scale.Z));
            Rotation = rotation;
            Position = position;
        }
        MarkMoved();
        Item.Wake();
    }

    /// <summary>Finds an item below by its name or path with "/"; inactive ones too.</summary>
    public Transform? Child(string path)
    {
        var at = this;
        foreach (var part in path.AsSpan().Split('/'))
        {
            Transform? next = null;
            foreach (var child in at._children)
            {
                if (path.AsSpan(part).SequenceEqual(child.Item.Name))
                {
                    next = child;
                    break;
                }
            }
            if (next is null)
                return null;
            at = next;
        }
        return at;
    }

    public Vector3 ToWorld(Vector3 local) => Vector3.Transform(local, LocalToWorld);
    public Vector3 ToLocal(Vector3 world) => Vector3.Transform(world, WorldToLocal);

    public void Translate(Vector3 byOwnAxes) => Position += Vector3.Transform(byOwnAxes, Rotation);

    /// <summary>Which transform an item made below this one gets.</summary>
    internal virtual Transform MakeForChild() => new();

    /// <summary>Something of the local matrix, or a place above, has changed.</summary>
    protected virtual void OnMoved()
    {
    }

    /// <summary>A child came, went or changed places.</summary>
    protected virtual void OnChildrenChanged()
    {
    }

    /// <summary>Lies below another parent, or none, with its own values as they were.</summary>
    protected virtual void OnParentChanged()
    {
    }

    protected void MarkMoved()
    {
        MustLive();
        OnMoved();
        MarkStale();
    }

    /// <summary>Call it when all values of a copied tree are set; only its parent is new.</summary>
    // PERF: every item of a clone has a place, and reflection would box each of its values.
    internal virtual void CopyPlace(Transform source) => (_position, _scale, _euler, _rotation, _eulerKnown) =
        (source._position, source._scale, source._euler, source._rotation, source._eulerKnown);

    internal void FinishCopy() => OnParentChanged();

    internal void Attach(Transform parent)
    {
        _parent = parent;
        parent._children.Add(this);
        OnParentChanged();
        ChildrenChanged(parent);
    }

    internal void Detach()
    {
        var parent = _parent;
        if (parent is null)
        {
            Item.Scene?.RootList.Remove(Item);
            return;
        }
        parent._children.Remove(this);
        _parent = null;
        ChildrenChanged(parent);
    }

    /// <summary>For a destroyed tree.</summary>
    internal void ForgetTree()
    {
        _parent = null;
        _children.Clear();
    }

    /// <summary>Takes the other's world position, rotation and scale, for an item without a parent.</summary>
    internal void TakeWorldPlace(Transform other)
    {
        LocalScale = other.LossyScale;
        LocalRotation = other.Rotation;
        LocalPosition = other.Position;
    }

    /// <summary>Takes place, values and children of the transform that it replaces.</summary>
    internal void TakeOver(Transform old)
    {
        _position = old._position;
        _scale = old._scale;
        _rotation = old._rotation;
        _euler = old._euler;
        _eulerKnown = old._eulerKnown;
        _parent = old._parent;
        if (_parent is not null)
            _parent._children[_parent._children.IndexOf(old)] = this;
        _children.AddRange(old._children);
        foreach (var child in _children)
            child._parent = this;
        old._children.Clear();
        old._parent = null;
        old.DestroyedCallback();
        old.MarkDestroyed();
        MarkMoved();
        foreach (var child in _children)
            child.OnParentChanged();
    }

    private void MarkStale()
    {
        if (_stale)
            return; // then all below is stale too
        _stale = true;
        foreach (var child in _children)
            child.MarkStale();
    }

    private static void ChildrenChanged(Transform? parent)
    {
        TreeVersion++;
        if (parent is not null)
            parent.OnChildrenChanged();
    }

    private Matrix4x4 LocalMatrix()
    {
        var m = Matrix4x4.CreateFromQuaternion(_rotation);
        m.M11 *= _scale.X;
        m.M12 *= _scale.X;
        m.M13 *= _scale.X;
        m.M21 *= _scale.Y;
        m.M22 *= _scale.Y;
        m.M23 *= _scale.Y;
        m.M31 *= _scale.Z;
        m.M32 *= _scale.Z;
        m.M33 *= _scale.Z;
        m.Translation = _position;
        return m;
    }

    /// <summary>For a scale of 0 on the way up: that axis becomes 0, the others are exact.</summary>
    private Matrix4x4 FlatInverse()
    {
        var own = Matrix4x4.CreateTranslation(-_position)
            * Matrix4x4.CreateFromQuaternion(Quaternion.Inverse(_rotation))
            * Matrix4x4.CreateScale(Share(1, _scale.X, 0), Share(1, _scale.Y, 0), Share(1, _scale.Z, 0));
        return _parent is null ? own : _parent.WorldToLocal * own;
    }

    private static float Share(float whole, float by, float orElse) => by == 0 ? orElse : whole / by;

    private static void Move<T>(List<T> list, T item, int index)
    {
        list.Remove(item);
        list.Insert(Math.Clamp(index, 0, list.Count), item);
    }
}
