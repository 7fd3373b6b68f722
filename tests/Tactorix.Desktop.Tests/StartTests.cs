using Enginekit.Platform.Headless;
using Tactorix.Foundation.Async;
using Tactorix.Foundation.Services;
using Tactorix.Net;
using Tactorix.Startup;

namespace Tactorix.Desktop.Tests;

/// <summary>The game and its server, both real, each in a process of its own.</summary>
public sealed class StartTests : IDisposable, INetworkErrorWindow
{
    private readonly string _folder = Directory.CreateTempSubdirectory("tactorix").FullName;
    private readonly ServerProcess _server;
    private readonly List<MvlError> _shown = [];
    private int _started;

    public StartTests()
    {
        _server = new("--data", Path.Combine(_folder, "server"), "--content", BuiltContent.Folder);
        StartEngine();
    }

    bool INetworkErrorWindow.IsShown => false;

    private static ProfileHandler Profile => ProfileHandler.Instance;

    public void Dispose()
    {
        Engine.Shutdown();
        Locator.Reset();
        _server.Dispose();
        Directory.Delete(_folder, recursive: true);
    }

    void INetworkErrorWindow.ShowError(MvlError error) => _shown.Add(error);

    [Fact]
    public void What_the_player_did_survives_the_end_of_server_and_game()
    {
        StartGame();
        Assert.Equal("", NameOfPlayer());
        _server.Kill();
        Rename("Teacup");
        Until(() => _shown.Count > 0);
        Locator.GetService<IGameStart>()!.RestartGame(reload: true);
        Until(() => _started == 2);
        Assert.Contains("Teacup", NameOfPlayer());

        _server.Kill();
        Rename("Saucer");
        Until(() => _shown.Count == 2);
        Engine.Shutdown(); // nothing is told that the game ends
        Locator.Reset();
        _shown.Clear();
        StartEngine();
        StartGame();
        Assert.Contains("Saucer", NameOfPlayer());
        Assert.All([MvlClient.instance.SessionId, LoginHelper.GetLocalId(), LoginHelper.GetDeviceId(), "Saucer"], AssertNotLogged);
    }

    private void AssertNotLogged(string secret)
    {
        var log = File.ReadAllText(Path.Combine(_folder, "client", "log.txt"));
        Assert.Contains("profile/update", log);
        Assert.NotEmpty(secret);
        Assert.DoesNotContain(secret, log);
    }

    private void StartEngine()
    {
        Engine.Start(new HeadlessHost(), new() { ContentFolder = BuiltContent.Folder, DataFolder = Path.Combine(_folder, "client") });
        new SceneItem("Main").Add<Initializer>();
        Locator.Register<INetworkErrorWindow>(this);
    }

    private void StartGame()
    {
        var before = _started;
        new GameStart(_server.Find, () => _started++).Begin();
        Until(() => _started > before || _shown.Count > 0);
        Assert.Empty(_shown);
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
        TimeSpan.FromSeconds(30)));
}
