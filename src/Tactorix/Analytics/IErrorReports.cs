using Tactorix.Net;

namespace Tactorix.Analytics;

/// <summary>Sends the log to the server after an error, even one that the player doesn't notice.</summary>
public interface IErrorReports
{
    /// <summary>Reports an error that has stopped the game, unless its kind needs no report.</summary>
    void OnErrorRecieved(MvlError error);

    /// <param name="errorId">Reports of the same id can be switched off from outside.</param>
    /// <param name="sendToBugsnag">Also sends it to the service for crash reports.</param>
    /// <param name="checkTime">Skips the report when the last one was less than five minutes ago.</param>
    void SendReportLogs(string errorId, string errorTitle, string errorDescr, bool sendToBugsnag, bool checkTime);
}
