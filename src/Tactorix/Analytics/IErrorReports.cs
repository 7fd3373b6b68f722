using Tactorix.Net;

namespace Tactorix.Analytics;

/// <summary>Sends the log home when something went wrong that the player may not even notice.</summary>
public interface IErrorReports
{
    /// <summary>An error has stopped the game. Which kinds are reported is decided here.</summary>
    void OnErrorRecieved(MvlError error);

    /// <param name="errorId">Reports of the same id can be switched off from outside.</param>
    /// <param name="sendToBugsnag">Tells the service for crash reports, too.</param>
    /// <param name="checkTime">Leaves the report out when the last one is young.</param>
    void SendReportLogs(string errorId, string errorTitle, string errorDescr, bool sendToBugsnag, bool checkTime);
}
