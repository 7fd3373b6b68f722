namespace Tactorix.Meta.Quests;

/// <summary>The part of the quests in the start of the game. <c>Startup/GameServices.cs</c> says when each step runs.</summary>
public static class QuestServices
{
    public static void RegisterScreens()
    {
    }

    public static void RegisterQuests()
    {
    }

    public static void RegisterQuestRefreshHandler()
    {
    }

    public static void Reset()
    {
    }
}
