/*
 * Copies a tree in two passes. CopyItems first makes all items and nodes without their data and
 * notes each source with its copy; CopyTree then fills the nodes through the CopyPlan of their
 * class, which calls back into Copy for every field that isn't plain. As all nodes exist before
 * the first field is read, references within the tree may point up, down or sideways. The map
 * stays filled afterwards, so Copy can still give the counterpart of a source node.
 */
using System.Collections;

namespace Enginekit;

/// <summary>
/// Copies one tree of items with all its data. What the data refer to inside the tree becomes the copy's; the rest is shared.
/// </summary>
internal sealed class Copier
{
    /// <summary>
    /// Compared by reference, since two equal records are two objects and need two copies, while
    /// one object referred to twice must stay one.
    /// </summary>
    private readonly Dictionary<object, object> _copies = new(ReferenceEqualityComparer.Instance);
    private readonly List<(SceneNode Source, SceneNode Copy)> _pairs = [];

    /// <summary>The copy lives in no scene yet unless the parent does, and has not run.</summary>
    public SceneItem CopyTree(SceneItem source, SceneItem? parent)
    {
        source.MustLive();
        var nodes = CountNodes(source);
        _copies.EnsureCapacity(nodes * 2); // with the items, and some data
        _pairs.EnsureCapacity(nodes);
        var copy = CopyItems(source, parent);
        foreach (var (from, to) in _pairs)
        {
            // The copy takes over the list of named members, so a clone of the clone copies the
            // same ones.
            to.Named = from.Named;
            CopyPlan.Of(from.GetType()).Run(from, to, this);
            if (to is Transform place)
                place.CopyPlace((Transform)from);
            foreach (var member in from.Named)
                member.Copy(from, to, this);
        }
        // Comes after the loop, when all nodes have their data.
        copy.Transform.FinishCopy();
        return copy;
    }

    /// <summary>The value as the copy should hold it.</summary>
    public object? Copy(object? value)
    {
        if (value == null)
            return null;
        // Must come before the test for scene objects below, which would share those of the tree.
        // A reference to a child inside gives the child's copy; one to an item outside gives that
        // item itself.
        if (_copies.TryGetValue(value, out var known))
            return known;
        return value is SceneObject || CopyPlan.Of(value.GetType()).Shared ? value : CopyData(value);
    }

    private static int CountNodes(SceneItem item)
    {
        var count = item.Nodes.Count;
        for (var i = 0; i < item.Transform.ChildCount; i++)
            count += CountNodes(item.Transform[i].Owner);
        return count;
    }

    private SceneItem CopyItems(SceneItem source, SceneItem? parent)
    {
        var copy = new SceneItem(source.Name, parent, parent.Live()?.Scene, source.ActiveSelf, source.Transform.GetType())
        {
            Layer = source.Layer,
            Tag = source.Tag,
            HasOwnLayer = source.HasOwnLayer,
        };
        _copies[source] = copy;
        foreach (var node in source.Nodes)
        {
            // A new item already has its transform, made from the type given above, so only the
            // other nodes are added.
            var own = node is Transform ? copy.Transform : copy.AddQuietly(node.GetType());
            _copies[node] = own;
            _pairs.Add((node, own));
        }
        for (var i = 0; i < source.Transform.ChildCount; i++)
            CopyItems(source.Transform[i].Owner, copy);
        return copy;
    }

    private object CopyData(object value)
    {
        var type = value.GetType();
        if (value is Array array)
            return CopyArray(array);
        var plan = CopyPlan.Of(type);
        // Maps come before lists, because a map is also a collection of pairs. Here and below, the
        // copy is noted before its contents are copied, so that data which refer back to it find
        // it instead of recursing without end.
        if (value is IDictionary map)
        {
            var copy = (IDictionary)plan.MakeLike(value);
            _copies[value] = copy;
            foreach (DictionaryEntry entry in map)
                copy.Add(Copy(entry.Key)!, Copy(entry.Value));
            plan.Run(value, copy, this);
            return copy;
        }
        if (plan.Add is { } add)
        {
            var copy = plan.MakeLike(value);
            _copies[value] = copy;
            foreach (var item in (IEnumerable)value)
                add.Invoke(copy, Copy(item));
            // Adds what a class derived from a system collection declares itself; the plan omits
            // the system class's own fields, whose contents came through Add.
            plan.Run(value, copy, this);
            return copy;
        }
        var record = CopyPlan.Duplicate(value);
        // Reading a struct from a field boxes it anew, so an entry for the box wouldn't be found
        // again.
        if (!type.IsValueType)
            _copies[value] = record;
        plan.Run(value, record, this);
        return record;
    }

    private Array CopyArray(Array source)
    {
        var copy = (Array)source.Clone();
        _copies[source] = copy;
        // The flat clone is enough for an int[]. Arrays of several dimensions also end here and
        // keep the source's elements.
        if (CopyPlan.Of(source.GetType().GetElementType()!).Shared || source.Rank != 1)
            return copy;
        for (var i = 0; i < copy.Length; i++)
            copy.SetValue(Copy(source.GetValue(i)), i);
        return copy;
    }
}
