using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Journey.GemFund;

/// <summary>The player's gem fund. The server chooses it.</summary>
public sealed class GemFundBit : UserDataSaveBit
{
    public override string name => "GemFundBit";

    public int GemFundId { get; set; }

    public List<int> ClaimedSteps { get; set; } = [];

    /// <summary>The smallest date until the offer has been shown.</summary>
    public DateTime OfferStartDate { get; set; }

    public bool GemFundBought { get; set; }

    public bool GemFundShown { get; set; }
}

public interface IGemFundGetUserData
{
    /// <inheritdoc cref="GemFundBit.OfferStartDate"/>
    DateTime FirstShownDate { get; }

    bool IsGemFundBought { get; }

    int GemFundId { get; }

    /// <summary>A new list of step ids.</summary>
    List<int> GetClaimedSteps();
}

public interface IGemFundSetUserData
{
    /// <summary>In memory only: the server learns it from the purchase.</summary>
    void SetGemFundBought();

    /// <returns>
    /// The finished action, to which the caller applies the rewards in the same frame; null, with nothing recorded, without rewards.
    /// </returns>
    ProfileUpdateData? SetStepsClaimed(
        int gemFundId, IReadOnlyList<int> stepIds, int beatenBossCount, IReadOnlyList<IRewardInfo> claimRewards);

    /// <summary>Only the first call for a profile does anything.</summary>
    void SetOfferStartDate();

    /// <summary>In memory only.</summary>
    void SetGemFundId(int id);
}

/// <summary>The only way to the <see cref="GemFundBit"/>.</summary>
public sealed class GemFundUserDataManager : IGemFundGetUserData, IGemFundSetUserData
{
    private readonly GemFundBit _bit = new();
    private readonly IProfileHandler _profile = JourneyServices.Required<IProfileHandler>();

    public GemFundUserDataManager() => _bit.Load();

    public DateTime FirstShownDate => _bit.OfferStartDate;

    public bool IsGemFundBought => _bit.GemFundBought;

    public int GemFundId => _bit.GemFundId;

    public List<int> GetClaimedSteps() => [.. _bit.ClaimedSteps];

    public void SetGemFundBought() => _bit.GemFundBought = true;

    public ProfileUpdateData? SetStepsClaimed(
        int gemFundId, IReadOnlyList<int> stepIds, int beatenBossCount, IReadOnlyList<IRewardInfo> claimRewards)
    {
        if (claimRewards.Count == 0)
            return null;
        _bit.ClaimedSteps.AddRange([.. stepIds.Except(_bit.ClaimedSteps)]);
        var action = _profile.InitAction(UpdateActionType.GemFundClaim);
        _profile.AddData(action, "steps", stepIds.ToList());
        _profile.AddData(action, "id", GemFundId);
        _profile.FinishAction(action);
        return action;
    }

    public void SetOfferStartDate()
    {
        if (FirstShownDate != DateTime.MinValue)
            return;
        _bit.OfferStartDate = DateTimeModule.ServerNow;
        var action = _profile.InitAction(UpdateActionType.GemFundStart);
        _profile.AddData(action, "started_on", FirstShownDate);
        _profile.AddData(action, "id", GemFundId);
        _profile.FinishAction(action);
    }

    public void SetGemFundId(int id) => _bit.GemFundId = id;
}
