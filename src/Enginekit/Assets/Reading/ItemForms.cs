using System.Xml.Linq;

namespace Enginekit;

/// <summary>What an item's own attributes do; a folder with transforms of its own adds theirs or replaces these.</summary>
internal static class ItemForms
{
    private static readonly List<(XName Name, Action<SceneItem, string> Apply)> Forms =
    [
        ("name", static (item, text) => item.Name = text),
        ("tag", static (item, text) => item.Tag = text),
        ("layer", SetLayer),
        ("active", static (item, text) => item.SetActive((bool)ValueForms.Read(text, typeof(bool))!)),
        ("pos", static (item, text) => item.Transform.LocalPosition = Vector(text)),
        ("rot", static (item, text) => item.Transform.LocalEuler = ValueForms.Numbers(text) is [var z] ? new(0, 0, z) : Vector(text)),
        ("scale", static (item, text) => item.Transform.LocalScale = ValueForms.Numbers(text) is [var all] ? new(all) : Scale(text)),
    ];

    /// <summary>In the order in which they are applied, independent of the file. Positions are last.</summary>
    public static List<(XName Name, Action<SceneItem, string> Apply)> All => Forms;

    public static bool Has(XName name)
    {
        foreach (var form in Forms)
        {
            if (form.Name == name)
                return true;
        }
        return false;
    }

    public static void Set(string name, Action<SceneItem, string> apply)
    {
        var known = Forms.FindIndex(f => f.Name == name);
        if (known >= 0)
            Forms[known] = (name, apply);
        else
            Forms.Insert(Forms.FindIndex(f => f.Name == "pos"), (name, apply));
    }

    private static System.Numerics.Vector3 Vector(string text) =>
        (System.Numerics.Vector3)ValueForms.Read(text, typeof(System.Numerics.Vector3))!;

    /// <summary>Two numbers leave the depth as it is.</summary>
    private static System.Numerics.Vector3 Scale(string text) => ValueForms.Numbers(text) is [var x, var y] ? new(x, y, 1) : Vector(text);

    private static void SetLayer(SceneItem item, string text)
    {
        var layer = Layers.Number(text);
        if (layer < 0)
            throw new FormatException($"no layer '{text}'");
        item.HasOwnLayer = false; // a used blueprint may have had another one
        item.InheritLayer(layer);
        item.HasOwnLayer = true;
    }
}
