/*
 * Keeps the operator's settings in memory and checks for changes on demand: each use of Now
 * compares the file's write time with that of the last reading. OperatorReader does the parsing,
 * against the game content of that moment. A file that is broken as a whole, or can't be opened,
 * leaves the former settings in force, while a missing one means default settings. The lock keeps
 * the settings and their time in step.
 */
using System.Text.Json;
using Tactorix.Server.Content;

namespace Tactorix.Server.Rewards;

/// <summary>Reads the operator's file again whenever it has changed.</summary>
internal sealed class OperatorFile(string folder, LiveContent content)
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
          "maintenance_end": null,
          "chat_url": "",
          "group_url": "",
          "support_url": ""
        }

        """;

    private readonly string _file = Path.Combine(folder, "operator.json");
    private readonly Lock _lock = new();
    /// <summary>
    /// Starts in the year 1, while a missing file is dated 1601, so the first call reads in either
    /// case.
    /// </summary>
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
                // Set before the reading, so that a broken file is logged once for each time it is
                // saved, not at every call.
                _read = written;
                return _data = Read();
            }
        }
    }

    /// <summary>Gives a folder without a file one to begin with: a code, and a gift for everybody.</summary>
    public void CreateIfMissing()
    {
        if (!File.Exists(_file))
            DataFolder.EvenOnAFullDisk(() => File.WriteAllText(_file, FirstContent));
    }

    /// <summary>
    /// Comparing with null gives false: without a start there is no maintenance, and without an end
    /// it goes on. The end itself no longer belongs to it.
    /// </summary>
    public bool IsMaintenance(DateTime now) => Now.maintenance_start <= now && !(Now.maintenance_end <= now);

    private OperatorData Read()
    {
        if (!File.Exists(_file))
            return new();
        try
        {
            return new OperatorReader(_file, content.Now).Read();
        }
        catch (JsonException error)
        {
            Log.Error($"{_file}, line {error.LineNumber + 1}: {error.Message.Split(" LineNumber:")[0]} Until that is mended, the settings stay as they were.");
            return _data;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{_file} can't be read, and the settings stay as they were: {error.Message}");
            return _data;
        }
    }
}
