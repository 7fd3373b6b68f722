using Tactorix.Meta.Tutorial;

namespace Tactorix.Foundation.Services;

public static class LocatorModule
{
    /// <summary>Registers what the start needs right after the login.</summary>
    public static void RegisterServices() => TutorialServices.RegisterVideoclipPlayer();
}
