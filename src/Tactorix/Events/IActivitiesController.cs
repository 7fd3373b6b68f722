namespace Tactorix.Events;

// TODO: incomplete; the remaining members come with the live events.
/// <summary>Holidays and weekends that change the game's rules for a while.</summary>
public interface IActivitiesController
{
    void UpdateChainActivitiesDataFromServer();
    void UpdateActivities();
}
