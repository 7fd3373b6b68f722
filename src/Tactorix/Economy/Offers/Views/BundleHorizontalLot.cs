/*
 * Draws an offer as a card that can rest in its final state or play its show animation. Init fills
 * it through BundleCore and ends in the resting state, so PrepareForAnimation, which makes the
 * card invisible, has to come after Init and before PlayAnimation. Rewards go into a single row if
 * they fit and into the base's table if not. Cards are filled again for other offers, so the lock,
 * the rows and the picture's placement are set anew rather than assumed.
 */
using System.Numerics;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Economy.Offers.Views;

/// <summary>An offer as a card among others.</summary>
public sealed class BundleHorizontalLot : BundleCore, IRecyclingCell
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");

    private readonly RectTransformHelper _rectTransformHelper = new();
    private readonly ClonableRectTransform _girlDefaultTransform = new();

    // From the blueprint.
    private Animator _animator = null!;
    private SceneItem fadeLock = null!;
    private CanvasGroup alpha = null!;
    /// <summary>
    /// Separate from the base's table, so this class has to hide and release these cards itself.
    /// </summary>
    private List<RewardVisualContainer> _oneRowElements = [];
    private SceneItem _oneRowRewards = null!;
    private RectTransform _twoRowsRewards = null!;
    private Vector2 _twoRowsPosition, _twoRowsPositionWithTape;

    protected override BundleUtils.VisualViewType ViewType => BundleUtils.VisualViewType.Horizontal;

    public override void Init(
        IBundleData bundleData, IBundleGroupData bundleGroupData, IMiniEventColorsPreset visualHelper, bool isNeedBigVisualPattern,
        Action<SuperBundleInfo>? onEnableBundlePattern)
    {
        base.Init(bundleData, bundleGroupData, visualHelper, isNeedBigVisualPattern, onEnableBundlePattern);
        fadeLock.SetActive(BundleUtils.CantBuyBundle(bundleGroupData, bundleData));
        // Comes last, so that a card reused in the middle of its animation still ends up fully
        // visible.
        SetDefaultState();
    }

    /// <summary>Jumps to the end of the show animation.</summary>
    public void SetDefaultState()
    {
        // The last argument is normalised time, where 1 is the end of the state. The animator is
        // then switched off, so the alpha is written by hand.
        _animator.Play("Show", 0, 1);
        _animator.Enabled = false;
        alpha.Alpha = 1;
    }

    public void PrepareForAnimation()
    {
        // Switched off first, so that the animator does not write over the alpha set here.
        _animator.Enabled = false;
        alpha.Alpha = 0;
    }

    public void PlayAnimation(bool fromMainWindow)
    {
        // Both SetDefaultState and PrepareForAnimation leave the animator off, and it would not
        // advance without this. Time 0 then starts the state from its beginning.
        _animator.Enabled = true;
        _animator.SetTrigger(ShowTrigger);
        _animator.Play("Show", 0, 0);
    }

    public void Rebind() => _animator.Rebind();

    public override void Dispose()
    {
        base.Dispose();
        _oneRowElements.ForEach(card => card.PushToPool());
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _rectTransformHelper.InitDefaultBlueprintValues(_girlDefaultTransform, ImageGirlRectTransform);
    }

    protected override void SetRewards(List<IReward> rewardsList, int bundleId)
    {
        // Must precede the base call, which hides only its own table and then switches on the
        // cards it fills. Afterwards it would hide the new rewards.
        _oneRowElements.ForEach(card => card.Owner.SetActive(false));
        base.SetRewards(rewardsList, bundleId);
    }

    protected override RewardVisualContainer GetTableElement(
        int index, int rewardsCount, bool hasBigReward, IReadOnlyList<RewardVisualContainer> tableElements)
    {
        // With three cards in the row, three rewards use it and a fourth sends them all to the
        // base's table. The base asks for no more cards than its own table has, even when the
        // single row is used.
        var fitsOneRow = rewardsCount <= _oneRowElements.Count;
        _oneRowRewards.SetActive(fitsOneRow);
        _twoRowsRewards.Owner.SetActive(!fitsOneRow);
        return fitsOneRow ? _oneRowElements[index] : base.GetTableElement(index, rewardsCount, hasBigReward, tableElements);
    }

    /// <summary>
    /// Moves only the two-row block; the single row stays where it is with or without a ribbon.
    /// </summary>
    protected override void UpdateVisualsForTape(bool hasTape) =>
        _twoRowsRewards.AnchoredPosition = hasTape ? _twoRowsPositionWithTape : _twoRowsPosition;

    protected override void SetRectTransform(TopElement topElement)
    {
        if (ImageGirlRectTransform.Live() is not { } picture)
            return;
        // Without a setup for this layout the blueprint's placement comes back, which undoes what
        // an earlier offer did to the reused card.
        if (topElement is { _useRectTransformOptions: true, _rectTransformSetupForHorizontalView: { } setup })
            _rectTransformHelper.SetRectTransformDataFromConfig(picture, setup, _girlDefaultTransform);
        else
            _rectTransformHelper.ResetRectTransformValueToDefault(picture, _girlDefaultTransform);
        picture.Owner.SetActive(true);
    }
}
