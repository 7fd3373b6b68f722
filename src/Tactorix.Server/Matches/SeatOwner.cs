using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Server.Matches;

/// <summary>
/// What a client's monsters ask about its player when they become foils. All units of a fight, the opponent's too, are judged by the
/// rank of the one who watches it.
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
