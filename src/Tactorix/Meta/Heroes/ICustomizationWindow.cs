namespace Tactorix.Meta.Heroes;

public enum CustomizationTabType
{
    Profile = 0,
    Warlord = 1,
    Field = 2,
}

/// <summary>The window of the player's profile, hosts and arenas.</summary>
public interface ICustomizationWindow
{
    bool IsShown { get; }

    /// <param name="warlordsToKeep">Warlords whose figures stay loaded when the window closes.</param>
    void ShowCustomization(
        CustomizationTabType type, string? profileId = null, IReadOnlyList<string>? warlordsToKeep = null, string? customizationId = null);
}
