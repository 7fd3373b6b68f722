/*
 * Registers the services for heroes and customization with the Locator, which the other features
 * look them up in. The steps depend on each other: CreateCustomizationModule needs the profile
 * handler to be registered already, and ClaimUnlockedCustomizations needs the module that
 * CreateCustomizationModule has registered.
 */
using Tactorix.Meta.Customization;
using Tactorix.Meta.Customization.Screens;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes.Info;
using Tactorix.Meta.Heroes.Keepsakes;
using Tactorix.Net;
using Tactorix.Ui.Framework;

namespace Tactorix.Meta.Heroes;

/// <summary>
/// Sets up heroes and customization at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.
/// </summary>
public static class HeroServices
{
    public static void RegisterScreens() => Locator.Register<ICustomizationWindow>(new CustomizationWindowOpener());

    public static void CreateCustomizationModule()
    {
        var profile = Locator.Require<IProfileHandler>();
        Locator.Register<ICustomizationModule>(
            new PlayerCustomizationModule(new ServerCustomizationConfig(), new ServerCustomizationUserData(profile), profile));
    }

    public static void ClaimUnlockedCustomizations() => Locator.Require<ICustomizationModule>().ClaimUnlockedCustomizations();

    public static void InitializeMonsterInfoWindowController() =>
        Locator.Register<IMonsterInfoWindowController>(new MonsterInfoWindowController());

    public static void CreateMagicEquipUnlockController()
    {
        // Without screens no controller is registered, so code that looks this service up has to
        // allow for its absence.
        if (UiServices.HasScreens)
            Locator.Register<IMagicEquipUnlockController>(new MagicEquipUnlockController());
    }
}
