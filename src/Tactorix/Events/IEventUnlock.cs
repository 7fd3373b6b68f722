namespace Tactorix.Events;

/// <summary>Opens something while a live event runs.</summary>
public interface IEventUnlock
{
    bool IsUnlocked { get; }

    bool HasGoToOption { get; }

    string GetTitle();

    string GetDescription(bool full);

    string GetLockText(bool full);

    /// <summary>Opens the event's screen.</summary>
    void GoTo();
}

/// <summary>Makes event unlocks from table texts such as "mini_event:12".</summary>
public interface IEventUnlockFactory : IService
{
    /// <summary>Null for an empty text, and, with an error in the log, for one that it does not know.</summary>
    IEventUnlock? CreateUnlock(string signature);
}
