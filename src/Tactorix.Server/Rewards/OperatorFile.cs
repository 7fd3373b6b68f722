using System.Text.Json;

namespace Tactorix.Server.Rewards;

/// <summary>The operator's settings, read from "operator.json" in the data folder. The names are the file's.</summary>
internal sealed class OperatorData
{
    public List<ExchangeCode> codes { get; set; } = [];
    public List<Gift> gifts { get; set; } = [];

    /// <summary>The ids of profiles that may use the developers' tools, from their next login on.</summary>
    public List<string> test_accounts { get; set; } = [];

    public DateTime? maintenance_start { get; set; }
    public DateTime? maintenance_end { get; set; }

    /// <param name="uses">By how many players.</param>
    /// <param name="league">The lowest that the player must have reached.</param>
    internal sealed record ExchangeCode(string code, List<OperatorReward> rewards, DateTime from = default, DateTime? to = null, int uses = int.MaxValue, int league = 0);

    /// <summary>A gift that is put into each recipient's inbox once.</summary>
    /// <param name="id">Unique among all gifts, past ones included.</param>
    /// <param name="to">A profile's id, or "all".</param>
    /// <param name="title">The key of a text.</param>
    /// <param name="autoclaim">The player gets it without claiming it.</param>
    internal sealed record Gift(
        string id, OperatorReward reward, string to = Gift.All, string title = "", string sender = "", bool autoclaim = false, DateTime from = default, DateTime? until = null)
    {
        public const string All = "all";

        public bool IsFor(string profileId, DateTime now) =>
            id is { Length: > 0 } && reward is { type: not null, id: not null, count: > 0 } && (to == All || to == profileId) && from <= now && !(until < now);
    }

    internal sealed record OperatorReward(string type, string id, int count);
}

/// <summary>Reads the operator's file again whenever it has changed.</summary>
internal sealed class OperatorFile(string folder)
{
    private const string FirstContent = """
        {
          "codes": [
            { "code": "PICNIC", "rewards": [{ "type": "resource", "id": "gems", "count": 50 }] }
          ],
          "gifts": [
            { "id": "welcome", "to": "all", "title": "#server_reward_title_welcome", "reward": { "type": "resource", "id": "gold", "count": 500 } }
          ],
          "test_accounts": [],
          "maintenance_start": null,
          "maintenance_end": null
        }

        """;

    private readonly string _file = Path.Combine(folder, "operator.json");
    private readonly Lock _lock = new();
    private DateTime _read;
    private OperatorData _data = new();

    public OperatorData Now
    {
        get
        {
            lock (_lock)
            {
                var written = File.GetLastWriteTimeUtc(_file); // a missing file has a date, too
                if (written == _read)
                    return _data;
                _read = written;
                return _data = Read();
            }
        }
    }

    /// <summary>Gives a folder without a file one to begin with: a code, and a gift for everybody.</summary>
    public void CreateIfMissing()
    {
        if (!File.Exists(_file))
            File.WriteAllText(_file, FirstContent);
    }

    public bool IsMaintenance(DateTime now) => Now.maintenance_start <= now && !(Now.maintenance_end <= now);

    private OperatorData Read()
    {
        if (!File.Exists(_file))
            return new();
        try
        {
            return JsonSerializer.Deserialize<OperatorData>(File.ReadAllBytes(_file)) ?? new();
        }
        catch (JsonException error)
        {
            Log.Error($"{_file} cannot be read, and is left as it was: {error.Message}");
            return _data;
        }
    }
}
