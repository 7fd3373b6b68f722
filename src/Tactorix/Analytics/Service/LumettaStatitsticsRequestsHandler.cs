using System.Globalization;
using Tactorix.Net;
using Tactorix.Player.Leagues;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Analytics.Service;

/// <summary>
/// The client of the game's own analytics service, which every game server runs beside itself. Its requests pass a block, their
/// failures are only logged, and no caller waits for them.
/// </summary>
public sealed partial class LumettaStatitsticsRequestsHandler : MvlHandler<LumettaStatitsticsRequestsHandler>
{
    private const string AnalyticUrlPart = "/telemetry/";
    private const string MaintenancePath = "v2/maintenance/tactorix/maintenance_session";

    private string _baseUrl = "";

    private static string Env => Locator.GetService<IServerState>()?.ServerEnvName ?? "";

    private static int LeagueNow => LeagueModule.instance.CurLeagueNum;

    public override void Init(string gameServerUrl, string cachedContentUrl) => _baseUrl = Link?.shortUrl + AnalyticUrlPart;

    public override bool CanIgnoreRequestBlock(string url) => url.Contains(AnalyticUrlPart, StringComparison.Ordinal);

    public override bool CanIgnoreUrlError(string url) => url.Contains(AnalyticUrlPart, StringComparison.Ordinal);

    public void Ping<T>(SessionData sessionData, Action<MvlError, T?> responseCallback)
        where T : class
    {
        sessionData.server_env = Env;
        Send("v2/profiles/tactorix/session_ping", sessionData, responseCallback);
    }

    private static string Stamp(DateTime time, string format = "O") => time.ToString(format, CultureInfo.InvariantCulture);

    private static Wrapped<T> Wrap<T>(T record) => new([record]);

    private static Action<MvlError> Logged(string name, bool logsSuccess = true) => error =>
    {
        if (!error.noError)
            Log.Error($"[Statistics] {name} error: {error.message}");
        else if (logsSuccess)
            Log.Info($"[Statistics] {name} success.");
    };

    private void Send<TBody>(string path, TBody body, Action<MvlError>? onAnswer = null) =>
        Send<TBody, SendStatisticResponse>(path, body, (error, _) => onAnswer?.Invoke(error));

    /// <summary>An answer that arrives while an error has stopped the game is dropped: the modules that it would change are gone.</summary>
    private void Send<TBody, TAnswer>(string path, TBody body, Action<MvlError, TAnswer?> onAnswer)
        where TAnswer : class
    {
        var link = Link;
        SendRequest<TBody, TAnswer>(_baseUrl + path, Deliver, body, SerializerType.JSON, "POST");

        void Deliver(MvlError error, TAnswer? answer)
        {
            if (link is not MvlClient { blockRequests: true } || path == MaintenancePath)
                onAnswer(error, answer);
        }
    }

    /// <summary>The body of most events.</summary>
    private sealed record Wrapped<T>(T[] statistics);

    private sealed class SendStatisticResponse : MvlResponseError;
}
