/*
 * Runs the built programs as separate dotnet processes from the repository folder and judges them
 * by their exit code. Both tests go through one helper, which gives the program a temporary data
 * home and shows its error output when it fails.
 */
using System.Diagnostics;
using Enginekit.Tests;
using Tactorix.Tools.Matches;

namespace Tactorix.Desktop.Tests;

/// <summary>The commands of the README that open a window, started as a person starts them.</summary>
public sealed class WindowCommandTests
{
    [ScreenFact]
    public Task The_gallery_draws_a_scene() => Succeeds(typeof(WatchCommand), "preview", "gallery", "LivingFigures");

    [ScreenFact]
    public Task The_game_starts_with_its_own_server() => Succeeds(typeof(Play), "--frames", "30", "--size", "640x360");

    private static async Task Succeeds(Type inProgram, params string[] words)
    {
        var data = Directory.CreateTempSubdirectory("tactorix");
        using var program = Process.Start(new ProcessStartInfo("dotnet", ["exec", inProgram.Assembly.Location, .. words])
        {
            WorkingDirectory = BuiltContent.Repository,
            Environment =
            {
                ["XDG_DATA_HOME"] = data.FullName,
                ["DOTNET_SYSTEM_GLOBALIZATION_INVARIANT"] = "1", // as in many containers; the scripts take it back
            },
            RedirectStandardError = true,
        })!;
        // Reads the errors to their end before waiting for the exit; a program that fills the pipe
        // would otherwise block, and the wait with it.
        var errors = await program.StandardError.ReadToEndAsync();
        await program.WaitForExitAsync();
        // Deleted before the assertion, so a failing program leaves no folder behind either.
        data.Delete(recursive: true);
        Assert.True(program.ExitCode == 0, errors);
    }
}
