/*
 * Keeps each match as a row of the meta table, its key made of a prefix and the match id, so that
 * Read and Clear can pick out these rows by pattern.
 */
using MessagePack;
using Tactorix.Match.Transport.Local;
using Tactorix.Serialization;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Matches;

/// <summary>Running matches that the last server has left for the next one.</summary>
internal sealed class StoredMatches(Store store)
{
    private const string Key = "match:";

    /// <summary>By match id.</summary>
    public List<(string Id, byte[] Data)> Read() => store.Read(db => db.All(
        "SELECT key, value FROM meta WHERE key GLOB $1", row => (row.GetString(0)[Key.Length..], (byte[])row[1]), Key + "*"));

    /// <summary>
    /// Replaces a match stored under the same id; rows of other matches stay until Clear.
    /// </summary>
    public Task Write(IReadOnlyList<StoredMatch> matches) => store.Write(db =>
    {
        foreach (var match in matches)
            db.Run(
                "INSERT OR REPLACE INTO meta VALUES ($1, $2)",
                Key + match.match.match_id, MessagePackSerializer.Serialize(match, RecordSerializer.Options));
    });

    public Task Clear() => store.Write(db => db.Run("DELETE FROM meta WHERE key GLOB $1", Key + "*"));
}
