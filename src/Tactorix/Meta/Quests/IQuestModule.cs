namespace Tactorix.Meta.Quests;

/// <summary>The player's quests.</summary>
public interface IQuestModule
{
    IReadOnlyList<IQuestData> CurrentQuests { get; }

    /// <summary>When the game was last entered, and when before that.</summary>
    DateTime LastGameEnter { get; }
    DateTime PrevLastGameEnter { get; }
}

public interface IQuestData
{
    int Id { get; }
}
