using System.Buffers;
using MessagePack;
using Tactorix.Match.Transport.Records;
using Tactorix.Serialization;

namespace Tactorix.Match.Transport;

/// <summary>
/// The frames between client and match server. A client's is one record; a server's begins with a byte that says what follows.
/// </summary>
public static class MatchFrames
{
    private const int DeepestRequest = 8;

    // The server sends a request's data to all players of the match, so it must be small.
    private const int LongestText = 100, LongestData = 4096;

    public static byte[] FromClient<T>(SocketsClientData<T> request) => MessagePackSerializer.Serialize(request, RecordSerializer.Options);

    /// <summary>
    /// Reads a client's frame as a server does: what the request holds depends on its kind, and goes back as it came. Throws for one that
    /// no client makes.
    /// </summary>
    public static (string Uid, SocketsClientServerEvents Operation, ReadOnlyMemory<byte> Data) ReadClient(ReadOnlyMemory<byte> frame)
    {
        var (uid, operation, data) = ("", default(SocketsClientServerEvents), ReadOnlyMemory<byte>.Empty);
        var reader = new MessagePackReader(frame);
        CheckShape(reader);
        for (var left = reader.ReadMapHeader(); left > 0; left--)
        {
            switch (reader.ReadString())
            {
                case "uid":
                    uid = reader.ReadString() ?? "";
                    break;
                case "op_id":
                    operation = (SocketsClientServerEvents)reader.ReadInt32();
                    break;
                case "data" when !reader.TryReadNil():
                    data = reader.ReadRaw().ToArray();
                    break;
                default:
                    reader.Skip();
                    break;
            }
        }
        return uid.Length <= LongestText && data.Length <= LongestData
            ? (uid, operation, data)
            : throw new MessagePackSerializationException("The request is too long");
    }

    /// <summary>
    /// Rejects nil values in a request, which its record would take over, and nesting so deep that reading it would overflow the stack.
    /// </summary>
    private static void CheckShape(MessagePackReader reader)
    {
        Span<int> left = stackalloc int[DeepestRequest]; // values to come, by depth
        left[0] = 1;
        var depth = 0;
        while (depth >= 0)
        {
            if (left[depth]-- == 0)
            {
                depth--;
                continue;
            }
            var type = reader.NextMessagePackType;
            if (type is not (MessagePackType.Array or MessagePackType.Map))
            {
                if (type == MessagePackType.Nil && depth > 1)
                    throw new MessagePackSerializationException("The request has gaps");
                var start = reader.Consumed;
                reader.Skip();
                if (depth > 1 && reader.Consumed - start > LongestText + 2) // with its header
                    throw new MessagePackSerializationException("A text of the request is too long");
                continue;
            }
            if (++depth == DeepestRequest)
                throw new MessagePackSerializationException("The request is too deep");
            left[depth] = type == MessagePackType.Array ? reader.ReadArrayHeader() : 2 * reader.ReadMapHeader();
        }
    }

    public static byte[] FromServer(SocketsClientServerEvents code, SocketsServerMessage record)
    {
        var frame = new ArrayBufferWriter<byte>();
        frame.Write([(byte)code]);
        MessagePackSerializer.Serialize(record.GetType(), frame, record, RecordSerializer.Options);
        return frame.WrittenSpan.ToArray();
    }

    /// <summary>What a server's frame is about; the record follows.</summary>
    public static (SocketsClientServerEvents Code, ReadOnlyMemory<byte> Record) ReadServer(ReadOnlyMemory<byte> frame) =>
        ((SocketsClientServerEvents)frame.Span[0], frame[1..]);

    /// <summary>Reads a record; throws for one that is broken.</summary>
    public static T Read<T>(ReadOnlyMemory<byte> record) => MessagePackSerializer.Deserialize<T>(record, RecordSerializer.Options);
}
