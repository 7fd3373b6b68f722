using Tactorix.Meta.Equipment.Views;
using Tactorix.Meta.Forge;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Meta.Equipment;

/// <summary>The part of equipment and forge in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class ForgeServices
{
    public static void RegisterScreens() => Locator.Register<IEquipHints>(new EquipHints());

    public static void InitializeForgeModule() => ForgeModuleFactory.InitializeForgeModule();
}
