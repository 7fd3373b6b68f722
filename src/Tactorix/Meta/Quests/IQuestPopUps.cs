namespace Tactorix.Meta.Quests;

/// <summary>Tells the player how his quests go.</summary>
public interface IQuestPopUps
{
    /// <summary>During a battle nothing pops up; it comes afterwards.</summary>
    void SetBattleOngoing(bool isOngoing);

    /// <summary>Likewise while the cards after a match are turned over.</summary>
    void SetAnotherProcess(bool isRunning);
}
