using System.Xml.Linq;

namespace Enginekit;

/// <summary>Curves and gradients, which are written key by key.</summary>
internal static class CurveForms
{
    /// <summary><c>&lt;key t="0" v="1" in="0" out="2"/&gt;</c>; a slope left out is flat.</summary>
    public static Curve ReadCurve(XElement e) =>
        new([.. e.Elements().Select(k => new CurveKey(Number(k, "t"), Number(k, "v"), Number(k, "in", 0), Number(k, "out", 0)))]);

    /// <summary><c>&lt;color t="0" v="#FF0000"/&gt;</c> and <c>&lt;alpha t="1" v="0"/&gt;</c>; <c>stepped="true"</c> keeps each colour up to the next.</summary>
    public static Gradient ReadGradient(XElement e) => new(
        e.Elements("color").Select(k => new ColorKey(Number(k, "t"), (Color)ValueForms.Read(Text(k, "v"), typeof(Color))!)),
        e.Elements("alpha").Select(k => new AlphaKey(Number(k, "t"), Number(k, "v"))))
    {
        Stepped = (bool?)e.Attribute("stepped") ?? false,
    };

    private static float Number(XElement e, string name, float? or = null) =>
        e.Attribute(name) == null && or != null ? or.Value : ValueForms.Numbers(Text(e, name), 1)[0];

    private static string Text(XElement e, string name) =>
        e.Attribute(name)?.Value ?? throw new FormatException($"<{e.Name}> needs '{name}'");
}
