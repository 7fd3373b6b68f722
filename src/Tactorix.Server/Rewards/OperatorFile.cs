using System.Text.Json;

namespace Tactorix.Server.Rewards;

/// <summary>What whoever runs the server has written into "operator.json" in its data folder. The names are the file's.</summary>
internal sealed class OperatorData
{
    public List<ExchangeCode> codes { get; set; } = [];
    public DateTime? maintenance_start { get; set; }
    public DateTime? maintenance_end { get; set; }

    /// <param name="uses">By how many players.</param>
    /// <param name="league">The lowest that the player must have reached.</param>
    internal sealed record ExchangeCode(string code, List<OperatorReward> rewards, DateTime from = default, DateTime? to = null, int uses = int.MaxValue, int league = 0);

    internal sealed record OperatorReward(string type, string id, int count);
}

/// <summary>Reads the operator's file again whenever it has changed.</summary>
internal sealed class OperatorFile(string folder)
{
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
