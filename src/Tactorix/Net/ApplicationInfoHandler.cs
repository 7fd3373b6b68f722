using Tactorix.Serialization;

namespace Tactorix.Net;

/// <summary>The first two calls of each start.</summary>
public sealed class ApplicationInfoHandler : MvlHandler<ApplicationInfoHandler>
{
    private const string NopPath = "profile/nop";
    private const string PingPath = "profile/ping";

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } = new Dictionary<string, CallRules>
    {
        [NopPath] = CallRules.Retry | CallRules.Awaited,
        [PingPath] = CallRules.Awaited,
    };

    /// <summary>Checks whether the server accepts this version. Afterwards a new client is used in any case.</summary>
    /// <param name="callback">
    /// Gets the settings needed before any table. Does not run when the server refuses: the error is shown then.
    /// </param>
    public void CheckVersion(Action<IReadOnlyDictionary<string, string>?> callback) =>
        Post<CheckVersionResponse>(NopPath, (error, answer) =>
        {
            MvlClient.instance.Reset();
            if (error.noError)
                callback(answer!.result?.nop_constants);
            else
                MvlClient.instance.HandleError(error); // a feature's error has no business here
        });

    /// <summary>Learns after which network errors a request may be sent again.</summary>
    public void Ping(Action onPing) =>
        Post<PingResponse>(PingPath, (error, answer) =>
        {
            if (!error.noError)
            {
                Link?.HandleError(error);
                return;
            }
            if (answer!.result?.errors_for_retry_request is { } errors)
                MvlClient.SetErrorsForRetryRequest(errors);
            onPing();
        });

    private sealed class CheckVersionResponse : MvlResponseError
    {
        public CheckVersionResponseData? result { get; set; }
    }

    private sealed class CheckVersionResponseData
    {
        public Dictionary<string, string>? nop_constants { get; set; }
    }

    private sealed class PingResponse : MvlResponseError
    {
        public PingElement? result { get; set; }
    }

    private sealed class PingElement
    {
        public long pingNumber { get; set; }
        public List<string>? errors_for_retry_request { get; set; }
    }
}
