using Tactorix.Server.Tests.Crashes;

namespace Tactorix.Server.Tests;

public sealed class CrashTests
{
    /// <summary>No confirmed change is lost, none counts twice, and the next start continues.</summary>
    [Fact]
    public async Task Neither_a_killed_server_nor_a_killed_game_loses_a_change()
    {
        var outcome = await KillRun.Run(BuiltContent.Folder, kills: 20, seed: 5);
        Assert.True(outcome.Confirmed > 20);
        Assert.Equal(0, outcome.Lost);
        Assert.Equal(0, outcome.Doubled);
        Assert.Equal(0, outcome.Refusals);
    }
}
