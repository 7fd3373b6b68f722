using Tactorix.Assets;
using Tactorix.Events;

namespace Tactorix.Config.Unlocks;

/// <summary>One condition on the player's progress, judged anew at every question.</summary>
public interface IUnlockData : IMiniEventUnlockData, IActivitiesUnlockData, IAssetBundlesUnlock
{
    UnlockType Type { get; }

    /// <summary>For a named condition the type of its first part, else <see cref="Type"/>.</summary>
    UnlockType UniqueType { get; }
    float Value { get; }

    /// <summary>Whether the player meets it now.</summary>
    new bool IsUnlocked();

    /// <summary>Whether it would be met by this value.</summary>
    bool IsUnlocked(float value);

    string GetName();
    string GetLocalizationKeyName();
    string GetLocalizedValue();
    string GetDescription(bool shortVersion);
}
