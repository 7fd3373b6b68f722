/*
 * Keeps the player's battle pass state as plain values that are saved with the profile. Nothing is
 * checked here, so the code that writes them must keep points, step and lists in agreement.
 */
namespace Tactorix.Player.SaveBits;

public sealed class BattlePassBit : UserDataSaveBit
{
    public override string name => "BattlePassBit";

    /// <summary>-1 before the first one.</summary>
    public int BattlePassId { get; set; } = -1;
    public int BattlePassPoints { get; set; }
    public int CurrentStep { get; set; } = 1;
    public DateTime StartedAt { get; set; }
    /// <summary>
    /// A list doesn't refuse duplicates: look for a step before adding it.
    /// </summary>
    public List<int> AppliedFreeSteps { get; set; } = [];
    public List<int> AppliedPremiumSteps { get; set; } = [];
    public int AppliedFreeEndlessRewards { get; set; }
    public bool IsPremium { get; set; }
    public List<int> UncollectedQueue { get; set; } = [];
    public List<int> CollectedQueue { get; set; } = [];
    public List<int> ResultQueue { get; set; } = [];
    public bool FinalRewardApplied { get; set; }

    protected override bool StartsAnewWhenBroken => true;
}
