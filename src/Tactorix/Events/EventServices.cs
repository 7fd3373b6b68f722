namespace Tactorix.Events;

/// <summary>The part of the live events in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class EventServices
{
    public static void RegisterScreens()
    {
    }

    public static void CreateMiniEventsController()
    {
    }

    public static void CreateActivitiesController()
    {
    }
}
