/*
 * Posts one request for the chains' activities and hands the answer, keyed by group, to the
 * caller.
 */
using Tactorix.Serialization;

namespace Tactorix.Net;

/// <summary>Loads the current activity of each chain.</summary>
public sealed class ActivitiesRequestsHandler : MvlHandler<ActivitiesRequestsHandler>
{
    private const string ChainsPath = "activities/get_activity_chain_status";

    /// <summary>
    /// Keyed by the same path that is posted, so a changed path must change in both places; the
    /// shared constant ensures that.
    /// </summary>
    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } = new Dictionary<string, CallRules>
    {
        [ChainsPath] = CallRules.Retry,
    };

    /// <param name="callback">Gets them by group. It doesn't run after a failure.</param>
    public void GetChainActivities(Action<IReadOnlyDictionary<string, GetChainActivitiesResponseData>> callback) =>
        Post<GetChainActivitiesResponse>(ChainsPath, (error, answer) =>
        {
            // A success without a result gives an empty dictionary, so the callback never gets
            // null.
            if (error.noError)
                callback(answer?.result ?? []);
        });

    private sealed class GetChainActivitiesResponse : MvlResponseError
    {
        public Dictionary<string, GetChainActivitiesResponseData>? result { get; set; }
    }
}
