/*
 * Converts small float-based values to and from JSON objects through a string of letters, where a
 * letter's position is the index of its float in a span. Read fills the span by member name and
 * hands it to make; Write lets take fill it, then writes the members in letter order. The
 * delegates in the list at the end must therefore use the same order as their letters.
 */
using System.Numerics;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace Tactorix.Foundation.Json;

/// <summary>Values made of a few floats as objects with one letter for each, like {"x":1,"y":2}. What is left out is 0.</summary>
public sealed class FloatsJsonConverter<T>(string letters, Action<T, Span<float>> take, Func<ReadOnlySpan<float>, T> make)
    : JsonConverter<T>
{
    public override T Read(ref Utf8JsonReader reader, Type typeToConvert, JsonSerializerOptions options)
    {
        Span<float> parts = stackalloc float[letters.Length];
        if (reader.TokenType != JsonTokenType.StartObject)
            throw new JsonException($"A {typeof(T).Name} is an object, not {reader.TokenType}");
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var name = reader.GetString()!;
            reader.Read();
            // Only one-letter names can match, in either case: with "xyz", "Y" gives 1, while "w"
            // or "xy" gives -1 and its value is skipped, nested or not. The letters themselves
            // must be lower case.
            var index = name.Length == 1 ? letters.IndexOf(char.ToLowerInvariant(name[0])) : -1;
            if (index >= 0)
                parts[index] = reader.GetSingle();
            else
                reader.Skip();
        }
        return make(parts);
    }

    public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options)
    {
        Span<float> parts = stackalloc float[letters.Length];
        take(value, parts);
        writer.WriteStartObject();
        for (var i = 0; i < parts.Length; i++)
            writer.WriteNumber(letters.AsSpan(i, 1), parts[i]);
        writer.WriteEndObject();
    }
}

internal static class FloatsJsonConverters
{
    public static readonly JsonConverter[] All =
    [
        new FloatsJsonConverter<Vector2>("xy", (v, parts) => v.CopyTo(parts), parts => new(parts)),
        new FloatsJsonConverter<Vector3>("xyz", (v, parts) => v.CopyTo(parts), parts => new(parts)),
        new FloatsJsonConverter<Color>(
            "rgba",
            (c, parts) => (parts[0], parts[1], parts[2], parts[3]) = (c.R, c.G, c.B, c.A),
            parts => new(parts[0], parts[1], parts[2], parts[3])),
    ];
}
