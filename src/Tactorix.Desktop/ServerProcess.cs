using System.Diagnostics;
using System.Globalization;
using System.Reflection;
using Tactorix.Server;
using Tactorix.Startup;

namespace Tactorix.Desktop;

/// <summary>
/// The game's own server: this program once more, with the word "server". It ends with the last game that uses it, or after that with the
/// last match to which a player may return.
/// </summary>
/// <param name="options">Further command-line options of the server.</param>
internal sealed class ServerProcess(params IReadOnlyList<string> options) : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(10);

    private readonly string _folder = options.SkipWhile(word => word != "--data").ElementAtOrDefault(1) ?? new ServerOptions().DataFolder;
    private IDisposable? _hold;
    private Process? _process;
    private Task<Uri>? _address;
    private string? _lastProblem;

    /// <summary>Starts the server unless it runs. Completes once it listens.</summary>
    public Task<Uri> Find()
    {
        if (_process == null || _process.HasExited)
            _address = Start();
        return _address!;
    }

    /// <summary>Signals the server that the game has ended, and waits until it has released its folder or says that it stays.</summary>
    public void Dispose()
    {
        _hold?.Dispose();
        if (_process == null)
            return;
        _process.StandardInput.Close();
        Task.Run(WaitForEnd).Wait(Patience);
        _process.Dispose();
    }

    /// <summary>Stops the server as a service is stopped, for tests.</summary>
    internal void Stop()
    {
        using var signal = Process.Start("kill", $"{_process!.Id}");
        _process.WaitForExit();
    }

    /// <summary>Ends the server as a crash would, for tests.</summary>
    internal void Kill()
    {
        _process?.Kill();
        _process?.WaitForExit();
    }

    /// <summary>
    /// For a server with a stepped clock. Returns when it has done all that is due, with the numbers of messages that it has sent to the
    /// last player to connect, and received.
    /// </summary>
    internal (int Sent, int Received) Settle()
    {
        if (_address is not { IsCompletedSuccessfully: true })
            return default;
        _process!.StandardInput.WriteLine();
        return _process.StandardOutput.ReadLine()?.Split(' ') is [var sent, var received]
            ? (int.Parse(sent, CultureInfo.InvariantCulture), int.Parse(received, CultureInfo.InvariantCulture))
            : default;
    }

    private async Task WaitForEnd()
    {
        await Task.WhenAny(_address!); // its first line, which a game that ends at once has not read yet
        if (await _process!.StandardOutput.ReadLineAsync() == null)
            await _process.WaitForExitAsync();
    }

    private async Task<Uri> Start()
    {
        _process?.Dispose();
        var self = Assembly.GetExecutingAssembly().Location; // not the process's program, which may be a tool or a test runner
        var start = Path.GetFileNameWithoutExtension(Environment.ProcessPath) == "dotnet"
            ? new ProcessStartInfo(Environment.ProcessPath!, [self])
            : new ProcessStartInfo(Path.ChangeExtension(self, OperatingSystem.IsWindows() ? ".exe" : null));
        start.RedirectStandardInput = true;
        start.RedirectStandardOutput = true;
        start.RedirectStandardError = true; // it may outlive the game, and would keep the terminal's
        foreach (var word in options.Prepend("server"))
            start.ArgumentList.Add(word);
        start.Environment["DOTNET_TieredPGO"] = "0"; // it has too little to do to gain from that
        _hold ??= GamesLock.Hold(_folder);
        _process = Process.Start(start)!;
        _process.ErrorDataReceived += (_, line) =>
        {
            if (line.Data != null && line.Data != _lastProblem) // each search for the server meets the same one
                Log.Print(Console.Error, _lastProblem = line.Data);
        };
        _process.BeginErrorReadLine();
        var said = await _process.StandardOutput.ReadLineAsync();
        if (said == ServerCommand.Outdated)
            throw new OutdatedGameException(_folder);
        return Uri.TryCreate(said, UriKind.Absolute, out var address) && address.Scheme is "http" or "https"
            ? address
            : throw new IOException(said ?? "It has ended without a word.");
    }
}
