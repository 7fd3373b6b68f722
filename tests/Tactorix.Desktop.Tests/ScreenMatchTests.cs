/*
 * Runs the watch command for one rush match in a process of its own and passes when that ends with
 * exit code 0.
 */
using System.Diagnostics;
using Tactorix.Tools.Matches;

namespace Tactorix.Desktop.Tests;

public sealed class ScreenMatchTests
{
    /// <summary>`./tactorix watch rush` plays more of them.</summary>
    [Fact]
    public async Task Hasty_clicks_bring_a_match_to_its_end()
    {
        using var game = Process.Start(
            new ProcessStartInfo("dotnet", ["exec", typeof(WatchCommand).Assembly.Location, "watch", "rush", "1"])
            {
                WorkingDirectory = BuiltContent.Repository, RedirectStandardOutput = true,
            })!;
        // Read to the end before waiting for the exit: a full pipe would block the child for ever.
        var output = await game.StandardOutput.ReadToEndAsync();
        await game.WaitForExitAsync();
        Assert.True(game.ExitCode == 0, output);
    }
}
