using Enginekit.Platform.Headless;
using Tactorix.Foundation.Services;
using Tactorix.Match;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Desktop.Tests;

/// <summary>Base of the tests with the game and its server, both real, each in a process of its own.</summary>
public abstract class ServedGameTest : IDisposable
{
    private readonly ServerProcess _server;
    private int _started;

    protected ServedGameTest() => _server = new("--data", Path.Combine(Folder, "server"), "--content", BuiltContent.Folder, "--test-accounts", "yes");

    protected static ProfileHandler Profile => ProfileHandler.Instance;

    protected HeadlessHost Host { get; private set; } = null!;

    protected string Folder { get; } = Directory.CreateTempSubdirectory("tactorix").FullName;

    public void Dispose()
    {
        KillGame();
        KillServer(); // one that ends by itself would still write to the folder
        _server.Dispose();
        Directory.Delete(Folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <param name="onReady">Runs at the end of this start, and of each restart.</param>
    protected void StartGame(Action? onReady = null) => UntilStarted(() =>
    {
        FreshServices.Make();
        Engine.Start(Host = new(), Play.Settings(["Main"]) with { ContentFolder = BuiltContent.Folder, DataFolder = Path.Combine(Folder, "client") });
        Play.ChooseGuest();
        GameProgram.Begin(_server.Find, () =>
        {
            onReady?.Invoke();
            _started++;
        });
    });

    protected void RestartGame() => UntilStarted(() => Locator.Require<IGameStart>().RestartGame(reload: true));

    /// <summary>Nothing is told that the game ends.</summary>
    protected static void KillGame()
    {
        Locator.GetService<IBattleController>()?.GetCurrentMatch()?.Dispose(); // else the next game of this process would hear its last frames
        Engine.Shutdown();
        FreshServices.Make();
    }

    protected void KillServer() => _server.Kill();

    protected void UntilStarted(Action start)
    {
        var before = _started;
        start();
        Until(() => _started > before || NetworkErrorWindow.IsInstantiatedAndShown());
        Assert.True(_started > before, "The game shows an error instead");
    }

    protected void Until(Func<bool> condition)
    {
        var isDone = SpinWait.SpinUntil(
            () =>
            {
                Engine.Step(WebRequest.IsAnyUnderway ? 0 : 1 / 60f); // else the game would lose its patience with a busy machine
                return condition();
            },
            TimeSpan.FromSeconds(60));
        if (!isDone)
            Assert.Fail("Nothing comes any more after:\n" + string.Join('\n', File.ReadLines(Path.Combine(Folder, "client", "log.txt")).TakeLast(30)));
    }
}
