namespace Tactorix.Events;

/// <summary>Starts and ends activities by the calendar. It has no clock of its own: the screens that show events call it.</summary>
public interface IActivitiesController
{
    /// <summary>Asks the server which members of the weekly chains run now, if the last response is out of date.</summary>
    /// <param name="onUpdated">Runs when that response has come.</param>
    void UpdateChainActivitiesDataFromServer(Action? onUpdated = null);

    /// <summary>Ends what is over and starts what is due.</summary>
    void UpdateActivities();

    /// <summary>The ids of those that run.</summary>
    List<string> ActiveActivities { get; }
}
