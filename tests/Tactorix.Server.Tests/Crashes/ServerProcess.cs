using System.Diagnostics;

namespace Tactorix.Server.Tests.Crashes;

/// <summary>The server as a process of its own, which can be killed.</summary>
public sealed class ServerProcess : IDisposable
{
    private readonly Process _process;

    private ServerProcess(Process process, Uri address) => (_process, Address) = (process, address);

    public Uri Address { get; }

    /// <summary>Returns when it listens. Throws what it says when it can't start, once it has ended.</summary>
    public static Task<ServerProcess> Start(string dataFolder, string contentFolder, params string[] more) =>
        StartBuild(typeof(GameServer).Assembly.Location, dataFolder, contentFolder, more);

    /// <param name="program">The server's program, as <see cref="Rebuild"/> makes it.</param>
    public static Task<ServerProcess> StartBuild(string program, string dataFolder, string contentFolder, params string[] more) =>
        Start("dotnet", ["exec", program, "--data", dataFolder, "--content", contentFolder, .. more]);

    /// <summary>Starts it in a terminal, which is closed when this is killed or disposed.</summary>
    public static Task<ServerProcess> StartInTerminal(string dataFolder, string contentFolder, params string[] more)
    {
        string[] command =
        [
            "env", "--default-signal=HUP", // whoever runs the tests may ignore it, as nohup does
            "dotnet", "exec", typeof(GameServer).Assembly.Location, "--data", dataFolder, "--content", contentFolder, .. more,
        ];
        return Start("script", ["--quiet", "--command", $"exec '{string.Join("' '", command)}'", "/dev/null"]);
    }

    /// <summary>Starts it and stops it as a service is stopped, as soon as the condition holds. Returns when it has ended.</summary>
    public static async Task StartAndStop(Func<bool> when, string dataFolder, string contentFolder)
    {
        using var process = Run("dotnet", ["exec", typeof(GameServer).Assembly.Location, "--data", dataFolder, "--content", contentFolder]);
        while (!when() && !process.HasExited)
            await Task.Yield();
        using var signal = Process.Start("kill", $"{process.Id}");
        await process.WaitForExitAsync();
    }

    private static Process Run(string program, IEnumerable<string> words)
    {
        var process = Process.Start(new ProcessStartInfo(program, words)
        {
            RedirectStandardInput = true,
            RedirectStandardOutput = true,
            RedirectStandardError = true,
            // Without control characters, and without complaints about a locale that the machine lacks.
            Environment = { ["TERM"] = "dumb", ["LC_ALL"] = "C" },
        })!;
        process.ErrorDataReceived += (_, _) => { };
        process.BeginErrorReadLine();
        return process;
    }

    private static async Task<ServerProcess> Start(string program, IEnumerable<string> words)
    {
        var process = Run(program, words);
        var line = await process.StandardOutput.ReadLineAsync();
        if (Uri.TryCreate(line, UriKind.Absolute, out var address) && !address.IsFile)
            return new(process, address);
        await process.WaitForExitAsync(); // after its last line, the runtime still writes into the data folder
        process.Dispose();
        throw new IOException($"The server does not start: {line}");
    }

    /// <summary>Makes the same program as if it had just been built, in a new folder. Returns its path.</summary>
    public static string Rebuild(string folder)
    {
        var program = typeof(GameServer).Assembly.Location;
        Directory.CreateDirectory(folder);
        foreach (var file in Directory.GetFileSystemEntries(Path.GetDirectoryName(program)!).Where(file => file != program))
            File.CreateSymbolicLink(Path.Combine(folder, Path.GetFileName(file)), file);
        var rebuilt = Path.Combine(folder, Path.GetFileName(program));
        File.WriteAllBytes(rebuilt, File.ReadAllBytes(program)); // a copy would keep the time
        return rebuilt;
    }

    /// <summary>The processor time so far, on all cores.</summary>
    public TimeSpan Work => _process.TotalProcessorTime;

    /// <summary>Lets the server see that the game which has started it is gone.</summary>
    public void LoseGame() => _process.StandardInput.Close();

    /// <summary>Returns when it has ended by itself.</summary>
    public Task WaitForEnd(TimeSpan patience) => _process.WaitForExitAsync().WaitAsync(patience);

    /// <summary>Ends the process at once, without a shutdown.</summary>
    public void Kill()
    {
        _process.Kill();
        _process.WaitForExit();
    }

    /// <summary>Lets it shut down, as when its last game has ended.</summary>
    public void Stop()
    {
        _process.StandardInput.Close();
        _process.WaitForExit();
    }

    public void Dispose()
    {
        Kill();
        _process.Dispose();
    }
}
