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
