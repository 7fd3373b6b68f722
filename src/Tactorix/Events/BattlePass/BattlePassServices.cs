namespace Tactorix.Events.BattlePass;

/// <summary>The part of the battle pass in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class BattlePassServices
{
    public static void RegisterScreens()
    {
    }

    public static void CreateUserData()
    {
    }

    public static void CreateController()
    {
    }

    public static void Reset()
    {
    }
}
