namespace Tactorix.Player.SaveBits;

/// <summary>The player's free summons, by their lots' group, and what the summon bars have gathered.</summary>
public sealed class SummonBit : UserDataSaveBit
{
    public override string name => "SummonBit";

    public Dictionary<string, DateTime> MonsterLastFreeLotClaimed { get; set; } = [];

    /// <summary>How many were taken in the running period.</summary>
    public Dictionary<string, int> MonsterFreeClaimed { get; set; } = [];
    public int MonsterSummonBarPoints { get; set; }
    public Dictionary<string, DateTime> EquipLastFreeLotClaimed { get; set; } = [];
    public Dictionary<string, int> EquipFreeClaimed { get; set; } = [];
    public int EquipSummonBarPoints { get; set; }
}
