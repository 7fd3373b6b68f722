using MessagePack;
using MessagePack.Formatters;

namespace Tactorix.Serialization;

/// <summary>The body of a request that has nothing to say.</summary>
public sealed class EmptyRequest;

/// <summary>The body of a table download.</summary>
public sealed class GetConfigDataRequest;

/// <summary>Writes an empty map, and takes any value at all for an empty record.</summary>
public abstract class EmptyRecordFormatter<T> : IMessagePackFormatter<T?>
    where T : class, new()
{
    public void Serialize(ref MessagePackWriter writer, T? value, MessagePackSerializerOptions options)
    {
        if (value is null)
            writer.WriteNil();
        else
            writer.WriteMapHeader(0);
    }

    public T? Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
    {
        if (reader.TryReadNil())
            return null;
        reader.Skip();
        return new T();
    }
}

public sealed class EmptyRequestFormatter : EmptyRecordFormatter<EmptyRequest>;

public sealed class GetConfigDataRequestFormatter : EmptyRecordFormatter<GetConfigDataRequest>;
