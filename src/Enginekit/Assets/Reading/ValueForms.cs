using System.Globalization;
using System.Numerics;
using System.Xml.Linq;

namespace Enginekit;

/// <summary>
/// The text formats of values in blueprints. Each folder of the engine adds the formats of its own types;
/// a reader refuses a value with a <see cref="FormatException"/>, whose text is shown with file and line.
/// </summary>
internal static class ValueForms
{
    private static readonly Dictionary<Type, Func<string, object?>> Texts = [];
    private static readonly Dictionary<string, Func<string, Type, object>> Prefixes = [];
    private static readonly Dictionary<Type, Func<XElement, BlueprintReader, object>> Elements = [];

    static ValueForms()
    {
        Add(t => t.Length == 0 ? default : t[0]);
        Add(t => TimeSpan.FromSeconds(Numbers(t, 1)[0]));
        Add(t => Numbers(t, 2) is var n ? new Vector2(n[0], n[1]) : default);
        Add(t => Vector3(t));
        Add(t => Numbers(t, 4) is var n ? new Vector4(n[0], n[1], n[2], n[3]) : default);
        Add(t => Angles.ToRotation(Vector3(t)));
        Add(t => Numbers(t, 4) is var n ? new Rect(n[0], n[1], n[2], n[3]) : default);
        Add(t => Numbers(t, 6) is var n ? new Bounds(new(n[0], n[1], n[2]), new(n[3], n[4], n[5])) : default);
        Add(Colour);
        Add(t => (Color32)Colour(t));
        Add(t => TypeNames.Find(t, typeof(object)));
        Add(LateBlueprint.Read);
        AddPrefix("res", (path, type) => ResourceSet.LoadNamed(path, type) ?? throw new FormatException($"no {type.Name} at '{path}'"));
        AddElement((e, _) => CurveForms.ReadCurve(e));
        AddElement((e, _) => CurveForms.ReadGradient(e));
    }

    /// <summary>Adds a type whose values are written in an attribute: <c>size="3 4"</c>.</summary>
    public static void Add<T>(Func<string, T> read) => Texts[typeof(T)] = text => read(text);

    /// <summary>A kind of reference: <c>sprite:atlas/name</c>. The reader receives the text after the colon, and the wanted type.</summary>
    public static void AddPrefix(string prefix, Func<string, Type, object> read) => Prefixes[prefix] = read;

    /// <summary>A kind with child elements of its own, also as the root of a file: <c>&lt;asset type="…"&gt;</c>.</summary>
    public static void AddElement<T>(Func<XElement, BlueprintReader, T> read)
        where T : notnull => Elements[typeof(T)] = (e, r) => read(e, r);

    public static bool TryElement(Type type, out Func<XElement, BlueprintReader, object> read) => Elements.TryGetValue(type, out read!);

    /// <summary>Reads one value that is no list and no reference into the blueprint.</summary>
    public static object? Read(string text, Type type)
    {
        var colon = text.IndexOf(':');
        if (colon > 0 && !type.IsValueType && type != typeof(string) && Prefixes.TryGetValue(text[..colon], out var byPrefix))
            return byPrefix(text[(colon + 1)..], type);
        if (type == typeof(string) || type == typeof(object))
            return text;
        if (Texts.TryGetValue(type, out var read))
            return read(text);
        if (type.IsEnum)
            return Enum.TryParse(type, text, out var value) ? value : throw new FormatException($"no {type.Name} '{text}'");
        if (!type.IsPrimitive && type != typeof(decimal))
            throw new FormatException($"'{text}' is no {type.Name}");
        try
        {
            return Convert.ChangeType(text, type, CultureInfo.InvariantCulture);
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            throw new FormatException($"'{text}' is no {type.Name}");
        }
    }

    /// <summary>Whether a value consists of several numbers, so that lists need a ";" between the items.</summary>
    public static bool HasBlanks(Type type) =>
        type == typeof(Vector2) || type == typeof(Vector3) || type == typeof(Vector4)
        || type == typeof(Quaternion) || type == typeof(Rect) || type == typeof(Bounds);

    /// <summary>Numbers between blanks or commas, exactly <paramref name="count"/> of them.</summary>
    public static float[] Numbers(string text, int count)
    {
        var numbers = Numbers(text);
        return numbers.Length == count ? numbers : throw new FormatException($"'{text}' should be {count} number{(count == 1 ? "" : "s")}");
    }

    public static float[] Numbers(string text)
    {
        var parts = text.Split([' ', ',', '\n', '\t'], StringSplitOptions.RemoveEmptyEntries);
        var numbers = new float[parts.Length];
        for (var i = 0; i < parts.Length; i++)
        {
            if (!float.TryParse(parts[i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw new FormatException($"'{parts[i]}' is no number");
        }
        return numbers;
    }

    /// <summary>Two or three numbers; z is optional.</summary>
    private static Vector3 Vector3(string text) => Numbers(text) switch
    {
        [var x, var y] => new(x, y, 0),
        [var x, var y, var z] => new(x, y, z),
        _ => throw new FormatException($"'{text}' should be 2 or 3 numbers"),
    };

    private static Color Colour(string text)
    {
        if (text.StartsWith('#'))
            return Color.TryParse(text, out var color) ? color : throw new FormatException($"'{text}' is no colour");
        if (text.Length > 0 && char.IsLetter(text[0]))
            return Palette.Read(text);
        return Numbers(text) switch
        {
            [var r, var g, var b] => new(r, g, b),
            [var r, var g, var b, var a] => new(r, g, b, a),
            _ => throw new FormatException($"'{text}' is no colour"),
        };
    }
}
