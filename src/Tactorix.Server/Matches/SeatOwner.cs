using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Server.Matches;

/// <summary>
/// The owner's values that decide when monsters become foils. Each client judges all units of a fight, the opponent's too, by the rank
/// of its own player.
/// </summary>
internal sealed class SeatOwner(int recommendedPromote, bool rankedModeIsUnlocked) : IMonsterOwner
{
    public IReadOnlyList<MonsterData> Collection => [];

    public int RecommendedPromote => recommendedPromote;

    public int MaxPromote => 0;

    public bool RankedModeIsUnlocked => rankedModeIsUnlocked;

    public MonsterData? GetMonster(int monsterId) => null;

    public bool IsAvailableToPromote(MonsterData monster) => false;

    public bool HasMagicEquip(int monsterId) => false;

    public void UnequipMagicItem(string uid)
    {
    }

    public void EquipChanged(MonsterData monster)
    {
    }

    public int UpdateArmyPower() => 0;
}
