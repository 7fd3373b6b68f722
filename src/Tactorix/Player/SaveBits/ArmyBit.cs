using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Player.SaveBits;

/// <summary>The player's monsters.</summary>
public sealed class ArmyBit : UserDataSaveBit
{
    public override string name => "ArmyBit";

    public Dictionary<int, MonsterSaveData> collection { get; set; } = [];

    /// <summary>The army's might when it was last summed.</summary>
    public int armyPower { get; set; }

    /// <summary>The highest it ever was.</summary>
    public int maxArmyPower { get; set; }
}
