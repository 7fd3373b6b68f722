using System.Globalization;
using System.Xml.Linq;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Effects;

/// <summary>
/// One kind of particle of an effect, as in its recipe. "5~8" is anything between the two; several values in a row are
/// spread over a particle's life. Lengths are units, angles degrees (0 to the right, 90 up), times seconds.
/// </summary>
internal sealed class EffectLayer
{
    private static readonly HashSet<string> Known =
    [
        "sprite", "light", "order", "world", "loop", // what it shows and where
        "count", "at", "rate", "during", "most", // when particles come
        "from", "place", "towards", "within", // where they begin and which way they go
        "life", "speed", "size", "angle", "tint", // what each is born with
        "grow", "fade", "spin", "slow", "fall", "drift", "pull", "orbit", "aims", "trail", // what becomes of it
        "ribbon", // no particles, but a band behind the effect as it moves: seconds and width
    ];

    private readonly string _name;
    private readonly Dictionary<string, string> _values;

    private EffectLayer(string name, Dictionary<string, string> values)
    {
        _name = name;
        _values = values;
        Length = Loops ? During : Math.Max(During, Largest("at")) + Largest("life", "1");
    }

    public IEnumerable<string> Sprites => Parts("sprite");
    public bool Loops => Get("loop") == "true";

    /// <summary>Seconds from the effect's beginning until nothing of the layer is left; those of one round if it loops.</summary>
    public float Length { get; }

    /// <summary>How long new particles come.</summary>
    private float During => Largest("during", _values.ContainsKey("rate") || Loops ? "1" : "0");

    /// <summary>Null, with a report, when the recipe can't be understood.</summary>
    public static EffectLayer? Read(string path, string name, YamlNode node, Report report)
    {
        var place = YamlFile.PlaceOf(path, node);
        try
        {
            var values = ((YamlMappingNode)node).Children.ToDictionary(
                c => ((YamlScalarNode)c.Key).Value!, c => ((YamlScalarNode)c.Value).Value!);
            foreach (var unknown in values.Keys.Where(key => !Known.Contains(key)).ToList())
                report.Error(place, $"{name}: effects know no \"{unknown}\"{Words.DidYouMean(unknown, Known)}");
            return new(name, values);
        }
        catch (Exception e) when (e is InvalidCastException or FormatException)
        {
            report.Error(place, $"{name}: {(e is FormatException ? e.Message : "a layer is a list of names with one value each")}");
            return null;
        }
    }

    public XElement ToBlueprint() => Parts("ribbon") is [var time, var breadth] ? ToRibbon(time, breadth) : new(
        "item",
        new XAttribute("name", _name),
        Node(
            "ParticleSystem",
            Module("main", ("Duration", Number(Math.Max(During, Largest("at") + 0.01f))),
                ("Loop", Get("loop")), ("InWorld", Get("world")), ("MaxParticles", Get("most") ?? "60"),
                ("StartLifetime", Get("life")), ("StartSpeed", Get("speed")), ("StartSize", Get("size")), ("StartRotation", Get("angle")),
                ("StartColor", Parts("tint").Length == 1 ? Get("tint") : null), ("Gravity", Get("fall"))),
            Emission(),
            Shape(),
            Module("colorOverLifetime", ("Color", Tint())),
            Module("sizeOverLifetime", ("Size", Spread("grow"))),
            Module("rotationOverLifetime", ("Z", Spread("spin"))),
            Module("limitVelocityOverLifetime", ("Drag", Spread("slow"))),
            Module("velocityOverLifetime", ("X", Parts("drift").ElementAtOrDefault(0)), ("Y", Parts("drift").ElementAtOrDefault(1)),
                ("Radial", Get("pull") == null ? null : Spread("pull")), ("Orbital", Spread("orbit"))),
            Module(
                "trails", ("Lifetime", Parts("trail").ElementAtOrDefault(0)),
                ("WidthOverTrail", Parts("trail").ElementAtOrDefault(1) is { } width ? $"0:{width} 1:0" : null))),
        Node(
            "ParticleRenderer",
            Attribute("Mode", Get("sprite") == null ? "None" : Get("aims") == null ? null : "Stretched"),
            Attribute("VelocityScale", Get("aims")),
            Attribute("Additive", Get("light")),
            Attribute("SortingOrder", Get("order")),
            Attribute("Sprites", string.Join(' ', Sprites.Select(s => "sprite:fx/" + s))),
            Attribute("TrailSprite", Get("trail") == null ? null : "sprite:fx/streak")));

    private XElement ToRibbon(string time, string width) => new(
        "item",
        new XAttribute("name", _name),
        Node(
            "TrailRenderer",
            new XAttribute("time", time),
            new XAttribute("startWidth", width),
            Attribute("startColor", Parts("tint").FirstOrDefault()),
            Attribute("endColor", (Parts("tint").LastOrDefault() ?? "#FFFFFF") + "00"),
            Attribute("Additive", Get("light")),
            Attribute("SortingOrder", Get("order")),
            new XAttribute("Sprite", "sprite:fx/streak")));

    private XElement Emission()
    {
        var emission = new XElement("emission", Attribute("Rate", Get("rate")));
        if (Get("count") is { } count || Get("rate") == null && (count = "1") != null)
            emission.Add(
                new XElement("Bursts", new XElement("e", new XAttribute("Time", Get("at") ?? "0"), new XAttribute("Count", count))));
        return emission;
    }

    /// <summary>"from: circle 20", "ring 40" or "box 100 30"; without it all begin at the effect's place.</summary>
    private XElement? Shape()
    {
        var from = Parts("from");
        return Module(
            "shape",
            ("Shape", from is ["box", ..] ? "Box" : null),
            ("Scale", from is ["box", var width, var height] ? $"{width} {height} 1" : null),
            ("Radius", from is ["circle" or "ring", var radius] ? radius : null),
            ("Thickness", from is ["ring", ..] ? "0" : null),
            ("Position", Get("place")),
            ("Direction", Get("towards")),
            ("Arc", Get("within") ?? (Get("towards") == null ? null : "0")));
    }

    /// <summary>Colours and opacity over a particle's life, in one gradient.</summary>
    private string? Tint()
    {
        var (tints, fades) = (Parts("tint"), Parts("fade"));
        if (tints.Length < 2 && fades.Length == 0)
            return null;
        var steps = Math.Max(tints.Length, fades.Length);
        if (tints.Length > 1 && fades.Length > 0 && tints.Length != fades.Length)
            throw new FormatException("\"tint\" and \"fade\" need equally many values");
        return string.Join(' ', Enumerable.Range(0, steps).Select(i =>
        {
            var alpha = fades.Length == 0 ? 1 : float.Parse(fades[i], CultureInfo.InvariantCulture);
            return $"{Number((float)i / (steps - 1))}:{(tints.Length < 2 ? "#FFFFFF" : tints[i])}{(int)(alpha * 255 + 0.5f):X2}";
        }));
    }

    /// <summary>Several values as the keys of a curve.</summary>
    private string? Spread(string name)
    {
        var parts = Parts(name);
        return parts.Length < 2 || parts[0].Contains(':')
            ? Get(name)
            : string.Join(' ', parts.Select((value, i) => $"{Number((float)i / (parts.Length - 1))}:{value}"));
    }

    private string? Get(string name) => _values.GetValueOrDefault(name);

    private string[] Parts(string name) => (Get(name) ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);

    private float Largest(string name, string or = "0") =>
        (Get(name) ?? or).Split('~').Max(n => float.TryParse(n, CultureInfo.InvariantCulture, out var number)
            ? number
            : throw new FormatException($"{name}: \"{n}\" is no number"));

    private static string Number(float f) => f.ToString("0.####", CultureInfo.InvariantCulture);

    private static XElement Node(string type, params object?[] content) => new("node", new XAttribute("type", type), content);

    private static XAttribute? Attribute(string name, string? value) => string.IsNullOrEmpty(value) ? null : new(name, value);

    /// <summary>Null when none of the values is given: naming a module would switch it on.</summary>
    private static XElement? Module(string name, params (string Name, string? Value)[] values) =>
        values.All(v => string.IsNullOrEmpty(v.Value)) ? null : new(name, values.Select(v => Attribute(v.Name, v.Value)));
}
