using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Forge;
using Tactorix.Net;
using Tactorix.Player.Army;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Meta.Equipment;

/// <summary>Sets up equipment and forge at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class ForgeServices
{
    public static void RegisterScreens() => Locator.Register<IEquipHints>(new EquipHints());

    /// <summary>For a restart: the tooltip is no window, and would stay.</summary>
    public static void Reset() => EquipHint.OnClose();

    public static void InitializeForgeModule()
    {
        ForgeModuleFactory.InitializeForgeModule();
        if (Locator.GetService<IProfileHandler>() is ProfileHandler profile)
            profile.Closing += ReportEquipment;
    }

    /// <summary>Screens report changes when the player leaves them. Whoever closes the game on one never does.</summary>
    private static void ReportEquipment()
    {
        if (UserArmyModule.Inited) // an error can end the game before the army is loaded
            MetaGameAdapter.ApplyItemChanges(UserArmyModule.instance.GetCollection());
    }
}
