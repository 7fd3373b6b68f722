using System.Diagnostics;
using Tactorix.Tools.Tours;

namespace Tactorix.Screens.Tests;

/// <summary>The long runs of the tools. Each needs an engine of its own, so they run as programs, side by side.</summary>
public sealed class TourTests
{
    /// <summary>What fails here needs a shorter wording, a roomier label or a stop: "./preview screens NAME" shows it.</summary>
    [Fact]
    public Task Every_screen_can_be_read_the_days_can_be_lived_and_a_monkey_breaks_nothing() => Succeed(
        "preview screens --pictures no --language en --size 1280x960",
        "preview screens --pictures no --language ru",
        "preview screens --pictures no --language de",
        "player --days 3 --from 2036-12-30 --mishaps yes",
        "monkey --actions 500 --days 0");

    private static async Task Succeed(params string[] commands) => Assert.True(
        string.Concat(await Task.WhenAll(commands.Select(Run))) is var faults && faults.Length == 0, faults);

    /// <summary>Returns the output of a command that has failed, or an empty text.</summary>
    private static async Task<string> Run(string command)
    {
        using var program = Process.Start(new ProcessStartInfo("dotnet", ["exec", typeof(Tour).Assembly.Location, .. command.Split(' ')])
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        })!;
        var said = await Task.WhenAll(program.StandardOutput.ReadToEndAsync(), program.StandardError.ReadToEndAsync());
        await program.WaitForExitAsync();
        return program.ExitCode == 0 ? "" : $"\n{command}:\n{string.Concat(said)}";
    }
}
