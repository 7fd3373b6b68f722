using Tactorix.Journey.Services;
using Tactorix.Net;

namespace Tactorix.Journey.Trophies;

public interface ITrophyGetUserData
{
    /// <summary>0 while none runs.</summary>
    int TrophyId();

    int CurrentProgress();

    DateTime TrophyStartDateTime();

    /// <summary>The step claimed most recently, which need not be the highest; 0 for none.</summary>
    int FreeLastClaimed();

    /// <inheritdoc cref="FreeLastClaimed"/>
    int PremiumLastClaimed();

    bool IsPremium();

    /// <summary>Not saved: false after a restart, until the controller is asked for the time left.</summary>
    bool OutOfTime();

    bool IsTrophyExists();

    bool IsPremiumLastShown();

    IReadOnlyList<int> GetFreeClaimedSteps();

    IReadOnlyList<int> GetPremiumClaimedSteps();

    /// <summary>
    /// While the campaign's record can't be read, its wins are wrong: they neither start a trophy over the running one nor advance it.
    /// </summary>
    void Freeze();
}

/// <summary>Only a new trophy and a claim are sent; progress and premium reach the server with the won fight and the purchase.</summary>
public interface ITrophySetUserData
{
    void SetNewTrophy(int id);

    /// <summary>Grants the rewards, without asking whether they were claimed before.</summary>
    void SetClaimed(IEnumerable<ITrophyReward> rewards);

    void UpdateProgress(int progress);

    void SetPremium();

    void SetOutOfTime();

    void SetPremiumLastShown();
}

/// <summary>The only way to the <see cref="TrophyBit"/>.</summary>
public sealed class TrophyUserDataManager : ITrophyGetUserData, ITrophySetUserData
{
    private readonly TrophyBit _bit = new();
    private readonly IProfileHandler _profile = JourneyServices.Required<IProfileHandler>();
    private readonly IJourneyUserRewardModule _rewardModule;

    private bool _isOutOfTime, _isFrozen;

    public TrophyUserDataManager(IJourneyUserRewardModule rewardModule)
    {
        _rewardModule = rewardModule;
        _bit.Load();
    }

    public int TrophyId() => _bit.TrophyId;

    public int CurrentProgress() => _bit.Progress;

    public DateTime TrophyStartDateTime() => _bit.StartDateTime;

    public int FreeLastClaimed() => _bit.ClaimedFreeSteps.LastOrDefault();

    public int PremiumLastClaimed() => _bit.ClaimedPremiumSteps.LastOrDefault();

    public bool IsPremium() => _bit.IsPremium;

    public bool OutOfTime() => _isOutOfTime;

    public bool IsTrophyExists() => _bit.TrophyId != 0;

    public bool IsPremiumLastShown() => _bit.IsPremiumLastShown;

    public IReadOnlyList<int> GetFreeClaimedSteps() => _bit.ClaimedFreeSteps;

    public IReadOnlyList<int> GetPremiumClaimedSteps() => _bit.ClaimedPremiumSteps;

    public void Freeze() => _isFrozen = true;

    public void SetNewTrophy(int id)
    {
        if (_isFrozen)
            return;
        _bit.Start(id, DateTimeModule.ServerNow);
        _isOutOfTime = false;
        var action = _profile.InitAction(UpdateActionType.TrophyUpdate);
        _profile.AddData(action, "update_time", _bit.StartDateTime);
        _profile.AddData(action, "trophy_id", id);
        _profile.FinishAction(action);
    }

    public void SetClaimed(IEnumerable<ITrophyReward> rewards)
    {
        var action = _profile.InitAction(UpdateActionType.TrophyClaim);
        List<int> free = [], premium = [];
        foreach (var row in rewards)
        {
            _rewardModule.ApplyReward(row.JourneyRewardInfo, action);
            if (row.TrophyAccess == TrophyAccess.Free)
                free.Add(row.StepNum);
            else if (_bit.IsPremium)
                premium.Add(row.StepNum);
        }
        _bit.ClaimedFreeSteps.AddRange(free);
        _bit.ClaimedPremiumSteps.AddRange(premium);
        _profile.AddData(action, "free_steps", free);
        _profile.AddData(action, "premium_steps", premium);
        _profile.FinishAction(action);
    }

    public void UpdateProgress(int progress)
    {
        if (!_isFrozen)
            _bit.Progress = progress;
    }

    public void SetPremium() => _bit.IsPremium = true;

    public void SetOutOfTime() => _isOutOfTime = true;

    public void SetPremiumLastShown() => _bit.IsPremiumLastShown = true;
}
