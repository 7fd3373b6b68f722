using Tactorix.Config.GameConstants;
using Tactorix.Meta.Equipment;

namespace Tactorix.Meta.Forge;

public static class ForgeModuleFactory
{
    /// <summary>Makes the forge from the loaded profile and registers it. The army needs it when it loads.</summary>
    public static void InitializeForgeModule()
    {
        var constants = Locator.GetService<IConstants>() ?? throw new InvalidOperationException("The constants have not been read");
        var userData = new ForgeUserDataManager(constants);
        Locator.Register<IForgeModule>(new ForgeModule(new ForgeWindowController(), userData));
    }
}

public interface IForgeWindowController
{
    void ShowWindow(Action? onHideAction);
}

// TODO: incomplete; the window follows.
internal sealed class ForgeWindowController : IForgeWindowController
{
    public void ShowWindow(Action? onHideAction) => Log.Warning("The forge has no window yet");
}
