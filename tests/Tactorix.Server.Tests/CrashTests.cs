using Tactorix.Server.Tests.Crashes;

namespace Tactorix.Server.Tests;

public sealed class CrashTests
{
    /// <summary>Nothing that was answered is lost, nothing counts twice, and the next start goes on.</summary>
    [Fact]
    public async Task A_server_that_is_killed_forgets_nothing()
    {
        var outcome = await KillRun.Run(ServerTest.ContentFolder, kills: 20, seed: 5);
        Assert.True(outcome.Coins > 20);
        Assert.Equal((0, 0), (outcome.Lost, outcome.Doubled));
    }
}
