using Tactorix.Meta.Quests.Views;

namespace Tactorix.Meta.Quests;

/// <summary>Holds back the notes about completed quests; they come afterwards.</summary>
public interface IQuestPopUps
{
    void SetBattleOngoing(bool isOngoing);

    /// <summary>While the cards after a match are turned over.</summary>
    void SetAnotherProcess(bool isRunning);
}

internal sealed class QuestPopUps : IQuestPopUps
{
    public void SetBattleOngoing(bool isOngoing) =>
        QuestProgressHandler.Instance.Live()?.SetBlocked(isOngoing, QuestProgressHandler.LockReason.BattleOngoing);

    public void SetAnotherProcess(bool isRunning) =>
        QuestProgressHandler.Instance.Live()?.SetBlocked(isRunning, QuestProgressHandler.LockReason.AnotherProcess);
}
