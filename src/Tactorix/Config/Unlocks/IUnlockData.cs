using Tactorix.Assets;
using Tactorix.Events;

namespace Tactorix.Config.Unlocks;

/// <summary>One condition on the player's progress, evaluated at every call.</summary>
public interface IUnlockData : IMiniEventUnlockData, IActivitiesUnlockData, IAssetBundlesUnlock
{
    UnlockType Type { get; }

    /// <summary>For a named condition the type of its first part, else <see cref="Type"/>.</summary>
    UnlockType UniqueType { get; }
    float Value { get; }

    /// <summary>Whether the player meets the condition now.</summary>
    new bool IsUnlocked();

    /// <summary>Whether this value would meet the condition.</summary>
    bool IsUnlocked(float value);

    string GetName();
    string GetLocalizationKeyName();
    string GetLocalizedValue();
    string GetDescription(bool shortVersion);
}
