using System.Diagnostics;
using System.Text.Json.Nodes;
using Earner;

namespace Tactorix.Server.Tests.Crashes;

/// <summary>A player whose game is a process of its own, which can be killed, and everything that it has reported in all runs.</summary>
public sealed class GameProcess(string dataFolder) : IDisposable
{
    private const string Life = "life";

    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(2);

    private readonly List<string> _lines = [];
    private readonly SemaphoreSlim _told = new(0);
    private Process? _process;
    private int _lives;

    /// <summary>The rest of those lines that begin so. Ask when it has ended.</summary>
    public IEnumerable<string> Told(string beginning) =>
        _lines.Where(line => line.StartsWith(beginning, StringComparison.Ordinal)).Select(line => line[beginning.Length..]);

    /// <summary>Starts the game unless it runs, and lets it earn some more.</summary>
    public void Play(Uri server)
    {
        while (_told.Wait(0))
        {
            // Only the steps from now on count.
        }
        (_process ??= Start()).StandardInput.WriteLine(server);
    }

    public async Task WaitForSteps(int count)
    {
        for (var i = 0; i < count; i++)
            if (!await _told.WaitAsync(Patience))
                throw new TimeoutException($"The game does not go on after: {string.Join(", ", _lines.TakeLast(10))}");
    }

    /// <summary>Ends the game normally, and returns the server's count of each item that it has earned.</summary>
    public async Task<Dictionary<string, int>> End()
    {
        _process!.StandardInput.Close();
        await _process.WaitForExitAsync().WaitAsync(Patience);
        return JsonNode.Parse(Told(EarningGame.Holds).Single())!["itemCollection"]!.AsObject()
            .Where(item => item.Key.StartsWith(Life, StringComparison.Ordinal)) // not what every new player has
            .ToDictionary(item => item.Key, item => (int)item.Value!);
    }

    /// <summary>Ends the process at once, without a shutdown.</summary>
    public void Kill()
    {
        _process?.Kill();
        _process?.WaitForExit(); // and for its last lines
        _process?.Dispose();
        _process = null;
    }

    public void Dispose() => Kill();

    private Process Start()
    {
        var process = Process.Start(
            new ProcessStartInfo("dotnet", ["exec", typeof(EarningGame).Assembly.Location, dataFolder, Life + ++_lives])
            {
                RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true,
            })!;
        process.OutputDataReceived += (_, line) =>
        {
            if (line.Data == null)
                return;
            _lines.Add(line.Data);
            _told.Release();
        };
        process.BeginOutputReadLine();
        process.BeginErrorReadLine();
        return process;
    }
}
