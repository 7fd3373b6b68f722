using System.Text.Json;
using Microsoft.Data.Sqlite;
using Tactorix.Server.Http;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Profiles;

/// <summary>One player as the server knows him: a copy, until <see cref="Save"/>.</summary>
internal sealed class Profile
{
    private const string Columns = "id, redeem, created, country, abtest, is_qa, revision, last_visit, bits, pvp";

    private static readonly JsonSerializerOptions Options = new() { MaxDepth = 64 };

    private Profile(SqliteDataReader row)
    {
        (Id, Redeem, Created, Country) = (row.GetString(0), row.GetString(1), row.GetString(2), row.GetString(3));
        (AbTest, IsTester, Revision, LastVisit) = (row.GetString(4), row.GetBoolean(5), row.GetInt32(6), row.GetString(7));
        Bits = JsonSerializer.Deserialize<JsonObject>(row.GetString(8), Options)!;
        Pvp = JsonSerializer.Deserialize<PvpRecord>(row.GetString(9), Options)!;
    }

    public string Id { get; }

    /// <summary>The player's public code. It never changes.</summary>
    public string Redeem { get; }

    public string Created { get; }

    public string Country { get; }

    public string AbTest { get; }

    public bool IsTester { get; }

    /// <summary>The number of the last batch of changes.</summary>
    public int Revision { get; set; }

    public string LastVisit { get; set; }

    /// <summary>The save bits by name. What we don't know of them stays as it is.</summary>
    public JsonObject Bits { get; }

    public PvpRecord Pvp { get; }

    public static Profile? Find(Db db, string id) => db.One($"SELECT {Columns} FROM profile WHERE id = $1", row => new Profile(row), id);

    public static Profile Get(Db db, string id) => Find(db, id) ?? throw new RefusedException(RefusedException.InvalidSession, "There is no such player");

    /// <summary>A save bit, or null when it has never changed.</summary>
    public JsonObject? Peek(string name) => Bits[name] as JsonObject;

    /// <summary>A save bit for changing.</summary>
    public JsonObject Bit(string name, string now)
    {
        if (Bits[name] is JsonObject bit)
            return bit;
        Bits[name] = bit = SaveBits.Make(name, now);
        return bit;
    }

    public void Save(Db db) => db.Run(
        "UPDATE profile SET revision = $2, last_visit = $3, fame = $4, bits = $5, pvp = $6 WHERE id = $1",
        Id, Revision, LastVisit, Pvp.player.fame, Bits.ToJsonString(Answers.Options), JsonSerializer.Serialize(Pvp));
}
