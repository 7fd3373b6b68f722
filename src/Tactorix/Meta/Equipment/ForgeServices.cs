using Tactorix.Meta.Forge;

namespace Tactorix.Meta.Equipment;

/// <summary>The part of equipment and forge in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class ForgeServices
{
    public static void RegisterScreens()
    {
    }

    public static void InitializeForgeModule() => ForgeModuleFactory.InitializeForgeModule();
}
