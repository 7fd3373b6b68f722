namespace Tactorix.Player.SaveBits;

public sealed class IdleRewardsBit : UserDataSaveBit
{
    public override string name => "IdleRewardsBit";

    public DateTime RefreshTime { get; set; }

    /// <summary>Row of the table "IdleRewards" to the reward drawn for it.</summary>
    public Dictionary<int, string> CurrentRewards { get; set; } = [];
    public List<int> ClaimedRewards { get; set; } = [];
    public int CurrentPlaytime { get; set; }
    public int TotalPlaytime { get; set; }
}
