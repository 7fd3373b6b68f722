namespace Tactorix.Player.SaveBits;

/// <summary>How many cards of chests the player may still turn over.</summary>
public sealed class MultichestCounterBit : UserDataSaveBit
{
    public override string name => "MultichestCounterBit";

    public int CurrentCardCount { get; set; }
    public DateTime LastRefreshTime { get; set; }

    protected override bool StartsAnewWhenBroken => true;
}
