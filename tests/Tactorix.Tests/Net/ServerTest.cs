using Tactorix.Net;
using Tactorix.Startup;

namespace Tactorix.Tests.Net;

/// <summary>
/// Base of the tests that ask a <see cref="HttpGameServer"/>. Errors that stop the game are collected, and may be logged.
/// </summary>
public abstract class ServerTest : GameTest, INetworkErrorWindow
{
    /// <summary>What the client writes about failed requests and about the new client that follows.</summary>
    private static readonly string[] RequestNews =
        ["Network error:", ", code = ", " Send Again", "Ignoring error by url:", "MvlClient blockRequests", "Reset MVLClient"];

    protected ServerTest()
    {
        Server = new(request => Answers.GetValueOrDefault(request.Path)?.Invoke(request) ?? new("""{"result":{}}"""));
        Place<Initializer>();
        Locator.Register<IServerState>(ServerStateController.Of(Server.Address));
        Locator.Register<INetworkErrorWindow>(this);
        MvlClient.InitNew();
    }

    bool INetworkErrorWindow.IsShown => Shown.Count > 0;

    private protected HttpGameServer Server { get; }

    /// <summary>The responses by path. Other requests get an empty result.</summary>
    private protected Dictionary<string, Func<HttpGameServer.Request, HttpGameServer.Answer>> Answers { get; } = [];

    protected List<MvlError> Shown { get; } = [];

    public override void Dispose()
    {
        Server.Dispose();
        foreach (var part in RequestNews)
            AllowLogged(part);
        base.Dispose();
    }

    void INetworkErrorWindow.ShowError(MvlError error) => Shown.Add(error);

    protected void Answer(string path, string body, int status = 200) => Answers["/gs_api/" + path] = _ => new(body, status);
}
