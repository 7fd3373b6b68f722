namespace Tactorix.Player.SaveBits;

public sealed class PveActivityBit : UserDataSaveBit
{
    public override string name => "PveActivityBit";

    /// <summary>The names of the hub's open features, in the order in which they opened.</summary>
    public List<string> UnlockedFeatures { get; set; } = [];
}
