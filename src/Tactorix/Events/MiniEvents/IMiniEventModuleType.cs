using Tactorix.Events.Views;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents;

/// <summary>A kind of event that looks after its events itself.</summary>
public interface IMiniEventModuleType
{
    /// <summary>Those that run, by their ids.</summary>
    IReadOnlyDictionary<int, MiniEventData> Events { get; }

    /// <summary>What the profile keeps of them.</summary>
    IReadOnlyDictionary<string, EventSaveData> Saves { get; }

    /// <summary>Rebuilds <see cref="Events"/> from <see cref="Saves"/>.</summary>
    void UpdateEvents();

    IReadOnlyList<int> GetEventsIdsForStart(string activityId);

    /// <summary>False if it runs already, or is of another kind.</summary>
    bool TryCreateNewEvent(int id);

    /// <summary>Saves the events that were created since the last call, and records them in the action.</summary>
    void TrySendNewEvents(ProfileUpdateData startAction);

    /// <summary>False if it doesn't run.</summary>
    bool TryFinishEvent(int id);

    /// <summary>Forgets the events that were finished since the last call, and records them in the action.</summary>
    void TrySendFinishEvents(ProfileUpdateData finishAction);

    /// <summary>False if such events have nothing to renew.</summary>
    bool TryRefresh(int id, DateTime time);

    /// <summary>Fills the kind's page of the events' window.</summary>
    /// <param name="endActivity">When the event ends.</param>
    /// <param name="onUpdatePage">Runs when something has changed on it.</param>
    void InitPage(MiniEventPage page, int id, DateTime endActivity, Action onUpdatePage);

    bool TrySetSeen(int id);
}

/// <summary>The kinds that look after themselves.</summary>
public interface IUniversalModuleController
{
    IReadOnlyCollection<IMiniEventModuleType> AllModules { get; }

    /// <summary>Null, with an error in the log, for a kind that has none.</summary>
    IMiniEventModuleType? GetModule(MiniEventType type);
}
