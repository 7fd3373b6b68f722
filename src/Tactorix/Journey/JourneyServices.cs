namespace Tactorix.Journey;

/// <summary>The part of the campaign in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class JourneyServices
{
    public static void RegisterScreens()
    {
    }

    public static void InitializeJourneyDialogSystem()
    {
    }

    public static void InitializeJourneyModule()
    {
    }

    /// <summary>For a player to whom idle rewards are open.</summary>
    public static void CreateIdleRewardController()
    {
    }

    public static void Reset()
    {
    }
}
