using Tactorix.Tools.Players;

namespace Tactorix.Desktop.Tests;

public class PlayerTests
{
    /// <summary>The game's own classes and the server, each a process of its own, with nothing between them.</summary>
    [Fact]
    public void A_player_finds_everything_again()
    {
        var folder = Directory.CreateTempSubdirectory("tactorix-player").FullName;
        var report = new StringWriter();
        Assert.True(PlayerCommand.Play(folder, BuiltContent.Folder, speed: 120, report), report.ToString());
        Directory.Delete(folder, true);
    }
}
