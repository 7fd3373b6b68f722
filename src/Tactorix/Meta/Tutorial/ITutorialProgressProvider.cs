namespace Tactorix.Meta.Tutorial;

/// <summary>How far the player is with the tutorials.</summary>
public interface ITutorialProgressProvider
{
    bool IsTutorialStarted(string tutorialId);
    bool IsTutorialCompleted(string tutorialId);
    bool AllTutorialsCompleted();
}
