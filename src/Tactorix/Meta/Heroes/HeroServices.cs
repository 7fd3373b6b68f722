namespace Tactorix.Meta.Heroes;

/// <summary>The part of heroes and customization in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class HeroServices
{
    public static void RegisterScreens()
    {
    }

    public static void CreateCustomizationModule()
    {
    }

    public static void ClaimUnlockedCustomizations()
    {
    }

    public static void InitializeMonsterInfoWindowController()
    {
    }

    public static void CreateMagicEquipUnlockController()
    {
    }
}
