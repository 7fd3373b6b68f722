using System.Diagnostics;
using Benchmarks.Engine;

namespace Benchmarks;

/// <summary>
/// Players who have lived for a while. A long life takes many minutes, so that build/players keeps each: delete it after
/// great changes to the game.
/// </summary>
public static class Lives
{
    /// <summary>The player's folder, which must stay as it is: play with a copy.</summary>
    /// <exception cref="InvalidOperationException">Something went wrong in that life.</exception>
    public static async Task<string> Of(int days)
    {
        var home = Path.GetFullPath(Path.Combine("build", "players", $"{days}"));
        if (Directory.Exists(home))
            return home;
        var draft = $"{home}-{Environment.ProcessId}";
        Console.WriteLine($"A scripted player plays {days} days first, which are kept in {home}.");
        using var life = Process.Start(LongRun("player", "--days", $"{days}", "--data", draft))!;
        var said = await life.StandardOutput.ReadToEndAsync();
        await life.WaitForExitAsync();
        if (life.ExitCode != 0)
            throw new InvalidOperationException($"The life of {days} days has failed:\n{said}");
        Directory.Move(draft, home);
        return home;
    }

    /// <summary>
    /// How to start <c>./tactorix</c> for a run of many minutes: with more memory than a player's game may use, it has fewer collections.
    /// </summary>
    public static ProcessStartInfo LongRun(params IEnumerable<string> words)
    {
        var start = new ProcessStartInfo("dotnet", ["exec", EngineSuite.BuiltProgram("Tactorix.Tools"), .. words])
        {
            RedirectStandardOutput = true,
        };
        start.Environment["DOTNET_GCgen0size"] = "0x4000000";
        start.Environment["DOTNET_GCConserveMemory"] = "0";
        return start;
    }

    public static void Copy(string from, string to)
    {
        foreach (var file in Directory.EnumerateFiles(from, "*", SearchOption.AllDirectories))
        {
            var copy = Path.Combine(to, Path.GetRelativePath(from, file));
            Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
            File.Copy(file, copy);
        }
    }
}
