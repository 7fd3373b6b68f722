using System.Buffers;
using System.Reflection;
using System.Text;
using MessagePack;
using MessagePack.Formatters;

namespace Tactorix.Serialization.Tables;

/// <summary>
/// Hands out the codec of table records. One codec serves them all: generated ones, with up to 45 columns each, cost the first
/// start most of a second to compile.
/// </summary>
public sealed class ColumnsResolver : IFormatterResolver
{
    public static readonly ColumnsResolver Instance = new();

    private ColumnsResolver()
    {
    }

    public IMessagePackFormatter<T>? GetFormatter<T>() => Codec<T>.Instance;

    /// <summary>Reads a table without the serializer, which would first prepare the codecs of everything else.</summary>
    public static T Read<T>(byte[] table)
    {
        var reader = new MessagePackReader(table);
        return Codec<T>.Instance!.Deserialize(ref reader, null!); // it asks for no options
    }

    private static class Codec<T>
    {
        public static readonly IMessagePackFormatter<T>? Instance = typeof(T).IsDefined(typeof(TableAttribute))
            ? (IMessagePackFormatter<T>)Activator.CreateInstance(typeof(ColumnsFormatter<>).MakeGenericType(typeof(T)))!
            : null;
    }
}

/// <summary>Writes a table as a map from column name to column, in the order of the record's members, and reads it in any order.</summary>
[ExcludeFormatterFromSourceGeneratedResolver]
internal sealed class ColumnsFormatter<T> : IMessagePackFormatter<T?>
    where T : class, new()
{
    // Fields, because each property would cost the first start two methods to compile: there are 800 columns.
    private readonly (byte[] Key, FieldInfo Field)[] _columns =
        Array.ConvertAll(typeof(T).GetFields(), field => (Encoding.UTF8.GetBytes(field.Name), field));

    public void Serialize(ref MessagePackWriter writer, T? value, MessagePackSerializerOptions options)
    {
        if (value is null)
        {
            writer.WriteNil();
            return;
        }
        writer.WriteMapHeader(_columns.Length);
        foreach (var (key, field) in _columns)
        {
            writer.WriteString(key);
            WriteColumn(ref writer, field.GetValue(value));
        }
    }

    public T? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
            return null;
        var table = new T();
        for (var left = reader.ReadMapHeader(); left > 0; left--)
            if (FindColumn(reader.ReadStringSequence() ?? default) is { } column)
                column.SetValue(table, column.FieldType == typeof(List<int>) ? ReadNumbers(ref reader) : ReadTexts(ref reader));
            else
                reader.Skip();
        return table;
    }

    private FieldInfo? FindColumn(ReadOnlySequence<byte> name)
    {
        var bytes = name.IsSingleSegment ? name.FirstSpan : name.ToArray();
        foreach (var (key, field) in _columns)
        {
            if (bytes.SequenceEqual(key))
                return field;
        }
        return null;
    }

    private static void WriteColumn(ref MessagePackWriter writer, object? column)
    {
        switch (column)
        {
            case null:
                writer.WriteNil();
                break;
            case List<int> numbers:
                writer.WriteArrayHeader(numbers.Count);
                foreach (var number in numbers)
                    writer.Write(number);
                break;
            case List<string> texts:
                writer.WriteArrayHeader(texts.Count);
                foreach (var text in texts)
                    writer.Write(text);
                break;
        }
    }

    private static List<string>? ReadTexts(ref MessagePackReader reader)
    {
        if (reader.TryReadNil())
            return null;
        var count = reader.ReadArrayHeader();
        var texts = new List<string>(count);
        var last = default(ReadOnlySpan<byte>);
        while (count-- > 0)
        {
            if (!reader.TryReadStringSpan(out var text))
                texts.Add(reader.ReadString()!); // an absent cell stays absent
            else if (text.Length > 0 && text.SequenceEqual(last))
                texts.Add(texts[^1]); // columns repeat themselves a lot
            else
                texts.Add(Encoding.UTF8.GetString(text));
            last = text;
        }
        return texts;
    }

    private static List<int>? ReadNumbers(ref MessagePackReader reader)
    {
        if (reader.TryReadNil())
            return null;
        var count = reader.ReadArrayHeader();
        var numbers = new List<int>(count);
        while (count-- > 0)
            numbers.Add(reader.ReadInt32());
        return numbers;
    }
}
