/*
 * Resolves references by id, or by matching the tail of an item's path from its own name upwards.
 * TreeReader registers items while it builds the tree, and a lookup sees only what is registered
 * by then, so the tree has to stand first. Items inside used copies are not registered for paths;
 * they are reached by walking down from registered ones.
 */
namespace Enginekit;

/// <summary>Finds the items that a file's references mean: <c>@name</c>, <c>@path/to/it</c> or <c>#id</c>.</summary>
internal sealed class ItemNames
{
    private readonly Dictionary<string, SceneItem> _ids = [];
    private readonly List<SceneItem> _written = [];

    public void Add(SceneItem item) => _written.Add(item);

    public bool AddId(string id, SceneItem item) => _ids.TryAdd(id, item);

    /// <summary>The item, or its component of the wanted class.</summary>
    public object Find(string reference, Type wanted)
    {
        // Needs at least one character: '#' selects the id table, and any other first character is
        // dropped and the rest taken as a path.
        var item = reference[0] == '#'
            ? _ids.GetValueOrDefault(reference[1..]).Live() ?? throw new FormatException($"no item with id '{reference[1..]}'")
            : ByPath(reference[1..]);
        if (wanted.IsInstanceOfType(item))
            return item;
        return item.NodeOf(wanted) ?? throw new FormatException($"'{reference}' has no {wanted.Name}");
    }

    /// <summary>Items written in the file itself take precedence over those of the blueprints that it uses.</summary>
    private SceneItem ByPath(string path)
    {
        var parts = path.Split('/');
        var found = _written.FindAll(item => EndsWith(item, parts));
        if (found.Count == 0)
        {
            foreach (var item in _written)
                SearchUsed(item, parts, found);
        }
        return found.Count switch
        {
            1 => found[0],
            0 => throw new FormatException($"no item '{path}'"),
            _ => throw new FormatException($"'{path}' may be {string.Join(" or ", found.Select(i => i.Path))}: write more of its path"),
        };
    }

    private void SearchUsed(SceneItem item, string[] parts, List<SceneItem> found)
    {
        for (var i = 0; i < item.Transform.ChildCount; i++)
        {
            var child = item.Transform[i].Owner;
            // A written child has its own turn in ByPath's loop; descending here too would find
            // its copied items twice and make a unique path look ambiguous.
            if (_written.Contains(child))
                continue;
            if (EndsWith(child, parts))
                found.Add(child);
            SearchUsed(child, parts, found);
        }
    }

    private static bool EndsWith(SceneItem item, string[] parts)
    {
        // Compares from the last part upwards: for 'Door/Icon' the item must be named Icon and its
        // parent Door, whatever lies above.
        for (var i = parts.Length - 1; i >= 0; i--)
        {
            if (item.Name != parts[i])
                return false;
            if (i == 0)
                return true;
            if (item.Transform.Parent is not { } up)
                return false;
            item = up.Owner;
        }
        return false;
    }
}
