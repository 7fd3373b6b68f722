namespace Tactorix.Events.BattlePass.Progress;

public interface IBattlePassQueueConverter
{
    void InitQueue(IReadOnlyList<int> UncollectedList, IReadOnlyList<int> CollectedList, IReadOnlyList<int> ResultList);
}

/// <summary>Fills the player's queues from what is saved of them. Seasons that are new in the table come first.</summary>
public sealed class BattlePassQueueConverter(IBattlePassUserData userData, IBattlePassConfig configHandler) : IBattlePassQueueConverter
{
    public void InitQueue(IReadOnlyList<int> UncollectedList, IReadOnlyList<int> CollectedList, IReadOnlyList<int> ResultList)
    {
        Enqueue(userData.CollectedQueue, CollectedList);
        var all = configHandler.GetBattlePasses().Select(season => season.ID);
        if (userData.battlePassId == -1) // no season has begun yet, or none was left to follow the last
        {
            var open = all.Except(CollectedList).Order().ToList();
            Enqueue(userData.UncollectedQueue, open);
            Enqueue(userData.ResultQueue, open);
            return;
        }
        var added = all.Except(UncollectedList).Except(CollectedList).ToList();
        Enqueue(userData.UncollectedQueue, added.Concat(UncollectedList));
        Enqueue(userData.ResultQueue, added.Concat(ResultList));
    }

    private void Enqueue(Queue<int> queue, IEnumerable<int> ids)
    {
        foreach (var id in ids)
            if (configHandler.GetBattlePassDataByID(id) is { IsDisabled: false })
                queue.Enqueue(id);
    }
}
