using Enginekit.Platform.Headless;
using Tactorix.Foundation.Async;
using Tactorix.Foundation.Services;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Startup;

namespace Tactorix.Desktop.Tests;

/// <summary>Base of the tests with the game and its server, both real, each in a process of its own.</summary>
public abstract class ServedGameTest : IDisposable, INetworkErrorWindow
{
    private readonly ServerProcess _server;
    private int _started;

    protected ServedGameTest()
    {
        _server = new("--data", Path.Combine(Folder, "server"), "--content", BuiltContent.Folder);
        StartEngine();
    }

    bool INetworkErrorWindow.IsShown => false;

    protected static ProfileHandler Profile => ProfileHandler.Instance;

    protected string Folder { get; } = Directory.CreateTempSubdirectory("tactorix").FullName;

    protected List<MvlError> Shown { get; } = [];

    public void Dispose()
    {
        EndEngine();
        _server.Dispose();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    void INetworkErrorWindow.ShowError(MvlError error) => Shown.Add(error);

    protected void StartEngine()
    {
        Engine.Start(new HeadlessHost(), new() { ContentFolder = BuiltContent.Folder, DataFolder = Path.Combine(Folder, "client") });
        new SceneItem("Main").Add<Initializer>();
        Locator.Register<INetworkErrorWindow>(this);
    }

    /// <summary>Nothing is told that the game ends.</summary>
    protected static void EndEngine()
    {
        Engine.Shutdown();
        Locator.Reset();
        UserModulesUtils.ResetAll();
    }

    protected void StartGame() => UntilStarted(() => new GameStart(_server.Find, () => _started++).Begin());

    protected void RestartGame() => UntilStarted(() => Locator.GetService<IGameStart>()!.RestartGame(reload: true));

    protected void KillServer() => _server.Kill();

    protected static void Until(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(
        () =>
        {
            Engine.Step(1 / 60f);
            return condition();
        },
        TimeSpan.FromSeconds(30)));

    private void UntilStarted(Action start)
    {
        var (before, errors) = (_started, Shown.Count);
        start();
        Until(() => _started > before || Shown.Count > errors);
        Assert.Equal(errors, Shown.Count);
    }
}
