namespace Tactorix.Config.Monsters;

/// <summary>What an upgrade makes of a monster, and its price.</summary>
/// <remarks>Not used yet. For upgrades that turn a monster into another.</remarks>
public sealed class MonsterUpgradeData(int resultMonsterId, int resultMonsterSouls, int priceSouls)
{
    public int ResultMonsterId { get; set; } = resultMonsterId;

    public int ResultMonsterSouls { get; set; } = resultMonsterSouls;

    public int PriceSouls { get; set; } = priceSouls;
}
