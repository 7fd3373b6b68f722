/*
 * Finds the value that a track's field names and makes slots that read and write it. Resolve has
 * to run first, as it does while the controller is read: it stores the component class, member and
 * axis that Access and AccessAny use for each animated tree. The target keeps nothing of a tree,
 * so animators can share its track. An item or component that the tree lacks ends in a
 * FormatException.
 */
using System.Numerics;
using System.Runtime.CompilerServices;

namespace Enginekit;

/// <summary>What a track moves: "Panel.Alpha", "Transform.LocalPosition.Y", or "active", the item itself.</summary>
internal sealed record TrackTarget(string At, string Field)
{
    public const string Activity = "active";

    private Type? _component;
    private Member? _member;
    /// <summary>
    /// -1 moves the whole member; 0 to 3 picks one float of it.
    /// </summary>
    private int _axis = -1;

    /// <summary>The type of the keys' values.</summary>
    /// <exception cref="FormatException">There is no such component class or member.</exception>
    public Type Resolve()
    {
        if (Field == Activity)
            return typeof(bool);
        var parts = Field.Split('.');
        // 'Transform.LocalPosition.Y' has three parts and ends in one letter: Y is 1 in XYZW and
        // -1 in RGBA, so the axis is 1 and the keys are floats. A letter found in neither gives -1
        // and stays the member's name.
        var axis = parts.Length > 2 && parts[^1].Length == 1 ? Math.Max("XYZW".IndexOf(parts[^1][0]), "RGBA".IndexOf(parts[^1][0])) : -1;
        if (axis >= 0)
            parts = parts[..^1];
        if (parts.Length < 2)
            throw new FormatException($"'{Field}' should be Component.Member");
        _component = TypeNames.Find(string.Join('.', parts[..^1]), typeof(SceneNode));
        _member = Member.Find(_component, parts[^1]) ?? throw new FormatException($"{_component.Name} has no '{parts[^1]}'");
        _axis = axis;
        return axis < 0 ? _member.Type : typeof(float);
    }

    public TrackSlot<T> Access<T>(SceneItem animated) where T : struct
    {
        var node = Node(animated);
        if (_axis < 0)
        {
            var (get, set) = _member!.Access<T>(node);
            return new(node, get, set);
        }
        return _member!.Type == typeof(Vector2) ? Axis<Vector2, T>(node)
            : _member.Type == typeof(Vector3) ? Axis<Vector3, T>(node)
            : _member.Type == typeof(Vector4) ? Axis<Vector4, T>(node)
            : _member.Type == typeof(Color) ? Axis<Color, T>(node)
            : throw new FormatException($"'{Field}' has no parts");
    }

    public TrackSlot<object?> AccessAny(SceneItem animated)
    {
        if (Field == Activity)
        {
            var item = Item(animated);
            return new(item, () => item.ActiveSelf, on => item.SetActive((bool)on!));
        }
        var (node, member) = (Node(animated), _member!);
        return new(node, () => member.Get(node), value => member.Set(node, value));
    }

    /// <summary>All these kinds are nothing but floats in a row.</summary>
    private TrackSlot<T> Axis<TWhole, T>(SceneNode node) where TWhole : struct where T : struct
    {
        var (get, set) = _member!.Access<TWhole>(node);
        var axis = _axis;
        return new(node, () =>
        {
            var whole = get();
            // T is float here, since Resolve gives float for an axis, so the offset counts floats
            // from the start of the struct.
            return Unsafe.Add(ref Unsafe.As<TWhole, T>(ref whole), axis);
        }, value =>
        {
            // Reads the whole again at each write, so that what tracks on the other axes wrote is
            // kept.
            var whole = get();
            Unsafe.Add(ref Unsafe.As<TWhole, T>(ref whole), axis) = value;
            set(whole);
        });
    }

    private SceneNode Node(SceneItem animated)
    {
        var item = Item(animated);
        return item.NodeOf(_component!) ?? throw new FormatException($"{item.Path} has no {_component!.Name} to animate");
    }

    private SceneItem Item(SceneItem animated)
    {
        if (At.Length == 0)
            return animated;
        return animated.Transform.Child(At) is { } found
            ? found.Owner
            : throw new FormatException($"{animated.Path} has no '{At}' to animate");
    }
}
