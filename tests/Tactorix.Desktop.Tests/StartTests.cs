using Enginekit.Platform.Headless;
using Tactorix.Foundation.Async;
using Tactorix.Foundation.Services;
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Desktop.Tests;

/// <summary>The game and its server, both real, each in a process of its own.</summary>
public sealed class StartTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tactorix").FullName;
    private readonly ServerProcess _server;
    private HeadlessHost _host = null!;
    private int _started;

    public StartTests() => _server = new("--data", Path.Combine(_folder, "server"), "--content", BuiltContent.Folder);

    private static ProfileHandler Profile => ProfileHandler.Instance;

    public void Dispose()
    {
        EndGame();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    [Fact]
    public void What_the_player_did_survives_the_end_of_server_and_game()
    {
        StartGame();
        Until(() => _started == 1);
        Assert.Equal("", NameOfPlayer());
        _server.Kill();
        Rename("Teacup");
        Until(NetworkErrorWindow.IsInstantiatedAndShown);
        PressStartAgain();
        Until(() => _started == 2);
        Assert.Contains("Teacup", NameOfPlayer());

        _server.Kill();
        Rename("Saucer");
        Until(NetworkErrorWindow.IsInstantiatedAndShown);
        EndGame(); // as in a crash: nothing is told
        StartGame();
        Until(() => _started == 3);
        Assert.Contains("Saucer", NameOfPlayer());
        Assert.All([MvlClient.instance.SessionId, LoginHelper.GetLocalId(), LoginHelper.GetDeviceId(), "Saucer"], AssertNotLogged);
    }

    private void StartGame()
    {
        Engine.Start(_host = new(), Play.Settings([]) with { ContentFolder = BuiltContent.Folder, DataFolder = Path.Combine(_folder, "client") });
        Play.Begin(_server.Find, () => _started++);
    }

    private static void EndGame()
    {
        Engine.Shutdown();
        Locator.Reset();
    }

    private void PressStartAgain()
    {
        var button = SceneItem.Find("NetworkErrorWindow")!.Transform.Child("Frame/Restart")!;
        var at = Initializer.GetUIRoot(LayerName.Error).Camera!.WorldToScreen(button.Position);
        _host.Press(new(at.X, at.Y));
        Engine.Step(1 / 60f);
        _host.Release();
    }

    private void AssertNotLogged(string secret)
    {
        var log = File.ReadAllText(Path.Combine(_folder, "client", "log.txt"));
        Assert.Contains("profile/update", log);
        Assert.NotEmpty(secret);
        Assert.DoesNotContain(secret, log);
    }

    private static void Rename(string name)
    {
        var action = Profile.InitAction(UpdateActionType.ChangeName);
        Profile.AddData(action, "name", name);
        Profile.FinishAction(action);
    }

    private static string NameOfPlayer() => Profile.GetSaveBit("NameBit");

    private static void Until(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            Engine.Step(1 / 60f);
            return condition();
        },
        TimeSpan.FromSeconds(60)));
}
