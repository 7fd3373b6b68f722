namespace Tactorix.Events;

/// <summary>An unlock condition as mini-events see it.</summary>
public interface IMiniEventUnlockData
{
    bool IsUnlocked();
}

/// <summary>An unlock condition as activities see it.</summary>
public interface IActivitiesUnlockData
{
    bool IsUnlocked();
}
