using Tactorix.Config.GameConstants;
using Tactorix.Net;

namespace Tactorix.Events.Activities;

/// <summary>Knows which members of the weekly chains run now. The server decides that for all players alike.</summary>
/// <param name="known">What the server has said so far.</param>
public sealed class ActivitiesGroupUpdateController(
    IActivitiesDataHelper table, IActivitiesConstants constants, IActivitiesDateTimeModule dateTimeModule,
    IReadOnlyDictionary<string, GetChainActivitiesResponseData> known)
{
    private DateTime _lastRequest;

    /// <summary>By the names of the chains, which are those of the activities' groups.</summary>
    public IReadOnlyDictionary<string, GetChainActivitiesResponseData> ActivityChainsFromServer { get; private set; } = known;

    public void UpdateChainActivitiesDataFromServer(Action? onUpdated)
    {
        var now = dateTimeModule.ServerNow;
        if (IsActual(now) || (now - _lastRequest).TotalSeconds <= constants.ActivitiesUpdateTime)
            return;
        _lastRequest = now;
        ActivitiesRequestsHandler.Instance.GetChainActivities(chains =>
        {
            ActivityChainsFromServer = chains;
            onUpdated?.Invoke();
        });
    }

    private bool IsActual(DateTime now) =>
        table.ActivitiesData.Values
                .Where(activity => activity.IsGroupTypeActivity)
                .All(activity => ActivityChainsFromServer.ContainsKey(activity.Group))
        && ActivityChainsFromServer.Values.All(chain => ActivityData.ParseChainDate(chain.finish_dt) > now);
}
