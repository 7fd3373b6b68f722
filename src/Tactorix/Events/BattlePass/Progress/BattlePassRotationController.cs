/*
 * Chooses the next season and keeps the three queues of the user data in order. GetNewBattlePass
 * takes from the result queue, which is the plan. When a season starts, a finished one can go to
 * the collected queue, the new one moves to the back of its queue, and the plan is filled up
 * again.
 */
using Tactorix.Config.GameConstants;

namespace Tactorix.Events.BattlePass.Progress;

/// <inheritdoc cref="IBattlePassRotationController"/>
public sealed class BattlePassRotationController(IBattlePassUserData userData, IBattlePassConfig configHandler, IConstants constants)
    : IBattlePassRotationController
{
    public IBattlePass? GetNewBattlePass()
    {
        // Seasons that can't be made are dropped from the plan on the way. After it come the
        // current season, then the first usable one of the other queues, or null.
        while (userData.ResultQueue.TryDequeue(out var planned))
            if (Make(planned) is { } next)
                return next;
        return Make(userData.battlePassId)
            ?? userData.UncollectedQueue.Concat(userData.CollectedQueue).Select(Make).FirstOrDefault(next => next != null);
    }

    public void RefreshUncollectedAndCollectedQueues(int nextId)
    {
        var queue = IsFirst(userData.UncollectedQueue, nextId) ? userData.UncollectedQueue
            : IsFirst(userData.CollectedQueue, nextId) ? userData.CollectedQueue
            : null;
        // [4, 7, 9] becomes [7, 9, 4] when 4 starts; a season that isn't at the head moves
        // nothing.
        queue?.Enqueue(queue.Dequeue());
    }

    public void AddToCollectedQueue(int id)
    {
        // ToList is needed: a lazy query would find the queue already cleared.
        var others = userData.UncollectedQueue.Where(season => season != id).ToList();
        userData.UncollectedQueue.Clear();
        others.ForEach(userData.UncollectedQueue.Enqueue);
        if (!userData.CollectedQueue.Contains(id))
            userData.CollectedQueue.Enqueue(id);
    }

    public void AddNewBattlePassToResultQueue(int currentId)
    {
        var plan = userData.ResultQueue;
        foreach (var id in userData.UncollectedQueue.Concat(userData.CollectedQueue))
        {
            // With a queue size of 4, filling stops at 3 planned seasons; uncollected ones come
            // first.
            if (plan.Count >= constants.BattlePassQueueSize - 1)
                return;
            if (id != -1 && id != currentId && !plan.Contains(id))
                plan.Enqueue(id);
        }
    }

    private static bool IsFirst(Queue<int> queue, int id) => queue.TryPeek(out var first) && first == id;

    private BattlePassHandler? Make(int id) =>
        configHandler.GetBattlePassDataByID(id) is { IsDisabled: false } season ? BattlePassHandler.TryMake(season, userData) : null;
}
