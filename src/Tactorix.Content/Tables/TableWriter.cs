/*
 * Packs each table by columns, hashes and compresses it, and writes it as a file of its own. The
 * list written last holds a hash and a revision for each file, and the next run reads that list
 * back to decide whether a revision stays or rises. So the list must be read before it is
 * overwritten.
 */
using System.Buffers;
using System.Globalization;
using System.IO.Compression;
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.Json.Nodes;
using MessagePack;
using Tactorix.Content.Building;

namespace Tactorix.Content.Tables;

/// <summary>Writes the tables as the server hands them out, and the list of their hashes.</summary>
internal static class TableWriter
{
    private const string ListPath = "tables.json";

    private static readonly DateTimeOffset _firstRevision = new(2025, 1, 1, 0, 0, 0, TimeSpan.Zero);

    /// <summary>Returns the files by the names under which the game requests them.</summary>
    public static Dictionary<string, byte[]> Write(IEnumerable<Table> tables, JobRun run)
    {
        var files = new Dictionary<string, byte[]>();
        var last = run.ReadLast(ListPath) is { } text ? JsonNode.Parse(text) : null;
        // The whole minutes since the first revision, at least 1: exactly one day after it this is
        // 1440.
        var now = Math.Max(1, (int)(run.Time.GetUtcNow() - _firstRevision).TotalMinutes);
        var list = new JsonObject();
        foreach (var table in tables.OrderBy(table => table.Name, StringComparer.Ordinal))
        {
            // The game asks for monsters in numbered parts.
            var name = table.Name == "Monsters" ? "Monsters_1" : table.Name;
            var columns = ToMessagePack(table);
            // The hash is taken before compression, so it depends on the content of the table and
            // not on how it is zipped.
            var hash = Convert.ToHexStringLower(MD5.HashData(columns));
            files.Add(name, Zip(columns));
            run.Write($"tables/{name}.bin", files[name]);
            // A revision only rises: clients that have the table compare it with theirs.
            var (lastHash, lastRevision) = (last?[name]?["hash"]?.GetValue<string>(), last?[name]?["revision"]?.GetValue<int>() ?? 0);
            // An unchanged table keeps its revision. A changed one takes the current minute, or
            // one more than the last if that is higher: with 1440 in the list and the clock still
            // at 1440 it gets 1441. A table that the last list lacks has no hash to match and
            // starts at the current minute.
            list[name] = new JsonObject
            {
                ["hash"] = hash,
                ["revision"] = hash == lastHash ? lastRevision : Math.Max(now, lastRevision + 1),
            };
        }
        run.Write(ListPath, JsonSerializer.SerializeToUtf8Bytes(list));
        return files;
    }

    private static byte[] ToMessagePack(Table table)
    {
        var buffer = new ArrayBufferWriter<byte>();
        var writer = new MessagePackWriter(buffer);
        // The result is a map from column name to an array with one value for each row. The
        // headers state the counts in advance, so exactly that many columns and values must
        // follow.
        writer.WriteMapHeader(table.Layout.Columns.Count);
        foreach (var column in table.Layout.Columns)
        {
            writer.Write(column.Name);
            writer.WriteArrayHeader(table.Rows.Count);
            foreach (var text in table.Rows.Select(row => row.Cells[column.Index].Text))
            {
                // A text that doesn't parse as an int, an empty one included, is written as a
                // string even in a number column, so an array can hold both kinds.
                if (column.IsStoredAsNumber && int.TryParse(text, CultureInfo.InvariantCulture, out var number))
                    writer.Write(number);
                else
                    writer.Write(text);
            }
        }
        // The writer holds back bytes until it is flushed; without this the buffer could lack the
        // end.
        writer.Flush();
        return buffer.WrittenSpan.ToArray();
    }

    private static byte[] Zip(byte[] bytes)
    {
        var zipped = new MemoryStream();
        // Disposing the GZipStream writes the last block and the trailer, so this has to end
        // before the bytes are taken. ToArray still works on the MemoryStream that is closed with
        // it.
        using (var zip = new GZipStream(zipped, CompressionLevel.Optimal))
            zip.Write(bytes);
        return zipped.ToArray();
    }
}
