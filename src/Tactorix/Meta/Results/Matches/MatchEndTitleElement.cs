using Tactorix.Battle.Data.Modes;
using Tactorix.Config.Texts;
using Tactorix.Net.Rewards;

namespace Tactorix.Meta.Results.Matches;

/// <summary>The title of a victory or of a defeat, with the place and a remark on it.</summary>
public sealed class MatchEndTitleElement : SceneNode
{
    private readonly MatchResultTipGenerator _tipGenerator = new();

    // From the blueprint.
    private CanvasText matchResultTitle = null!;
    private CanvasText matchPlace = null!;
    private CanvasText placeTipLabel = null!;
    private CanvasText rewardTipLabel = null!;
    private SceneItem _subTitleElement = null!;

    /// <summary>The match has won the day's chest, or it waits already.</summary>
    public bool chestActive { get; private set; }

    /// <summary>There is something to say about the day's chest.</summary>
    public bool chestDescriptionActive { get; private set; }

    public void Init(int place, bool isVictory, ModeType mode)
    {
        ShowTitle(isVictory, withPlace: true);
        Localization.Localize(matchPlace, $"#match_place?place={place}");
        _tipGenerator.LocalizeSubheader(place, placeTipLabel, placeTipLabel);
        var chest = mode == ModeType.Ranked ? RewardsHandler.Instance.DailyRewardInfo?.State : null;
        chestActive = isVictory && chest is RewardState.FightToGet or RewardState.ReadyForClaim;
        chestDescriptionActive = chestActive || chest == RewardState.FightToGet;
        rewardTipLabel.Owner.SetActive(chestDescriptionActive);
        if (chestDescriptionActive)
            Localization.Localize(rewardTipLabel, isVictory ? "#match_complete_reward_tip_victory" : "#match_complete_reward_tip_defeat");
    }

    /// <summary>The title alone, for fights and puzzles that have no places.</summary>
    public void InitPVE(bool isVictory)
    {
        ShowTitle(isVictory, withPlace: false);
        rewardTipLabel.Owner.SetActive(false);
        chestActive = chestDescriptionActive = false;
    }

    private void ShowTitle(bool isVictory, bool withPlace)
    {
        Localization.Localize(matchResultTitle, isVictory ? "#match_result_victory" : "#match_result_defeat");
        _subTitleElement.SetActive(withPlace);
        matchPlace.Owner.SetActive(withPlace);
        placeTipLabel.Owner.SetActive(withPlace);
    }
}
