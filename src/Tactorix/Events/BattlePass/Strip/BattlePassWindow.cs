/*
 * Shows one battle pass as a window: a strip of levels, the final reward beside it, buttons for
 * premium and levels, and a countdown. ShowBattlePass stores the pass before WindowManager opens
 * the window, because the rest reads it through Pass. Show then fills the strip and starts
 * RevealLevels, while OnFocus redraws what a purchase may have changed and OnFrame runs the
 * countdown until the pass ends. Two flags link these steps: _closeLocked keeps OnClose from
 * acting during the reveal, and _onShownCalled lets OnFocus tell the opening from a later return.
 */
using System.Collections;
using Tactorix.Analytics;
using Tactorix.Config.Texts;
using Tactorix.Meta.Hub.Home;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Events.BattlePass.Strip;

/// <summary>
/// The Season Menu in a window of its own, made of widgets. The game shows it in the quest window instead: only a preview opens this one.
/// </summary>
public sealed partial class BattlePassWindow : WindowScriptCore<BattlePassWindow>
{
    private const float PremiumEffectDelay = 0.1f, PremiumEffectTime = 3;

    // From the blueprint.
    private ChangeStateButton closeButton = null!, premiumAccessButton = null!, buyLevelsButton = null!;
    private SceneItem singleTextContainer = null!, doubleTextContainer = null!;
    private LabelWidget singleText = null!, doubleTextHeader = null!, doubleTextDescr = null!;
    private BattlePassRewardsSlider rewardSlider = null!;
    private BattlePassFinalRewardWdgt finalReward = null!;
    private Transform finalRewardTransform = null!;
    private SceneItem premiumLockContainer = null!, premiumActiveContainer = null!,
        premiumLabelContainer = null!, premiumActivatedEffect = null!;
    private SceneItem rightBackGroundClone = null!;
    private LabelWidget endTimeLabel = null!;
    private Panel buyLevelsPanel = null!, buyPremiumPanel = null!, rewardSliderPanel = null!;
    private float showAnimationDelay, showAnimationInterval, hideAnimationDelay, hideAnimationInterval;
    /// <summary>
    /// Right anchor of the strip. With a final reward the strip ends 121 units further left, unless
    /// the blueprint sets other values.
    /// </summary>
    private int sliderRightAnchorWithFinalReward = -121, sliderRightAnchorWithoutFinalReward;
    private float hideWindowDelay = 0.5f;

    private IBattlePass? _battlePass;
    private bool _finalRewardIsInited, _onShownCalled, _closeLocked;
    private ShownSeconds _shown;

    /// <summary>Whether its levels are just coming, one after another.</summary>
    public static bool IsRevealing => IsInstantiated() && instance._closeLocked;

    /// <summary>
    /// Valid only once ShowBattlePass has set the field. The exclamation mark checks nothing at run
    /// time, so an earlier use fails at the first member access.
    /// </summary>
    private IBattlePass Pass => _battlePass!;

    /// <summary>
    /// The start comes from the player's data and the length, in seconds, from the pass: a Duration
    /// of 86400 ends one day after the start.
    /// </summary>
    private DateTime EndTime => Pass.GetUserData().startTime.AddSeconds(Pass.GetData().Duration);

    public static void ShowBattlePass(IBattlePass? battlePass, Action? onShown)
    {
        if (battlePass == null)
        {
            MyUtil.ThrowExceptionOnDevOrLogError("Trying to show NULL battle pass!");
            return;
        }
        // Has to come before ShowWindow, since Show, OnFocus and OnFrame read the pass.
        instance._battlePass = battlePass;
        WindowManager.ShowWindow(NAME, onShown, hide_other_windows: false);
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        OnHide += PushRewards;
        Fill();
        _onShownCalled = true;
        // Removing a handler that is not there does nothing, so this pair leaves one subscription
        // even if Show runs twice without a Hide between.
        Pass.OnPointsUpdated -= OnBattlePassPointsUpdated;
        Pass.OnPointsUpdated += OnBattlePassPointsUpdated;
        ThirdStatisticHandler.statisticsHandler?.SendBattlePassWindowOpened(Pass, Pass.StartTime, LeagueModule.instance.CurLeagueNum);
        RunRoutine(RevealLevels());
    }

    public override void Hide()
    {
        base.Hide();
        finalReward.DisableParticleEffects();
        Pass.OnPointsUpdated -= OnBattlePassPointsUpdated;
    }

    public override void OnFocus()
    {
        base.OnFocus();
        // Has to be read before the next line changes the lock. The lock's visibility is the
        // memory of the last refresh: premium now, with the lock still showing, means that it was
        // bought since. Right after Show the flag rules this out, so a pass that was premium
        // already opens without the celebration.
        var isJustBought = Pass.IsPremium && premiumLockContainer.ActiveSelf && !_onShownCalled;
        premiumLockContainer.SetActive(!Pass.IsPremium);
        premiumLabelContainer.SetActive(Pass.IsPremium);
        premiumActiveContainer.SetActive(Pass.IsPremium);
        SetGrey(buyPremiumPanel, Pass.BattlePassExpired());
        premiumActivatedEffect.SetActive(false);
        // After a purchase the levels are not redrawn here but in ShowPremium, so that they change
        // together with the effect.
        if (isJustBought)
            RunRoutine(ShowPremium());
        else
            UpdateLevels();
        // Fill has drawn the final reward already when this focus belongs to the opening. Clearing
        // the flag below makes the next focus count as a return.
        if (!_onShownCalled)
            ShowFinalReward();
        _onShownCalled = false;
    }

    public void OnClose()
    {
        if (_closeLocked)
            return;
        // Started before the window is told to hide, so the levels go out while it closes.
        RunRoutine(HideLevels());
        WindowManager.HideWindow(NAME);
    }

    public void OnBuyPremium()
    {
        if (IsCounting)
            return;
        // Asked again at the click, because the pass can expire after OnFocus last set the panel's
        // colour. The player then gets a notice and the panel turns grey.
        if (Pass.BattlePassExpired())
        {
            ShowNotice("#battle_pass_buy_premium_expired");
            SetGrey(buyPremiumPanel, isGrey: true);
            return;
        }
        Locator.GetService<IBattlePassController>()?.GetPremiumController()?.ShowWindow(null, null);
    }

    public void OnBuyLevels()
    {
        if (IsCounting)
            return;
        // At level 50 of 50 there is nothing left to buy, so only a notice appears.
        if (Pass.Level >= Pass.MaxLevel)
            ShowNotice("#battle_pass_buy_levels_max");
        else
            Locator.GetService<IBattlePassController>()?.GetBuyLevelsController()?.ShowWindow(ShowAfterCounting, null);
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(closeButton, OnClose);
        ButtonEventListener.AddFunctionToButton(premiumAccessButton, OnBuyPremium);
        ButtonEventListener.AddFunctionToButton(buyLevelsButton, OnBuyLevels);
    }

    protected override void OnFrame()
    {
        // Negative once the end has passed. The window also goes away when the player's data
        // belongs to another pass than the one shown.
        var left = EndTime - DateTimeModule.ServerNow;
        if (Pass.GetUserData().battlePassId != Pass.GetData().ID || left < TimeSpan.Zero)
        {
            if (isShown) // once: each call begins the windows' way out anew
                WindowManager.HideTopWindows(new HashSet<string> { MainWindow.NAME, Widgets.BattlePassInfoWindow.NAME });
            return;
        }
        // Ends the call before a text is built and localized when Change reports nothing new.
        if (!_shown.Change(left))
            return;
        // 36 hours are 1.5 days and take the first form; 23 hours and 59 minutes are just under
        // one day and take the second.
        var time = left.TotalDays >= 1
            ? DateTimeModule.GetTimeBetweenShort(left, fullString: true, daysWithoutHours: true)
            : DateTimeModule.TimeSpanToString(left, hideHours: true);
        endTimeLabel.Text = Localization.Localize("#battle_pass_end_time").Replace("%time%", time);
    }

    /// <summary>
    /// RevealLevels opens the lock only near its end. If disabling the window cuts it short, this
    /// keeps OnClose from staying blocked and IsRevealing from staying true.
    /// </summary>
    protected override void OnDisabled() => _closeLocked = false;

    private static void SetGrey(Panel panel, bool isGrey)
    {
        if (isGrey)
            panel.ApplyGrayscale(1, Color.White);
        else
            panel.ResetEffects();
    }

    private void ShowNotice(string key) => FlyText.MakeFlyingText(this, Localization.Localize(key), customDepthModifier: 90);

    private void Fill()
    {
        rewardSlider.Init(Pass);
        ShowFinalReward();
        SizeTrack();
        CatchUpWithPoints();
        // If no slot stands for the current level, the strip keeps its position.
        if (rewardSlider.visualAdapters.Find(slot => slot.Level == Pass.Level).Live() is { } current)
            rewardSlider.CenterOnElement(current, animated: false);
        var (header, body) =
            (Localization.Localize("#battle_pass_open_buy_levels_header"), Localization.Localize("#battle_pass_open_buy_levels"));
        // An empty text or a single dash for the header means that there is none. The body goes
        // into both labels, so it is right whichever container is on.
        var hasHeader = header is not ("" or "-");
        doubleTextContainer.SetActive(hasHeader);
        singleTextContainer.SetActive(!hasHeader);
        doubleTextHeader.Text = header;
        doubleTextDescr.Text = singleText.Text = body;
    }

    private void ShowFinalReward()
    {
        // Init's result decides three things together: the reward itself, the background behind it
        // and the room that the strip leaves for it.
        _finalRewardIsInited = finalReward.Init(Pass, finalRewardTransform);
        finalReward.Owner.SetActive(_finalRewardIsInited);
        rightBackGroundClone.SetActive(_finalRewardIsInited);
        rewardSliderPanel.Anchors.Right.Absolute = _finalRewardIsInited
            ? sliderRightAnchorWithFinalReward
            : sliderRightAnchorWithoutFinalReward;
        rewardSliderPanel.UpdateAnchors();
    }

    private void UpdateLevels()
    {
        foreach (var level in rewardSlider.Shown)
            level.UpdateVisual();
    }

    private void PushRewards()
    {
        foreach (var level in rewardSlider.Shown)
            level.PushRewards();
    }

    /// <summary>
    /// Closing stays locked for two frames, showAnimationDelay, one showAnimationInterval for each
    /// level and hideWindowDelay. With 6 levels, an interval of 0.1 and the default 0.5 at the end,
    /// that is 1.1 seconds plus the first delay.
    /// </summary>
    private IEnumerator RevealLevels()
    {
        _closeLocked = true;
        yield return null; // the strip fills its slots in the next frame
        yield return null;
        // A copy, because the loop below runs over many frames and the strip's own list may change
        // meanwhile.
        var levels = rewardSlider.Shown.ToList();
        levels.ForEach(level => level.AnimateHidden());
        yield return Wait.Seconds(showAnimationDelay);
        foreach (var level in levels)
        {
            level.AnimateShow();
            yield return Wait.Seconds(showAnimationInterval);
        }
        yield return Wait.Seconds(hideWindowDelay);
        _closeLocked = false;
        levels.ForEach(level => level.SetEffects(areOn: true));
    }

    private IEnumerator HideLevels()
    {
        var levels = rewardSlider.Shown.ToList();
        // Effects go off before the levels move, the reverse of RevealLevels, which turns them on
        // last.
        levels.ForEach(level => level.SetEffects(areOn: false));
        yield return Wait.Seconds(hideAnimationDelay);
        foreach (var level in levels)
        {
            level.AnimateHide();
            yield return Wait.Seconds(hideAnimationInterval);
        }
    }

    private IEnumerator ShowPremium()
    {
        // The levels keep their locked look for this moment, then are redrawn before their unlock
        // animation starts.
        yield return Wait.Seconds(PremiumEffectDelay);
        UpdateLevels();
        premiumActivatedEffect.SetActive(true);
        foreach (var level in rewardSlider.Shown)
            level.AnimateUnlock();
        yield return Wait.RealSeconds(PremiumEffectTime);
        premiumActivatedEffect.SetActive(false);
    }
}
