/*
 * Shows the campaign's sector screen and reports what happens on it to a single
 * ISectorEventReceiver. Init stores the receiver and wires the buttons to it; showing, frames,
 * focus, language changes and disposal reach it through the stored field and are dropped while
 * that is null. In the other direction the caller pushes in the map, pin, background, labels,
 * timers and badges, and the view decides nothing about the campaign itself. SetWarlordPoint has
 * to come before SetWarlordPosition, and ReleaseGemsBar changes what the next OnFocus does.
 */
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Map.Cells;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Scrolling;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Journey.Map;

public interface ISectorEventReceiver
{
    void OnCloseAction();
    void OnOpenIdleChestAction();
    void OnOpenFastRewardsAction();
    void OnOpenStartFightAction();
    void OnOpenIslandMapAction();
    void OnOpenTrophyAction();
    void OnGemFundAction();
    void OnShowHeroesAction();
    void OnSettingsAction(SceneItem button, Animator? animator);
    void OnWindowShown();
    void OnWindowUpdated();
    void OnWindowFocused();
    void OnWindowUnfocused();
    void OnLanguageChanged();

    /// <summary>The window is destroyed at the end of this frame.</summary>
    void OnWindowUnloaded();
}

/// <summary>The campaign's main screen: the map of one sector, with the buttons of the side tracks around it.</summary>
public sealed class SectorView : JourneyWindow<SectorView>, IResourceBars
{
    /// <summary>
    /// The normal bounce of the map's scroll area, which Show(Action) puts back after having set it
    /// to 0.
    /// </summary>
    private const float Elasticity = 0.2f;

    // From the blueprint.
    private CustomScrollRectCNVS _customScrollRectCnvs = null!;
    private AutoResourceContainerCNVS _goldContainer = null!, _gemsContainer = null!;
    private SceneItem _resourcesContainer = null!;
    private CNVSButtonListener _closeButton = null!, _tropheyButton = null!,
        _mapButton = null!, _heroesButton = null!, _startFightButton = null!,
        _idleChestButton = null!, _fastRewardsButton = null!, _gemFundButton = null!, _settingsButton = null!;
    private GenericHintHandler _sectorDescrHint = null!;
    private CanvasText _sectorLabel = null!, _mapLabel = null!, _startBattleLabel = null!,
        _gemFundLabel = null!, _trophyTimerLabel = null!, _gemFundTimerLabel = null!;
    private Transform _sectorMapParent = null!, _warlordPointParent = null!, _rewardUpdageNotifierParent = null!;
    private CanvasImage _lowResSprite = null!, _sectorBG = null!;
    private AnimatedIdleChest _animatedIdleChest = null!;
    private IdleChestTimeStateGetter _idleChestStateGetter = null!;
    /// <summary>
    /// Duration of the placeholder's fade in SetBackground.
    /// </summary>
    private float _swapTime;
    private WarlordAnimationSettings _animationSettings = null!;
    /// <summary>
    /// May be null, so the receiver of OnSettingsAction has to cope without an animator.
    /// </summary>
    private Animator? _settingsAnimator;
    private BaseAnimationActor _fingerOnFight = null!;
    private CanvasGroup _fightButtonCanvas = null!;
    private SectorCellPointer _cellPointer = null!;
    private SceneItem _trophyPimp = null!, _gemFundPimp = null!, _fastRewardsPimp = null!,
        _heroesPimp = null!, _heroesPimpNew = null!, _gemFundTimerGO = null!;

    /// <summary>
    /// Null until SetNewSector is called. The view owns the map from then on and destroys its scene
    /// object when another takes its place.
    /// </summary>
    private SectorCellsMap? _spawnedSector;
    private WarlordPoint? _warlordPoint;
    private ISectorEventReceiver? _eventReceiver;
    /// <summary>
    /// One-shot flag: ReleaseGemsBar sets it, and the next OnFocus reads and clears it.
    /// </summary>
    private bool _skipUpdatingGemsOnNextWindowFocus;

    /// <summary>Where a resource flies to; null for one that has no counter here.</summary>
    public static Transform? GetCurrentResourceTarget(ResourceType resourceType) =>
        resourceType == ResourceType.gold ? instance._goldContainer.GetImageTransform()
        : resourceType == ResourceType.gems ? instance._gemsContainer.GetImageTransform()
        : null;

    public Transform GetSpawnTransform() => _sectorMapParent;

    public Transform GetWarlordPointTransform() => _warlordPointParent;

    public Transform GetRewardUpdageNotifierParent() => _rewardUpdageNotifierParent;

    public AnimatedIdleChest GetIdleChest() => _animatedIdleChest;

    public IIdleChestStateGetter GetIdleChestFillCalc() => _idleChestStateGetter;

    public SceneItem GetResourcesContainer() => _resourcesContainer;

    public WarlordAnimationSettings GetAnimationSettings() => _animationSettings;

    public SectorCellPointer GetCellPointer() => _cellPointer;

    /// <summary>
    /// Returns false and a default position for a resource without a counter here, so check the
    /// result before using the position.
    /// </summary>
    public bool TryGetResourceIconPosition(ResourceType resourceType, out Vector3 position)
    {
        var icon = GetCurrentResourceTarget(resourceType);
        position = icon != null ? icon.Position : default;
        return icon != null;
    }

    /// <summary>Gold only: the gems are held for the rewards of ranks.</summary>
    public void HoldResource(ResourceType resourceType, int? amount)
    {
        if (resourceType == ResourceType.gold)
            _goldContainer.HoldAt(amount);
    }

    public void Init(ISectorEventReceiver eventReceiver)
    {
        // Window callbacks read this field when they fire, while the buttons below are bound
        // directly to the argument.
        _eventReceiver = eventReceiver;
        ButtonEventListener.SetFunctionToButton(_closeButton, eventReceiver.OnCloseAction);
        ButtonEventListener.SetFunctionToButton(_startFightButton, eventReceiver.OnOpenStartFightAction);
        ButtonEventListener.SetFunctionToButton(_tropheyButton, eventReceiver.OnOpenTrophyAction);
        ButtonEventListener.SetFunctionToButton(_idleChestButton, eventReceiver.OnOpenIdleChestAction);
        ButtonEventListener.SetFunctionToButton(_fastRewardsButton, eventReceiver.OnOpenFastRewardsAction);
        ButtonEventListener.SetFunctionToButton(_mapButton, eventReceiver.OnOpenIslandMapAction);
        ButtonEventListener.SetFunctionToButton(_heroesButton, eventReceiver.OnShowHeroesAction);
        ButtonEventListener.SetFunctionToButton(_gemFundButton, eventReceiver.OnGemFundAction);
        // A lambda, because the receiver's method takes arguments: the button's own scene item and
        // the animator, which is read at the click.
        ButtonEventListener.SetFunctionToButton(_settingsButton, () =>
            eventReceiver.OnSettingsAction(_settingsButton.Owner, _settingsAnimator));
    }

    /// <summary>Stops notifying a presenter that no longer exists.</summary>
    public void Unbind() => _eventReceiver = null;

    /// <summary>
    /// The returned promise is Steps.None and not that of ShowWindow, so it tells nothing about
    /// when the window is up; use onCompleteShow for that.
    /// </summary>
    public override IPromise Show(Action? onCompleteShow)
    {
        // No bounce while the window is being shown. The value is restored in Always, thus also
        // when showing fails, and before onCompleteShow runs.
        _customScrollRectCnvs.Elasticity = 0;
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false).Always(() =>
        {
            _customScrollRectCnvs.Elasticity = Elasticity;
            onCompleteShow?.Invoke();
        });
        return Steps.None;
    }

    /// <summary>
    /// Adding delegates accepts a null onAnimation, in which case the receiver's call stands alone.
    /// Otherwise the caller's action runs first and the receiver hears of it second.
    /// </summary>
    public override void Show(Action? onAnimation, Action? onHideAction = null) =>
        base.Show(onAnimation + (() => _eventReceiver?.OnWindowShown()), onHideAction);

    /// <summary>
    /// Leaves by switching to the main window, with clouds and without a fade.
    /// </summary>
    public override void Close() => WindowSwitcher.GoToMainWindow(showFade: false, showClouds: true);

    public override void OnFocus()
    {
        base.OnFocus();
        // Gold is refreshed at every focus, gems only if no release came just before. After
        // ReleaseGemsBar the first focus updates gold alone, and the second updates both.
        UpdateResource(updateGems: !_skipUpdatingGemsOnNextWindowFocus);
        _skipUpdatingGemsOnNextWindowFocus = false;
        // Told after the counters are refreshed, so whatever the receiver does to them here is not
        // overwritten by this focus.
        _eventReceiver?.OnWindowFocused();
        _animatedIdleChest.StartAnimations();
    }

    public override void OnUnfocus()
    {
        base.OnUnfocus();
        _eventReceiver?.OnWindowUnfocused();
        _animatedIdleChest.StopAnimations();
    }

    public override void Dispose()
    {
        // Must precede Unbind, which clears the field; in the other order the receiver would never
        // learn that the window is gone.
        _eventReceiver?.OnWindowUnloaded();
        Unbind();
        base.Dispose();
    }

    public void SetActive(bool isActive) => Owner.SetActive(isActive);

    /// <summary>
    /// Sets the counters without animation or effect. Passing ignoreHolding as false leaves a held
    /// counter's hold in force.
    /// </summary>
    public void UpdateResource(bool updateGems)
    {
        _goldContainer.UpdateResource(animate: false, useEffect: false, ignoreHolding: false);
        if (updateGems)
            _gemsContainer.UpdateResource(animate: false, useEffect: false, ignoreHolding: false);
    }

    /// <summary>
    /// Stays in force until ReleaseGemsBar; HoldResource doesn't touch the gems.
    /// </summary>
    public void HoldGemsBar() => _gemsContainer.Hold();

    public void ReleaseGemsBar()
    {
        // The release below animates the gems to their new amount. A focus arriving meanwhile
        // would set the counter without animation, so it is told to leave the gems out once.
        _skipUpdatingGemsOnNextWindowFocus = true;
        _gemsContainer.Release(animate: true, effect: true);
    }

    /// <summary>Destroys the previous map.</summary>
    public void SetNewSector(SectorCellsMap map) => Replace(ref _spawnedSector, map);

    /// <summary>Destroys the previous pin.</summary>
    public void SetWarlordPoint(WarlordPoint point) => Replace(ref _warlordPoint, point);

    /// <param name="sprite">Null keeps the placeholder.</param>
    public void SetBackground(Sprite? sprite)
    {
        // With a sprite, the real background is switched on first and the placeholder then fades
        // out. Without one, the background object is hidden and the placeholder stands in for it.
        _sectorBG.Sprite = sprite;
        _sectorBG.Owner.SetActive(sprite != null);
        if (sprite == null)
        {
            // An earlier fade may have left the placeholder transparent and inactive, so both its
            // colour and its active state are restored.
            _lowResSprite.Color = Color.White;
            _lowResSprite.Owner.SetActive(true);
            return;
        }
        // Starts from the current colour, so a second background in a row, with the placeholder
        // already at alpha 0, brings no visible fade. The object is switched off only at the end,
        // or the fade could not be seen.
        Tween.Color(() => _lowResSprite.Color, color => _lowResSprite.Color = color, Color.White.WithAlpha(0), _swapTime)
            .SetTarget(_lowResSprite).OnComplete(() => _lowResSprite.Owner.SetActive(false));
    }

    /// <summary>
    /// Needs a pin from SetWarlordPoint; without one both branches throw a null reference
    /// exception. With animation the promise is that of the pin's move, otherwise the pin is placed
    /// at once and Steps.None is returned.
    /// </summary>
    public IPromise SetWarlordPosition(bool needAnimate)
    {
        if (needAnimate)
            return _warlordPoint!.Move();
        _warlordPoint!.InitPosition();
        return Steps.None;
    }

    public void InitLabelData(string sectorName, string mapLabel, string startFightLabel, string gemFundLabel)
    {
        Localization.Localize(_sectorLabel, sectorName);
        Localization.Localize(_mapLabel, mapLabel);
        Localization.Localize(_startBattleLabel, startFightLabel);
        Localization.Localize(_gemFundLabel, gemFundLabel);
    }

    public void InitSectorDescriptionHint(string title, string description) => _sectorDescrHint.SetProvider(title, description);

    public void SetTrophyTimer(string text) => SetTimer(_trophyTimerLabel, text);

    public void SetGemFundTimer(string text) => SetTimer(_gemFundTimerLabel, text);

    public void SetTrophyButtonVisible(bool isVisible) => _tropheyButton.Owner.SetActive(isVisible);

    public void SetTrophyPimpActive(bool isActive) => _trophyPimp.SetActive(isActive);

    public void SetGemFundButtonActive(bool isActive) => _gemFundButton.Owner.SetActive(isActive);

    public void SetGemFundPimpActive(bool isActive) => _gemFundPimp.SetActive(isActive);

    /// <summary>The timer takes the caption's place.</summary>
    public void SetGemFundTimerActive(bool isActive)
    {
        _gemFundTimerGO.SetActive(isActive);
        _gemFundLabel.Owner.SetActive(!isActive);
    }

    public void SetFastRewardsButtonActive(bool isActive) => _fastRewardsButton.Owner.SetActive(isActive);

    public void SetFastRewardsPimpActive(bool isActive) => _fastRewardsPimp.SetActive(isActive);

    public void SetHeroesPimpActive(bool isActive) => _heroesPimp.SetActive(isActive);

    public void SetHeroesPimpNewActive(bool isActive) => _heroesPimpNew.SetActive(isActive);

    /// <summary>
    /// Switches the whole button object, independently of the opacity that the two methods below
    /// set. The button is visible only if it is active and its alpha is above 0.
    /// </summary>
    public void SetJourneyFinishedState(bool isFinished) => _startFightButton.Owner.SetActive(!isFinished);

    public void AnimateShowFightButton() => _fightButtonCanvas.Alpha = 1;

    /// <summary>
    /// Takes effect at once and leaves the button object active.
    /// </summary>
    public void AnimatedHideFightButton() => _fightButtonCanvas.Alpha = 0;

    public void SetFingerOnFightActive(bool isActive)
    {
        if (isActive)
            _fingerOnFight.Show();
        else
            _fingerOnFight.Hide();
    }

    protected override void OnCreated()
    {
        // The later calls to update, hold or release a counter don't name a resource, so each
        // counter has to be tied to its own here.
        base.OnCreated();
        _goldContainer.Init(ResourceType.gold);
        _gemsContainer.Init(ResourceType.gems);
    }

    protected override void OnFrame() => _eventReceiver?.OnWindowUpdated();

    /// <summary>The settings change the language while the map lies behind them.</summary>
    private void OnLocalize() => _eventReceiver?.OnLanguageChanged();

    private static void SetTimer(CanvasText label, string text)
    {
        // The label is written only when its text differs, so a caller can pass the same time
        // again and again at the cost of a comparison.
        if (label.Text != text)
            Localization.Localize(label, text);
    }

    private static void Replace<TNode>(ref TNode? held, TNode node)
        where TNode : SceneNode
    {
        // Passing the node that is already held keeps it alive; without the second check it would
        // be destroyed and then stored. The owner is destroyed, which takes the whole scene object
        // and not just the node.
        if (held != null && held != node)
            Destroy(held.Owner);
        held = node;
    }
}
