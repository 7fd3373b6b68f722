namespace Tactorix.Meta.Hub;

/// <summary>The places outside the battles. The promises resolve when the player sees them.</summary>
public interface IMainScreens
{
    IPromise GoToMainWindow(bool showFade, bool showClouds);

    IPromise GoToJourney(bool fromMainWindow);

    /// <summary>The background pictures that stay loaded during battles, by name.</summary>
    IReadOnlyList<string> LastingBackgrounds => [];
}
