using Tactorix.Meta.Tutorial;

namespace Tactorix.Foundation.Services;

public static class LocatorModule
{
    /// <summary>What the start needs as soon as somebody has logged in.</summary>
    public static void RegisterServices() => TutorialServices.RegisterVideoclipPlayer();
}
