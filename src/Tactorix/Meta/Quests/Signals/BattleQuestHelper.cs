/*
 * Holds back quest signals during a match and sends them together later. Equal signals are merged
 * as they are registered, and ReleaseQuests sends the sums in a single profile action and empties
 * the store. DropQuests discards whatever has not been released. The store is static, so it
 * outlives a match unless one of the two is called.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Net;

namespace Tactorix.Meta.Quests.Signals;

/// <summary>Collects the deeds of a match, and lets them count round by round in one action.</summary>
public static class BattleQuestHelper
{
    /// <summary>
    /// Each entity is both key and value, so an equal newcomer can find the stored one. Signals go
    /// out in the order in which they were first registered.
    /// </summary>
    private static readonly OrderedDictionary<QuestProgressEntity, QuestProgressEntity> _questEntityDictionary = [];

    public static void RegisterDelayedQuestEntity(QuestProgressEntity questProgressEntity)
    {
        if (!_questEntityDictionary.TryAdd(questProgressEntity, questProgressEntity))
            _questEntityDictionary[questProgressEntity].Progress += questProgressEntity.Progress;
    }

    public static void ReleaseQuests()
    {
        // Without a profile the deeds are kept for a later release.
        if (_questEntityDictionary.Count == 0 || Locator.GetService<IProfileHandler>() is not { } profile)
            return;
        var action = profile.InitAction(UpdateActionType.QuestUpdate);
        foreach (var entity in _questEntityDictionary.Values)
            entity.SendQuestSignal(action);
        DropQuests();
        profile.TryToFinishQuestUpdateAction(action);
    }

    public static void DropQuests() => _questEntityDictionary.Clear();
}

/// <summary>A delayed signal. Signals whose objects no filter distinguishes are equal, and are added up.</summary>
public sealed class QuestProgressEntity
{
    private readonly QuestType _questType;
    private readonly object?[] _objects;
    private readonly object?[] _identities;

    public QuestProgressEntity(QuestType questType, int progress, object?[] objects)
    {
        _questType = questType;
        _objects = objects;
        // Taken once, so a monster that changes later cannot alter the key's equality or hash. The
        // signal itself still carries the original objects.
        _identities = Array.ConvertAll(objects, IdentityOf);
        Progress = progress;
        HashCode = _identities.Aggregate((int)questType, System.HashCode.Combine);
    }

    public int Progress { get; set; }

    public int HashCode { get; }

    public void SendQuestSignal(ProfileUpdateData updateData) => QuestSignalHandler.RiseSignal(_questType, updateData, _objects, Progress);

    /// <summary>
    /// The objects must match in number and order as well.
    /// </summary>
    public override bool Equals(object? obj) =>
        obj is QuestProgressEntity other && other._questType == _questType && other._identities.SequenceEqual(_identities);

    public override int GetHashCode() => HashCode;

    /// <summary>
    /// Monsters with the same id, star grade and promotion count as one; other objects are compared
    /// by their own Equals.
    /// </summary>
    private static object? IdentityOf(object? subject) =>
        subject is MonsterData monster ? (monster.monsterId, monster.starGrade, monster.promote_num) : subject;
}
