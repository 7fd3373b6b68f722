/*
 * A monster owner for tests that holds one monster or none, as set at creation. It allows every
 * promotion, has no magic items and ignores changes.
 */
using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Tests.Battle;

internal sealed class Player : IMonsterOwner
{
    public MonsterData? Owned { get; init; }

    public int RecommendedPromote { get; init; } = 1;

    public int MaxPromote { get; init; } = 10;

    public bool RankedModeIsUnlocked { get; init; }

    public IReadOnlyList<MonsterData> Collection => Owned == null ? [] : [Owned];

    /// <summary>
    /// Without an owned monster the comparison is between null and a number, which is false, so the
    /// result is null.
    /// </summary>
    public MonsterData? GetMonster(int monsterId) => Owned?.monsterId == monsterId ? Owned : null;

    public bool IsAvailableToPromote(MonsterData monster) => true;

    public bool HasMagicEquip(int monsterId) => false;

    public void UnequipMagicItem(string uid)
    {
    }

    public void EquipChanged(MonsterData monster)
    {
    }

    public int UpdateArmyPower() => 0;
}
