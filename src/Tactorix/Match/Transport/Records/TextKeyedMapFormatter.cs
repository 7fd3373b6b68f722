/*
 * Converts maps with int keys to and from MessagePack maps with text keys: {3: "a"} travels as one
 * pair, "3" and "a". The abstract base does all the work and leaves the values to the resolver's
 * formatter for TValue; the sealed subclasses only fix that type, so that an attribute can name
 * them.
 */
using System.Globalization;
using MessagePack;
using MessagePack.Formatters;
using Tactorix.Player;

namespace Tactorix.Match.Transport.Records;

/// <summary>Writes the numbers that are a map's keys as texts, as the protocol requires.</summary>
public abstract class TextKeyedMapFormatter<TValue> : IMessagePackFormatter<Dictionary<int, TValue>?>
{
    public void Serialize(ref MessagePackWriter writer, Dictionary<int, TValue>? value, MessagePackSerializerOptions options)
    {
        // Null is written as nil and read back as null, so it stays distinct from an empty map.
        if (value == null)
        {
            writer.WriteNil();
            return;
        }
        var values = options.Resolver.GetFormatterWithVerify<TValue>();
        writer.WriteMapHeader(value.Count);
        foreach (var (key, item) in value)
        {
            writer.Write(key.ToString(CultureInfo.InvariantCulture));
            values.Serialize(ref writer, item, options);
        }
    }

    public Dictionary<int, TValue>? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
            return null;
        var values = options.Resolver.GetFormatterWithVerify<TValue>();
        var map = new Dictionary<int, TValue>();
        // Counts this level of nesting against the reader's limit, which stops input nested too
        // deeply; the decrement after the loop must match it.
        options.Security.DepthStep(ref reader);
        for (var left = reader.ReadMapHeader(); left > 0; left--)
        {
            // A nil key becomes "", which int.Parse rejects with an exception, as it does other
            // text that is no number.
            var key = int.Parse(reader.ReadString() ?? "", CultureInfo.InvariantCulture);
            // Assigning instead of adding lets the last of two equal keys win.
            map[key] = values.Deserialize(ref reader, options);
        }
        reader.Depth--;
        return map;
    }
}

// The generated codecs can only name formatters of one type, and none of these is for all maps of its kind.

[ExcludeFormatterFromSourceGeneratedResolver]
public sealed class TextKeyedTextsFormatter : TextKeyedMapFormatter<string>;

[ExcludeFormatterFromSourceGeneratedResolver]
public sealed class TextKeyedTimeSpansFormatter : TextKeyedMapFormatter<TimeSpan>;

[ExcludeFormatterFromSourceGeneratedResolver]
public sealed class TextKeyedMatchCountsFormatter : TextKeyedMapFormatter<ModeMatchesInfo>;
