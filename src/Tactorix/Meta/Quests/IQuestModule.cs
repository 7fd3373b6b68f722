using Tactorix.Economy.Rewards;
using Tactorix.Net;

namespace Tactorix.Meta.Quests;

/// <summary>The player's quests.</summary>
public interface IQuestModule
{
    IReadOnlyList<IQuestData> CurrentQuests { get; }

    int DailyPoints { get; }
    int WeeklyPoints { get; }

    /// <summary>When the game was last entered, and when before that.</summary>
    DateTime LastGameEnter { get; }
    DateTime PrevLastGameEnter { get; }

    /// <summary>Adds the quests of this kind that the player has just earned.</summary>
    /// <param name="updateData">The action of the change that has earned them, if there is one.</param>
    void GenerateNewQuestsByMetatype(QuestMetatype metatype, ProfileUpdateData? updateData);

    /// <summary>Adds points towards the daily or the weekly chests.</summary>
    void AddPeriodicPoints(int delta, QuestMetatype metatype);

    event Action<QuestMetatype>? OnQuestsRenewed;

    /// <summary>Whether the hub's button should wear a badge.</summary>
    bool QuestPimpIsActive();

    /// <summary>The page that has something waiting.</summary>
    QuestMetatype FindPimpedPage();
}

public interface IQuestData
{
    int Id { get; }

    string Category { get; }

    QuestMetatype MetaType { get; }

    IReadOnlyList<IReward> Rewards { get; }
}
