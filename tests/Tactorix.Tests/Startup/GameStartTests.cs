/*
 * Checks that a start without a server address shows its error, and shows it again after a
 * restart. The test itself is the error window and collects what it is shown.
 */
using Tactorix.Foundation.Async;
using Tactorix.Net;
using Tactorix.Startup;

namespace Tactorix.Tests.Startup;

public sealed class GameStartTests : GameTest, INetworkErrorWindow
{
    private readonly List<MvlError> _shown = [];

    bool INetworkErrorWindow.IsShown => _shown.Count > 0;

    void INetworkErrorWindow.ShowError(MvlError error)
    {
        _shown.Add(error);
        MvlClient.instance.BlockOnError(); // as the real one does
    }

    [Fact]
    public void Without_a_server_the_error_is_shown_at_each_try()
    {
        Place<Initializer>();
        Locator.Register<INetworkErrorWindow>(this);
        // The first function fails in place of giving an address, so the second, which would go on
        // with one, must not run.
        new GameStart(() => Task.FromException<Uri>(new IOException("no room")), () => Assert.Fail("There is no server")).Begin();
        Until(() => _shown.Count == 1);
        Locator.GetService<IGameStart>()!.RestartGame(reload: true);
        Until(() => _shown.Count == 2);
        Assert.Equal("no room", _shown[^1].message);
        AllowLogged("");
    }
}
