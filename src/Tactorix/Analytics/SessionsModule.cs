using System.Collections;
using System.Globalization;
using Tactorix.Analytics.Service;
using Tactorix.Config.GameConstants;
using Tactorix.Net;
using Tactorix.Serialization;

namespace Tactorix.Analytics;

/// <summary>
/// The analytics session of one run of the program, kept alive by pings that grow rarer with time. The service names the session;
/// when the first ping fails the module makes a name up. A restart of the game keeps it.
/// </summary>
public sealed class SessionsModule
{
    private static SessionsModule? _instance;

    private readonly SessionData currentSessionData = new() { start_datetime = DateTimeModule.ServerNow };
    private List<(int Threshold, int Interval)> incrementalIntervalSettings = []; // seconds, the largest threshold first
    private bool wasFirstPing;
    private int serverUnavailableInPings;
    private float pingInterval = 20;
    private Routine? _pings;

    private SessionsModule() => Init();

    public static SessionsModule Instance => _instance ??= new();

    /// <summary>Empty until the response to the first ping. Never creates the module.</summary>
    public static string CurrentSessionId => _instance?.currentSessionData.session_id ?? "";

    /// <summary>Waits by frames in real time, whatever the game's time scale is.</summary>
    public static IEnumerator WaitForSecondsFixed(float time)
    {
        for (var waited = 0f; waited < time; waited += Time.RealDelta)
            yield return null;
    }

    /// <summary>The first ping leaves one interval from now. Call it again after a restart, which stops the routine.</summary>
    public void Start()
    {
        _pings?.Stop();
        _pings = Initializer.instance.RunRoutine(PingRoutine());
        WriteDebugInfo("Pinging started");
    }

    /// <summary>Stops the pings and reads the schedule again. The session stays.</summary>
    public void Reset()
    {
        WriteDebugError("Reset");
        Init();
    }

    /// <summary>Forgets the session, for tests.</summary>
    internal static void Forget() => _instance = null;

    private void Init()
    {
        _pings?.Stop();
        incrementalIntervalSettings = [];
        wasFirstPing = false;
        serverUnavailableInPings = 0;
        WriteDebugInfo("Inited");
        Initializer.WaitForCondition(() => Constants.Inited && InfraConstants.Inited, () =>
        {
            if (!ParseIncrementalIntervalSettings())
                return;
            UpdatePingInterval();
            WriteDebugInfo("Constants inited, parsed incremental interval ping and applied");
        });
    }

    private IEnumerator PingRoutine()
    {
        do
        {
            yield return WaitForSecondsFixed(pingInterval);
            UpdatePingInterval();
        }
        while (Ping());
    }

    private void UpdatePingInterval()
    {
        foreach (var (threshold, interval) in incrementalIntervalSettings)
        {
            if (threshold > Time.Now)
                continue;
            pingInterval = Math.Max(interval, 1); // a table with 0 would ping without end within one frame
            WriteDebugInfo("Updating ping interval was successfully");
            return;
        }
    }

    /// <summary>False at a part that is no number; the pairs before it stay.</summary>
    private bool ParseIncrementalIntervalSettings()
    {
        var parts = InfraConstants.Incremental_session_interval_settings.Split(',');
        try
        {
            for (var i = 0; i + 1 < parts.Length; i += 2)
                incrementalIntervalSettings.Add(
                    (int.Parse(parts[i], CultureInfo.InvariantCulture), int.Parse(parts[i + 1], CultureInfo.InvariantCulture)));
        }
        catch (Exception error) when (error is FormatException or OverflowException)
        {
            WriteDebugError("Error while parsing incremental interval settings:\n" + error);
            return false;
        }
        incrementalIntervalSettings = [.. incrementalIntervalSettings.OrderByDescending(pair => pair.Threshold)];
        return true;
    }

    /// <summary>False when the ping could not be sent: then there are none until the next start.</summary>
    private bool Ping()
    {
        try
        {
            WriteDebugInfo(
                $"Try send {(wasFirstPing ? "" : "FIRST ")}ping analytics server.\nCurrent session id: {currentSessionData.session_id}");
            LumettaStatitsticsRequestsHandler.Instance.Ping<SessionResponseData>(
                currentSessionData, wasFirstPing ? OnPingResponse : OnFirstPingResponse);
            return true;
        }
        catch (Exception error)
        {
            WriteDebugError("Error while ping:\n" + error);
            return false;
        }
    }

    private void OnFirstPingResponse(MvlError error, SessionResponseData? response)
    {
        wasFirstPing = true;
        if (TryAdopt("FIRST ping", error, response))
            return;
        currentSessionData.is_force_session = true;
        currentSessionData.session_id = GenerateSessionId();
        CountFailure("FIRST ping");
    }

    private void OnPingResponse(MvlError error, SessionResponseData? response)
    {
        if (!TryAdopt("Ping", error, response))
            CountFailure("Ping");
    }

    private bool TryAdopt(string ping, MvlError error, SessionResponseData? response)
    {
        if (!error.noError || response?.result?.session_id is not { } id)
            return false;
        currentSessionData.session_id = id;
        currentSessionData.is_force_session = false;
        serverUnavailableInPings = 0;
        WriteDebugInfo($"{ping} completed successfully.\nCurrent session id: {id}");
        return true;
    }

    private void CountFailure(string ping) => WriteDebugError(
        $"{ping} completed NOT successfully.\nCurrent session id: {currentSessionData.session_id}\nServer unavailable (in pings):{++serverUnavailableInPings}");

    private string GenerateSessionId()
    {
        var id = Guid.NewGuid().ToString();
        WriteDebugInfo("Generated new session id: " + id);
        return id;
    }

    private void WriteDebugInfo(string message) => Log.Info(Prefixed(message));

    private void WriteDebugError(string message) => Log.Error(Prefixed(message));

    private string Prefixed(string message) =>
        string.Create(CultureInfo.InvariantCulture, $"[SessionsModule][Interval:{pingInterval}]{message}");

    private sealed class SessionResponseData : MvlResponseError
    {
        public SessionResponseDataBody? result { get; set; }
    }

    private sealed record SessionResponseDataBody(string? session_id);
}
