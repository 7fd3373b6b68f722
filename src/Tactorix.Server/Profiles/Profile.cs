using System.Text.Json;
using Microsoft.Data.Sqlite;
using Tactorix.Foundation.Util;
using Tactorix.Player.SaveBits;
using Tactorix.Server.Http;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Profiles;

/// <summary>One player's data on the server: a copy, until <see cref="Save"/>.</summary>
internal sealed class Profile
{
    private const string Columns = "id, redeem, created, country, abtest, is_qa, revision, last_visit, bits, pvp, fame";

    private static readonly JsonSerializerOptions Options = new() { MaxDepth = 64 };

    private readonly List<(string Column, string Text)> _unreadable = [];

    private Profile(SqliteDataReader row)
    {
        Id = row.GetString(0);
        Redeem = row.GetString(1);
        Created = row.GetString(2);
        Country = row.GetString(3);
        AbTest = row.GetString(4);
        IsTester = row.GetBoolean(5);
        Revision = row.GetInt32(6);
        LastVisit = row.GetString(7);
        Bits = TryRead<JsonObject>("bits", row.GetString(8)) ?? BrokenBits.Salvage(row.GetString(8));
        Pvp = TryRead<PvpRecord>("pvp", row.GetString(9)) ?? new() { player = { fame = row.GetInt32(10) } };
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

    /// <summary>The save bits by name. Values unknown to the server are kept.</summary>
    public JsonObject Bits { get; }

    public PvpRecord Pvp { get; }

    /// <summary>Something of it could not be read, and is left out. <see cref="Save"/> sets it aside.</summary>
    public bool IsDamaged => _unreadable.Count > 0;

    /// <summary>A player's public data; empty if it can't be read.</summary>
    public static NameBit ReadName(string? json)
    {
        try
        {
            return JsonSerializer.Deserialize<NameBit>(json ?? "{}", MyUtil.JsonDeserializeSettings) ?? new();
        }
        catch (JsonException)
        {
            return new();
        }
    }

    public static Profile? Find(Db db, string id) => db.One($"SELECT {Columns} FROM profile WHERE id = $1", row => new Profile(row), id);

    public static Profile Get(Db db, string id) => Find(db, id)
        ?? throw new RefusedException(RefusedException.InvalidSession, "There is no such player");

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

    /// <summary>Returns the size of the profile's bits, in characters.</summary>
    public int Save(Db db)
    {
        foreach (var (column, text) in _unreadable)
        {
            var key = $"broken:{Id}:{Revision}:{column}";
            db.Run("INSERT OR REPLACE INTO meta VALUES ($1, $2)", key, text);
            Log.Error($"Some of the {column} of {Id} cannot be read and is left out. All of it is kept in server.db, table meta, as {key}; the backups may have it whole.");
        }
        _unreadable.Clear();
        var bits = Bits.ToJsonString(Answers.Options);
        db.Run(
            "UPDATE profile SET revision = $2, last_visit = $3, fame = $4, bits = $5, pvp = $6 WHERE id = $1",
            Id, Revision, LastVisit, Pvp.player.fame, bits, JsonSerializer.Serialize(Pvp));
        return bits.Length;
    }

    private T? TryRead<T>(string column, string text)
        where T : class
    {
        try
        {
            return JsonSerializer.Deserialize<T>(text, Options) ?? throw new JsonException();
        }
        catch (JsonException)
        {
            _unreadable.Add((column, text));
            return null;
        }
    }
}
