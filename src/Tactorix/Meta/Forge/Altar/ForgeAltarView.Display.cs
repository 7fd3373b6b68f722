/*
 * Shows the grade reached so far, and plays the craft. SetEquipItemState and SetBarProgress draw a
 * grade, SetToEmptyState goes back to the default look, and ShowCraftEffect runs the sparks and
 * then reveals the item. InitializeDisplay must come first, since it gives the bar its tween time
 * and puts everything in its default state.
 */
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Results;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Meta.Forge.Altar;

// The grade that the components reach, and the item that comes of them.
public sealed partial class ForgeAltarView
{
    // From the blueprint.
    private Transform _rotationBar = null!;
    private float _minRotationValue;
    private float _maxRotationValue;
    private float _tweenTimeDuration;
    private List<SceneItem> _stars = [];
    private SceneItem _fireEffect = null!;
    private CanvasImage _frame = null!;
    private CanvasImage _undefinedImage = null!;
    private CanvasText _undefinedText = null!;
    private SceneItem _undefinedPool = null!;
    private SceneItem _equipImage = null!;
    private EquipItem _equipItem = null!;
    private CanvasImage _rewardLight = null!;
    private CraftAnimationController _craftAnimationController = null!;
    private SceneItem _craftEffect = null!;
    private ForgeScenery _scenery = null!;

    private ProgressBarTurnController? _progressBarTurnController;
    /// <summary>
    /// The blueprint's own colours, read on first use. The whole list is built before any graphic
    /// is tinted, so it can't pick up a grade's colour.
    /// </summary>
    private List<(Graphic Graphic, Color Color)>? _defaultColors;
    /// <summary>
    /// The promise of the latest craft, null before the first one. It is ended by the timer after
    /// the sparks arrive, or by the window being disabled.
    /// </summary>
    private Deferred? _craftSeen;

    private ProgressBarTurnController Bar => _progressBarTurnController ??= new(_rotationBar, _minRotationValue, _maxRotationValue);

    private List<(Graphic Graphic, Color Color)> DefaultColors =>
        _defaultColors ??= [.. new Graphic[]
        {
            _frame, _undefinedText, _undefinedImage, _rewardLight,
        }.Select(graphic => (graphic, graphic.Color))];

    public void SetEquipItemState(CraftValueKey state)
    {
        _fireEffect.SetActive(true);
        _scenery.ShowHeat(state);
        ShowStars(state.inner_id);
        var color = RarityColorsController.GetColor(state.rarity);
        // The reward light is in the list only to be reset by ShowDefaultLook, so it is skipped
        // here. The others keep their own alpha: one at 0.5 stays at 0.5 in the new colour.
        foreach (var (graphic, own) in DefaultColors)
            if (graphic != _rewardLight)
                graphic.Color = color.WithAlpha(own.A);
    }

    public void SetBarProgress(long currentCraftValue, long minCraftValue, long maxCraftValue) =>
        Bar.SetBarProgress(currentCraftValue, minCraftValue, maxCraftValue);

    public void SetToEmptyState()
    {
        // The bar winds back over time, while the rest of the look changes at once.
        Bar.SetProgressBarToDefaultStateWithAnimation();
        ShowDefaultLook();
    }

    /// <summary>Sparks fly from the slots that show a stack now.</summary>
    public IPromise ShowCraftEffect(IEquipData equipData)
    {
        var seen = _craftSeen = new();
        _craftAnimationController.Animate(_forgeItemList).Surely(this).Done(() =>
        {
            // The local variable ties this callback to its own craft, even if the field has moved
            // on to another. If the window was disabled while the sparks flew, the promise has
            // ended and no result is shown.
            if (!BaseDeferred.IsPending(seen))
                return;
            _craftEffect.SetActive(true);
            _equipImage.SetActive(true);
            _equipItem.Init(equipData, showAmount: false);
            _scenery.Celebrate();
            // Both waits start now and run side by side, so the hide delay is not added to the
            // result delay. The controller may be destroyed before the second one ends, hence
            // Live.
            Initializer.WaitForSeconds(_craftAnimationController.delayBeforeShowCraftResult, seen.End);
            Initializer.WaitForSeconds(_craftAnimationController.delayBeforeHide, () => _craftAnimationController.Live()?.HideElements());
        });
        return seen;
    }

    /// <summary>A craft must not keep the buttons locked when its window has gone.</summary>
    protected override void OnDisabled()
    {
        if (_craftSeen != null)
            Initializer.WaitForOneFrame(_craftSeen.End);
    }

    private void InitializeDisplay()
    {
        Bar.SetTweenTimeDuration(_tweenTimeDuration);
        Bar.SetProgressBarToDefaultWithoutAnimation();
        ShowDefaultLook();
    }

    private void ShowDefaultLook()
    {
        _undefinedPool.SetActive(true);
        _equipImage.SetActive(false);
        _fireEffect.SetActive(false);
        _craftEffect.SetActive(false);
        foreach (var (graphic, own) in DefaultColors)
            graphic.Color = own;
        ShowStars(0);
    }

    private void ShowStars(int count) => _stars.ShowFirst(count);
}
