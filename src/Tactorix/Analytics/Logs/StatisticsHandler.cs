using Tactorix.Net;
using Tactorix.Serialization;

namespace Tactorix.Analytics.Logs;

/// <summary>
/// Carries error reports to the game server, also while an error has stopped the game. It has nothing to do with statistics: events go to
/// <see cref="MainStatisticsHandler"/>.
/// </summary>
public sealed class StatisticsHandler : MvlHandler<StatisticsHandler>
{
    private const string ReportPath = "stats/report_logs";

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } = new Dictionary<string, CallRules>
    {
        [ReportPath] = CallRules.IgnoreErrors,
    };

    public override bool CanIgnoreRequestBlock(string url) => Is(url, ReportPath);

    public void SendReportLogs(ReportLogInfo sessionLogInfo, Action<MvlError> onReportSent) =>
        Post<ReportLogInfo, SendReportLogsResponse>(ReportPath, sessionLogInfo, (error, _) => onReportSent(error));

    /// <param name="error_id">The same for equal errors.</param>
    /// <param name="profile_id">The public id, never that of the login.</param>
    public sealed record ReportLogInfo(
        string error_type, string error_id, string error_description, string log, string profile_id, string error_time);

    private sealed class SendReportLogsResponse : MvlResponseError;
}
