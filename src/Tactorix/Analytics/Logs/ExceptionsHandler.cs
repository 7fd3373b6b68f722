/*
 * Collects log entries in session_log and turns errors into reports along two paths:
 * OnErrorRecieved for errors handed over by the game, and HandleException for those seen in the
 * log. Both end in SaveLogs, which stores the session's log on the device, and TrySendReportLog,
 * which queues the report. OnLateFrame empties the queue through StatisticsHandler, and
 * OnSessionLogSent clears the logs once the server has accepted a report. _lastSendTime is shared
 * by both paths, so a report from one also holds back the other for the interval.
 */
using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Net;
using Tactorix.Player.Identity;
using static Tactorix.Analytics.Logs.StatisticsHandler;

namespace Tactorix.Analytics.Logs;

/// <summary>
/// Keeps the newest entries of the log, recognises errors among them, and sends reports to the game server. The log of the last
/// session is kept on the device and goes with the next report. Features reach it as <see cref="IErrorReports"/>.
/// </summary>
public sealed class ExceptionsHandler : SingletonSceneNode<ExceptionsHandler>, IErrorReports
{
    private const string SAVE_LOG_KEY = "SAVE_LOG_KEY";
    /// <summary>
    /// Cuts from the front: a log of 120,000 characters loses its first 20,000.
    /// </summary>
    private const int MAX_LOG_INFO_LENGTH = 100_000;
    private const int MAX_LOG_LINES = 1000;

    private static readonly TimeSpan RequestsDelay = TimeSpan.FromSeconds(300);
    private static readonly HashSet<string> EarlyPatterns = ["except"];

    private readonly Queue<LogEntry> session_log = new(201);
    private readonly Queue<ReportLogInfo> _unsent = [];
    /// <summary>
    /// The minimum date lets the first report pass the interval check.
    /// </summary>
    private DateTime _lastSendTime = DateTime.MinValue;

    private bool IsTooSoon => (DateTimeModule.now - _lastSendTime).Duration() < RequestsDelay; // the device's clock may have been set back

    public void OnErrorRecieved(MvlError error)
    {
        try
        {
            Log.Error("OnErrorRecieved. " + error);
            // These four types are logged but never reported from here.
            if (error.errorType is ErrorType.StrictByVersion or ErrorType.StageVersion
                or ErrorType.Maintenance or ErrorType.InvalidSessionKey)
                return;
            var type = error.errorType.ToString();
            // The hash of the message makes equal errors of one type share an id. SaveLogs runs
            // first, as an argument, so the log is stored even if the interval then stops the
            // report.
            TrySendReportLog(SaveLogs(type + MyUtil.GetMD5(error.message), type, error.message), sendToBugsnag: true, checkTime: true);
        }
        catch (Exception failure)
        {
            Log.Error("ExceptionsHandler OnErrorRecieved. " + failure);
        }
    }

    public void SendReportLogs(string errorId, string errorTitle, string errorDescr, bool sendToBugsnag, bool checkTime)
    {
        // The exclusion list comes from the constants, so nothing is reported through this method
        // until they are loaded.
        if (InfraConstants.Inited && !Occurs(InfraConstants.client_errors_exclusion, errorId))
            TrySendReportLog(SaveLogs(errorId, errorTitle, errorDescr), sendToBugsnag, checkTime);
    }

    public override void Init() => Log.Received += HandleException;

    /// <summary>Reports leave after the frame's work: the error that caused one often ends all running requests a moment later.</summary>
    protected override void OnLateFrame()
    {
        while (_unsent.TryDequeue(out var report))
            StatisticsHandler.Instance.SendReportLogs(report, OnSessionLogSent);
    }

    protected override void OnAppPause(bool paused)
    {
        // A paused app can be ended by the system without OnDestroyed, so the log is stored
        // already now.
        if (paused)
            Keep(LogToString());
    }

    protected override void OnDestroyed()
    {
        Log.Received -= HandleException;
        Keep(LogToString());
    }

    /// <summary>
    /// The comparison is ordinal and only the parts are lowered here. Empty parts are skipped
    /// because they would match every text.
    /// </summary>
    private static bool Occurs(HashSet<string> parts, string text) =>
        parts.Any(part => part.Length > 0 && text.Contains(part.ToLowerInvariant(), StringComparison.Ordinal));

    /// <summary>As much as a report holds.</summary>
    private static string Newest(string log) => log[Math.Max(0, log.Length - MAX_LOG_INFO_LENGTH)..];

    /// <param name="text">Null deletes what is kept.</param>
    private static void Keep(string? text)
    {
        if (text == null)
            Preferences.Delete(SAVE_LOG_KEY);
        else
            Preferences.SetString(SAVE_LOG_KEY, text);
        Preferences.Save();
    }

    private void HandleException(string condition, string stackTrace, LogType type)
    {
        var isError = type is LogType.Error or LogType.Exception;
        // Dropping the oldest entry before adding one keeps the queue at 1000 entries or fewer.
        if (session_log.Count >= MAX_LOG_LINES)
            session_log.Dequeue();
        session_log.Enqueue(new(DateTimeModule.ServerNow, type, condition, isError ? stackTrace : ""));
        if (isError && !IsTooSoon)
            HandleLog(condition.ToLowerInvariant(), stackTrace.ToLowerInvariant());
    }

    private void HandleLog(string message, string stackTrace)
    {
        // Only the message is searched for the patterns, not the stack trace. When the state is
        // null the method leaves without starting the interval, so the next error gets its chance.
        if (!Occurs(InfraConstants.Inited ? InfraConstants.client_errors_pattern : EarlyPatterns, message)
            || GameStateDump.Describe() is not { } state)
            return;
        SendReportLogs(
            "client:" + MyUtil.GetMD5(message + stackTrace), "Handle client error", state, sendToBugsnag: false, checkTime: true);
        _lastSendTime = DateTimeModule.now; // also when the report was excluded
    }

    /// <summary>Returns the report with the log that was kept before, and keeps it with this session's log alone.</summary>
    private ReportLogInfo SaveLogs(string errorId, string errorType, string errorDescription)
    {
        var time = DateTimeModule.ServerNow.ToString(DateTimeModule.DefaultDateTimeFormat, CultureInfo.InvariantCulture);
        var report = new ReportLogInfo(errorType, errorId, errorDescription, LogToString(), NameModule.MyProfileId, time);
        // Must be read before Keep below overwrites the same key.
        var earlier = Preferences.Has(SAVE_LOG_KEY)
            ? $"==============\n Preview session log \n {Preferences.GetString(SAVE_LOG_KEY)} ==============\n"
            : "============= Have no preview session log =============\n";
        Keep(MyUtil.ObjectToJsonString(report));
        // The earlier log goes in front, so the later cut to the maximum length removes the oldest
        // text first.
        return report with { log = earlier + report.log };
    }

    private void TrySendReportLog(ReportLogInfo logInfo, bool sendToBugsnag, bool checkTime)
    {
        if (checkTime && IsTooSoon)
            return;
        try
        {
            // Comes before the server check, so the crash service is told even when no game server
            // is known.
            if (sendToBugsnag)
                DeviceServices.CrashReports.Report(
                    logInfo.error_type,
                    $"Custom | {logInfo.error_type} | {logInfo.error_description} | UserInfo.ProfileId: {NameModule.MyProfileId}");
            if (Locator.GetService<IServerLink>() is not { } link || !Uri.IsWellFormedUriString(link.shortUrl, UriKind.Absolute))
                return; // no server has been found: the log stays for the next report
            _unsent.Enqueue(logInfo with { log = Newest(logInfo.log) });
            // The interval starts when the report is queued, not when the server answers.
            _lastSendTime = DateTimeModule.now;
        }
        catch (Exception failure)
        {
            Keep(null);
            Log.Error("ExceptionsHandler TrySendReportLog. " + failure);
        }
    }

    private void OnSessionLogSent(MvlError responseError)
    {
        // After a failed send both logs stay and go with a later report.
        if (!responseError.noError)
            return;
        Keep(null);
        session_log.Clear();
    }

    /// <summary>
    /// OrderBy is stable, so entries with equal times stay in the order in which they arrived.
    /// </summary>
    private string LogToString() => Newest(string.Concat(session_log.OrderBy(entry => entry.Time).Select(entry =>
        string.Create(CultureInfo.InvariantCulture, $"{entry.Time}\n{entry.Type}\n{entry.Message}\n{entry.StackTrace}\n\n\n"))));

    private readonly record struct LogEntry(DateTime Time, LogType Type, string Message, string StackTrace);
}
