/*
 * Runs a daily bonus window from opening to closing, while subclasses supply and fill the cards.
 * Open prepares the content before the window is shown, and Show then starts the timer and the
 * card animations. OnFrame requests a reload when the time has come, and the refresher's OnUpdated
 * leads to RefreshWindowState, which redraws and sets the timer again. OnClose claims or hides,
 * and sets _isClosing, which blocks further redraws until the next Open.
 */
using System.Collections;
using Tactorix.Assets.Loaders;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Hub.DailyBonus.Windows;

/// <summary>Shows a track as day cards. Any tap claims today's gift if there is one, and otherwise closes the window.</summary>
public abstract class DailyBonusWindowBase<T> : WindowScriptCore<T>
    where T : DailyBonusWindowBase<T>
{
    // From the blueprint.
    private SceneItem _backgroundButton = null!, _backButton = null!;
    private SpriteAtlasLoader _postman = null!;
    private float delayBeforeLots = 0.075f, delayBetweenLots = 0.075f;

    /// <summary>
    /// Null means that no reload is planned, since OnFrame's comparison with null is false.
    /// </summary>
    private DateTime? _reloadTime;
    /// <summary>
    /// Starts as the lowest DateTime, so it delays nothing before this window's first request.
    /// </summary>
    private DateTime _earliestReload;
    private bool _isClosing;

    public IDailyBonusClaimController? ClaimController { get; set; }

    /// <summary>Null when a reload has brought none of this window's kind.</summary>
    public IDailyBonus? DailyBonus { get; private set; }

    protected abstract bool IsShort { get; }

    /// <summary>Those in use now, in the order of their days.</summary>
    protected abstract IEnumerable<DailyBonusReward> Cards { get; }

    /// <summary>
    /// PlayShowAnimations waits for this. A window that fills its cards within InitializeRewards
    /// can leave it true.
    /// </summary>
    protected virtual bool IsLaidOut => true;

    /// <summary>Pause between requests, in case the server keeps returning a time that has passed.</summary>
    private static TimeSpan ReloadPause => TimeSpan.FromSeconds(5);

    private static IDailyBonusRoot? Root => Locator.GetService<IDailyBonusRoot>();

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        base.Show(onAnimation, onHideAction);
        // Each showing adds the handler and WindowHidden removes it, so the handlers do not pile
        // up over repeated openings.
        OnHide += WindowHidden;
        SetTimer();
        StopRoutines();
        RunRoutine(PlayShowAnimations());
    }

    public void LoadDailyBonus()
    {
        // Cleared before the request, or OnFrame would send another one on each frame until the
        // answer arrives.
        _reloadTime = null;
        _earliestReload = DateTimeModule.ServerNow + ReloadPause;
        Root?.DailyBonusRefreshController.LoadDailyBonus();
    }

    public override void Dispose()
    {
        base.Dispose();
        _postman.Sprite.SpriteName = "";
        _postman.UnloadElement(_postman.loadSpriteName);
    }

    protected void Open(IDailyBonus dailyBonus, Action? onClose)
    {
        ClaimController = Root?.DailyBonusClaimController;
        DailyBonus = dailyBonus;
        _isClosing = false;
        LoadAtlas();
        InitializeRewards(dailyBonus, refresh: false);
        RefreshUI(dailyBonus.CanCollect);
        // The caller's onClose also runs when the window fails to show, so whatever waits for the
        // closing can go on.
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false, onHide: onClose).Fail(() => onClose?.Invoke());
    }

    /// <param name="refresh">The window is open already: the cards stay in sight.</param>
    protected abstract void InitializeRewards(IDailyBonus dailyBonus, bool refresh);

    /// <summary>
    /// The back button appears only when there is nothing to collect.
    /// </summary>
    protected virtual void RefreshUI(bool canCollect) => _backButton.SetActive(!canCollect);

    protected DailyRewardItemData ItemOf(IDailyBonus dailyBonus, int day) =>
        new(dailyBonus.Type, dailyBonus.Days[day].Reward, day, dailyBonus.CurrentDay, OnClose);

    protected void PrepareAnimations()
    {
        foreach (var card in Cards)
            card.ResetAlpha();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ButtonEventListener.AddFunctionToButton(_backgroundButton, OnClose);
        ButtonEventListener.AddFunctionToButton(_backButton, OnClose);
    }

    protected override void OnEnabled()
    {
        if (Root?.DailyBonusRefreshController is not { } refresher)
            return;
        // Removed first, so that enabling the window repeatedly leaves one subscription and not
        // several.
        refresher.OnUpdated -= RefreshWindowState;
        refresher.OnUpdated += RefreshWindowState;
    }

    protected override void OnDisabled()
    {
        if (Root?.DailyBonusRefreshController is { } refresher)
            refresher.OnUpdated -= RefreshWindowState;
    }

    protected override void OnFrame()
    {
        if (_reloadTime <= DateTimeModule.ServerNow)
            LoadDailyBonus();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        ButtonEventListener.RemoveFunctionFromButton(_backgroundButton);
        ButtonEventListener.RemoveFunctionFromButton(_backButton);
    }

    /// <summary>Shows the postman's picture once it is loaded.</summary>
    private void LoadAtlas()
    {
        var isLoaded = BackgroundAssetManager.Instance.HasSpriteAtlas(_postman.loadSpriteName);
        // Hidden until the callback below, unless the atlas is there already; in that case it is
        // loaded synchronously and the picture stays in sight.
        _postman.Owner.SetActive(isLoaded);
        _postman.LoadAtlas(_postman.loadSpriteName, async: !isLoaded, () => _postman.Owner.SetActive(true));
    }

    private IEnumerator PlayShowAnimations()
    {
        yield return Wait.Until(() => IsLaidOut);
        // Taken after the wait, because a carousel has its final cards only then. The copy keeps
        // the loop valid if a refresh changes the active cards during the pauses.
        var cards = Cards.ToList();
        yield return Wait.Seconds(delayBeforeLots);
        // With the delays set above, the first card starts after 0.075 s and the fifth after 0.075
        // + 4 × 0.075 = 0.375 s.
        foreach (var card in cards)
        {
            card.PlayShowAnimation();
            yield return Wait.Seconds(delayBetweenLots);
        }
    }

    /// <summary>
    /// After a request at 12:00:00, a next time of 11:59:59 becomes 12:00:05, while 13:00:00 is
    /// kept. Without a bonus the result is null and the reloading stops.
    /// </summary>
    private void SetTimer() => _reloadTime = DailyBonus?.NextRewardTime < _earliestReload ? _earliestReload : DailyBonus?.NextRewardTime;

    private void RefreshWindowState()
    {
        if (_isClosing) // a response that arrives during the claim would offer the gift again
            return;
        DailyBonus = Root?.DailyBonusProvider.GetCurrentDailyBonus(IsShort);
        // Without a bonus the old cards stay in sight, but a tap then only closes the window.
        if (DailyBonus != null)
            InitializeRewards(DailyBonus, refresh: true);
        RefreshUI(DailyBonus is { CanCollect: true });
        SetTimer();
    }

    private void OnClose()
    {
        _reloadTime = null;
        _isClosing = true;
        if (DailyBonus is { CanCollect: true } dailyBonus)
            OnClaim(dailyBonus);
        else
            HideWindow();
    }

    private void OnClaim(IDailyBonus dailyBonus)
    {
        // Looked up before the claim, so that a change of the current day by the claim could not
        // switch the gift shown.
        var gift = dailyBonus.Days[dailyBonus.CurrentDay].Reward;
        ClaimController?.ApplyReward(dailyBonus);
        // The window is not hidden here: HideWindow is handed over as the rewards window's
        // callback.
        BankRewardWindow.ShowBankRewardWindowWithMonsterWindow(gift.Rewards, HideWindow);
    }

    private void HideWindow()
    {
        if (this == null || !isShown) // it may be covered: a tap on a card of the rewards opens another window
            return;
        // Otherwise a show routine that is still running would bring in cards that are just being
        // hidden.
        StopRoutines();
        foreach (var card in Cards)
            card.PlayHideAnimation();
        WindowManager.HideWindow(NAME);
    }

    private void WindowHidden()
    {
        // Unsubscribed before the check, so the handler goes even if the window has been
        // destroyed.
        OnHide -= WindowHidden;
        if (this == null)
            return;
        foreach (var card in Cards)
            card.PushEffects();
    }
}
