using Tactorix.Config.GameConstants;
using Tactorix.Meta.Equipment;

namespace Tactorix.Meta.Forge;

public static class ForgeModuleFactory
{
    /// <summary>
    /// Makes the forge from the loaded profile and registers it. The army needs it when it loads. The window is made at its first show.
    /// </summary>
    public static void InitializeForgeModule()
    {
        var constants = Locator.GetService<IConstants>() ?? throw new InvalidOperationException("The constants have not been read");
        var userData = new ForgeUserDataManager(constants);
        var presenter = new ForgeWindowPresenter(new(userData, userData), () => ForgeWindow.instance);
        Locator.Register<IForgeModule>(new ForgeModule(presenter, userData));
    }
}
