using System.Numerics;
using System.Xml;
using System.Xml.Linq;
using Tactorix.Content.Art;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Figures;

/// <summary>A part of a drawn figure and the bone that carries it. Places are those of the drawing, y downwards.</summary>
internal sealed record FigurePart(string Name, FigurePart? Parent, Vector2 Pivot)
{
    /// <summary>Null for bones that only carry others.</summary>
    public DrawnSprite? Sprite { get; init; }

    /// <summary>The middle of its visible pixels, used as its centre of mass.</summary>
    public Vector2 Middle { get; init; }

    /// <summary>Where it points to: the tip of a weapon, the hand of an arm.</summary>
    public Vector2 Tip { get; set; }
}

/// <summary>A figure as it was drawn: parts that hang on each other, in the order of drawing.</summary>
internal sealed class Figure
{
    public const string Root = "root", WeaponPoint = "weapon_point", Eyes = "eyes", OpenEyes = "eyes_open", ClosedEyes = "eyes_closed";

    private readonly Dictionary<string, FigurePart> _byName = [];
    private readonly Dictionary<string, XElement> _groups;
    private readonly Dictionary<string, DrawnSprite> _sprites;

    /// <exception cref="FormatException">A part has no parent, or the point from which the figure shoots is missing.</exception>
    public Figure(string path, string svg, IEnumerable<DrawnSprite> sprites)
    {
        var root = XDocument.Parse(svg, LoadOptions.SetLineInfo).Root!;
        var box = Numbers(root.Attribute("viewBox")!.Value);
        Kind = (string?)root.Attribute("data-kind") ?? throw new FormatException("the figure has no data-kind");
        Place = new(path, ((IXmlLineInfo)root).LineNumber);
        Size = new(box[2], box[3]);
        _sprites = sprites.ToDictionary(s => s.Name);
        _groups = root.Elements(root.Name.Namespace + "g")
            .Where(g => g.Attribute("id") != null)
            .ToDictionary(g => g.Attribute("id")!.Value);
        Add(new(Root, null, Ground) { Middle = Ground, Tip = Ground });
        foreach (var name in _groups.Keys)
            Find(name);
        var armed = _groups.Values.Where(g => g.Attribute("data-point") != null).ToList();
        if (armed.Count != 1)
            throw new FormatException($"one part needs a data-point, which the figure shoots from; {armed.Count} have one");
        var owner = _byName[armed[0].Attribute("id")!.Value];
        owner.Tip = Vector(armed[0].Attribute("data-point")!.Value);
        Add(new(WeaponPoint, owner, owner.Tip) { Middle = owner.Tip, Tip = owner.Tip });
        foreach (var hand in Parts.Where(p => p is { Name: not WeaponPoint, Parent.Name: "arm_near" or "arm_far" }))
            hand.Parent!.Tip = hand.Pivot;
    }

    public string Kind { get; }
    public Place Place { get; }
    public Vector2 Size { get; }

    /// <summary>The point on the ground: the middle of the figure's feet.</summary>
    public Vector2 Ground => new(Size.X / 2, Size.Y * 0.90625f);

    /// <summary>Parents come before their children.</summary>
    public List<FigurePart> Parts { get; } = [];

    /// <summary>The names of the drawn parts from the back to the front; both pairs of eyes count as one.</summary>
    public IEnumerable<string> DrawOrder => _groups.Keys.Where(name => name != ClosedEyes && _sprites.ContainsKey(name)).Select(BoneOf);

    public bool HasClosedEyes => _sprites.ContainsKey(ClosedEyes);

    /// <summary>Whether a part is seen only where an animation shows it.</summary>
    public bool IsHidden(string part) => (string?)_groups.GetValueOrDefault(part)?.Attribute("display") == "none";

    public FigurePart? FindPart(string name) => _byName.GetValueOrDefault(name);

    private static string BoneOf(string group) => group is OpenEyes or ClosedEyes ? Eyes : group;

    private FigurePart Find(string group)
    {
        var name = BoneOf(group);
        if (_byName.TryGetValue(name, out var known))
            return known;
        var from = _groups.GetValueOrDefault(name == Eyes ? OpenEyes : group)
            ?? throw new FormatException($"a part hangs on \"{group}\", which isn't there");
        var parent = Find((string?)from.Attribute("data-parent") ?? Root);
        var sprite = _sprites.GetValueOrDefault(name == Eyes ? OpenEyes : group);
        var middle = sprite == null ? parent.Pivot : MiddleOf(sprite);
        var pivot = from.Attribute("data-pivot") is { } joint ? Vector(joint.Value) : middle;
        return Add(new(name, parent, pivot) { Sprite = sprite, Middle = middle, Tip = middle });
    }

    private FigurePart Add(FigurePart part)
    {
        Parts.Add(part);
        return _byName[part.Name] = part;
    }

    private static Vector2 MiddleOf(DrawnSprite s) =>
        new Vector2(s.Margins.Left + s.Width / 2f, s.Margins.Top + s.Height / 2f) / s.PixelsPerUnit;

    private static float[] Numbers(string text) => [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries)
        .Select(n => float.Parse(n, System.Globalization.CultureInfo.InvariantCulture))];

    private static Vector2 Vector(string text) =>
        Numbers(text) is [var x, var y] ? new(x, y) : throw new FormatException($"\"{text}\" should be two numbers");
}
