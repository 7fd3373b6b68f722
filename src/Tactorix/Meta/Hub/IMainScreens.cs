namespace Tactorix.Meta.Hub;

/// <summary>The places outside the battles. The promises resolve when the player sees them.</summary>
public interface IMainScreens
{
    IPromise GoToMainWindow(bool showFade, bool showClouds);

    IPromise GoToJourney(bool fromMainWindow);
}
