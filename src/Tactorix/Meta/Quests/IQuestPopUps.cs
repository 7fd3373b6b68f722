namespace Tactorix.Meta.Quests;

/// <summary>Tells the player how his quests go.</summary>
public interface IQuestPopUps
{
    /// <summary>During a battle nothing pops up; it comes afterwards.</summary>
    void SetBattleOngoing(bool isOngoing);
}
