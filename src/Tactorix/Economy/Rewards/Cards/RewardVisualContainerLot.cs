/*
 * Shows a lot's reward in one of two cells that share its place. Init picks the cell by the kind
 * of reward; Prepare then switches the cells and resets position and scale, the chosen cell is
 * filled, and ShowAmounts decides last which numbers and icons stay visible. This order matters,
 * because filling the large cell switches its own count and icon on. The effect, mark and
 * animation calls go to the large cell.
 */
using System.Numerics;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Economy.Rewards.Cards;

/// <summary>The reward of a lot: figures, resources and items with a picture in the large cell, anything else in the small one.</summary>
public sealed class RewardVisualContainerLot : SceneNode
{
    // From the blueprint.
    private RewardVisualContainerBig _bigRewards = null!;
    private RewardVisualContainer _smallRewards = null!;
    private RectTransform _bigRewardScaleContainer = null!;
    private RectTransform _smallRewardScaleContainer = null!;
    private Vector3 cardScale = new(1.375f, 1.375f, 1);
    private Vector3 monsterScale = new(1.375f, 1.375f, 1);
    private Vector3 normalScale = new(1.3f, 1.3f, 1);
    /// <summary>
    /// Raises a monster by 7.5 units; other rewards stay at zero.
    /// </summary>
    private Vector3 monsterRewardPosition = new(0, 7.5f, 0);

    /// <summary>Whether a resource's picture sparkles.</summary>
    public bool IsActiveResourcesFx { get; set; } = true;

    public void Init(IReward reward, string pictureId, VisualOptions options)
    {
        switch (reward.RewardType)
        {
            case RewardType.monster or RewardType.resource:
            case RewardType.item when !string.IsNullOrEmpty(pictureId):
                ShowResourceOrMonster(reward, pictureId, options);
                break;
            case RewardType.avatar:
                Prepare(isBig: true, monsterScale);
                // The pedestal needs no picture, hence the empty id. A click opens the
                // customization view instead of the reward's info.
                _bigRewards.Init(reward, "", options, () => ShowCustomization(reward, [reward.GetID()]));
                ShowAmounts(small: false, big: false);
                break;
            default:
                Prepare(isBig: false, cardScale);
                _smallRewards.Init(reward, options);
                // A single piece shows no number: quantity 1 hides it, 2 shows it.
                ShowAmounts(small: reward.Quantity > 1, big: false);
                break;
        }
    }

    public void SetActiveResourcesFx(bool isActive)
    {
        // Remembered as well as applied, so that the next resource shown by Init follows it too.
        IsActiveResourcesFx = isActive;
        _bigRewards.SetActiveResourceFx(isActive);
    }

    public void UpdatePimpNew(VisualOptions options) => _bigRewards.UpdatePimpNew(options);

    /// <summary>Lets a figure come in after <see cref="Hide"/>. Other rewards stay as they are.</summary>
    public void AnimateShow() => _bigRewards.AnimateShow();

    public void Hide() => _bigRewards.AnimateHide(instantComplete: true);

    private void ShowResourceOrMonster(IReward reward, string pictureId, VisualOptions options)
    {
        var isMonster = reward.RewardType == RewardType.monster;
        Prepare(isBig: true, isMonster ? monsterScale : normalScale);
        _bigRewards.Init(reward, pictureId, options);
        // After Prepare, which has just set the position to zero.
        if (isMonster)
            _bigRewards.Transform.LocalPosition = monsterRewardPosition;
        ShowAmounts(small: false, big: true);
        // After Init, since the effect belongs to the picture that Init puts into the slot. For a
        // monster this does nothing.
        _bigRewards.SetActiveResourceFx(IsActiveResourcesFx);
    }

    private void Prepare(bool isBig, Vector3 scale)
    {
        _bigRewards.Owner.SetActive(isBig);
        _smallRewards.Owner.SetActive(!isBig);
        // Takes back the raise that an earlier monster may have left.
        _bigRewards.Transform.LocalPosition = Vector3.Zero;
        _bigRewardScaleContainer.LocalScale = _smallRewardScaleContainer.LocalScale = scale;
    }

    private void ShowAmounts(bool small, bool big)
    {
        _smallRewards.Number.SetActive(small);
        _bigRewards.Count.SetActive(big);
        // CurrentReward is read only when big is true, and the one caller that passes true has
        // filled the large cell just before.
        _bigRewards.ImageWithResizeSettings.Live()?.SetActive(big && _bigRewards.CurrentReward!.GetIcon().Length > 0);
    }
}
