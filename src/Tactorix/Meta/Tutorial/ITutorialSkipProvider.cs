using Tactorix.Config.Tutorials;

namespace Tactorix.Meta.Tutorial;

/// <summary>Says whether a tutorial counts as done without being played.</summary>
public interface ITutorialSkipProvider
{
    bool CanSkipTutorial(ITutorialData? tutorial);
}

/// <summary>No tutorial is skipped.</summary>
public sealed class TestUtilTutorialSkipProvider : ITutorialSkipProvider
{
    public bool CanSkipTutorial(ITutorialData? tutorial) => false;
}
