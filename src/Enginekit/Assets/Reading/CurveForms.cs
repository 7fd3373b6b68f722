using System.Xml.Linq;

namespace Enginekit;

/// <summary>Curves and gradients, which are written key by key.</summary>
internal static class CurveForms
{
    /// <summary><c>&lt;key t="0" v="1" in="0" out="2"/&gt;</c>; a slope left out is flat.</summary>
    public static Curve ReadCurve(XElement e) =>
        new([.. e.Elements().Select(k => new CurveKey(Number(k, "t"), Number(k, "v"), Number(k, "in", 0), Number(k, "out", 0)))]);

    /// <summary>
    /// <c>&lt;color t="0" v="#FF0000"/&gt;</c> and <c>&lt;alpha t="1" v="0"/&gt;</c>; <c>stepped="true"</c> keeps
    /// each colour up to the next.
    /// </summary>
    public static Gradient ReadGradient(XElement e) => new(
        e.Elements("color").Select(k => new ColorKey(Number(k, "t"), (Color)ValueForms.Read(Text(k, "v"), typeof(Color))!)),
        e.Elements("alpha").Select(k => new AlphaKey(Number(k, "t"), Number(k, "v"))))
    {
        Stepped = (bool?)e.Attribute("stepped") ?? false,
    };

    /// <summary>A curve that runs smoothly through all keys and never beyond them.</summary>
    public static Curve Smooth(IReadOnlyList<(float Time, float Value)> keys)
    {
        var smooth = new CurveKey[keys.Count];
        for (var i = 0; i < smooth.Length; i++)
        {
            var (before, after) = (Slope(i - 1), Slope(i));
            var slope = i == 0 ? after : i == smooth.Length - 1 ? before : before * after <= 0 ? 0 : 2 * before * after / (before + after);
            smooth[i] = new(keys[i].Time, keys[i].Value, slope, slope);
        }
        return new(smooth);

        float Slope(int from) => from < 0 || from + 1 >= keys.Count || keys[from + 1].Time <= keys[from].Time
            ? 0
            : (keys[from + 1].Value - keys[from].Value) / (keys[from + 1].Time - keys[from].Time);
    }

    private static float Number(XElement e, string name, float? or = null) =>
        e.Attribute(name) == null && or != null ? or.Value : ValueForms.Numbers(Text(e, name), 1)[0];

    private static string Text(XElement e, string name) =>
        e.Attribute(name)?.Value ?? throw new FormatException($"<{e.Name}> needs '{name}'");
}
