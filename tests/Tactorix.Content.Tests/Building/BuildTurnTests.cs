/*
 * Holds the build turn of a temporary folder while a second process runs the compiler's check
 * there, and shows that the process ends only after the turn is given back.
 */
using System.Diagnostics;
using Tactorix.Content.Building;

namespace Tactorix.Content.Tests.Building;

public sealed class BuildTurnTests : IDisposable
{
    private static readonly TimeSpan LongEnough = TimeSpan.FromSeconds(3), Patience = TimeSpan.FromMinutes(2);

    private readonly TempFolder _folder = new();

    /// <summary>As two first starts of the game do.</summary>
    [Fact]
    public void A_build_waits_for_one_in_another_terminal()
    {
        Directory.CreateDirectory(_folder["content"]);
        string[] check = ["dotnet", "exec", typeof(ContentCompiler).Assembly.Location, "check"];
        if (OperatingSystem.IsLinux())
            check = ["setsid", .. check]; // as a terminal of its own
        Process other;
        using (BuildTurn.Take(_folder["build/content"]))
        {
            // The working folder makes the other process ask for the same turn. Its exit code
            // isn't looked at, only whether it ends.
            other = Process.Start(new ProcessStartInfo(check[0], check[1..])
            {
                WorkingDirectory = _folder.Path, RedirectStandardOutput = true, RedirectStandardError = true,
            })!;
            Assert.False(other.WaitForExit(LongEnough));
        }
        using (other)
            Assert.True(other.WaitForExit(Patience));
    }

    public void Dispose() => _folder.Dispose();
}
