/*
 * Connects the battle pass tab with the running pass, the premium offer and the shop, and decides
 * when the player may act. InitBattlePassView stores view and pass, then Fill subscribes to
 * events, draws the bars and starts the opening; OnClose undoes the subscriptions and locks. Two
 * things limit input: the deferred in _opening, which holds the button lock until it is resolved,
 * and _notInteractable, which blocks closing, buying and scrolling. Animation callbacks release
 * them, so an animation that locks the window must reach its end callback or OnClose.
 */
using System.Globalization;
using Tactorix.Analytics;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop;
using Tactorix.Net;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Events.BattlePass.Tab;

/// <inheritdoc cref="IBattlePassPresenter"/>
public sealed partial class BattlePassPresenter : IBattlePassPresenter
{
    private const string HintTitleKey = "#battle_pass_info_title";
    private const string HintDescriptionKey = "#battle_pass_info_descr";
    private const string PointsHintTitleKey = "#battle_pass_bar_title";
    private const string PointsHintDescriptionKey = "#battle_pass_bar_descr";

    private readonly IBattlePassController _battlePassController;
    private readonly BattlePassRewardsProgressBarController _progressBarController = new();

    private BattlePassView? _battlePassView;
    private IBattlePass? _battlePass;
    private IBankModule? _bank;
    /// <summary>
    /// Stands for the opening in progress and is null when there is none. Its identity also tells a
    /// delayed callback whether its own opening is still the current one.
    /// </summary>
    private Deferred? _opening;
    private bool _notInteractable;
    /// <summary>
    /// True while the first-open reveal plays, so that the end of the shorter opening animation
    /// does not unlock the window too early.
    /// </summary>
    private bool _playingRevealAnimation;

    public BattlePassPresenter(IBattlePassController battlePassController) => _battlePassController = battlePassController;

    /// <summary>Its mere presence means that this account has opened the running pass on this device.</summary>
    public static string PREFSKEY_BP_OPENED => "bp_has_been_opened_" + ProfileHandler.Redeem;

    public static bool ShouldShowFirstOpen
    {
        get => !Preferences.Has(PREFSKEY_BP_OPENED);
        // The flag is stored inverted: true deletes the key, false writes it. Saving at once keeps
        // the reveal from repeating after an abrupt exit.
        set
        {
            if (value)
                Preferences.Delete(PREFSKEY_BP_OPENED);
            else
                Preferences.SetInt(PREFSKEY_BP_OPENED, 1);
            Preferences.Save();
        }
    }

    public bool CanBeClosed => !_notInteractable;

    private IBattlePassPremiumController? Premium => _battlePassController.GetPremiumController();

    public void InitBattlePassView(BattlePassView view)
    {
        // An opening left over from an earlier call is resolved first; once _opening is
        // overwritten, nothing here could release its button lock.
        EndOpening();
        Premium?.ReinitBundle();
        SetWindowInteractable(true);
        _battlePassView = view;
        _battlePass = _battlePassController.GetCurrentBattlePass();
        if (_battlePass is not { } pass)
        {
            MyUtil.ThrowExceptionOnDevOrLogError("Trying to show NULL battle pass!");
            return;
        }
        var opening = _opening = new Deferred();
        // Buttons stay off until the returned deferred is resolved, which EndOpening does from
        // OnOpenAnimationEnded, OnClose or the next InitBattlePassView.
        Waits.Locked(
            on => ButtonListener.SetAllButtonsInteractive(!on),
            () =>
            {
                Fill(view, pass);
                return opening;
            },
            view);
        ThirdStatisticHandler.statisticsHandler?.SendBattlePassWindowOpened(pass, pass.StartTime, LeagueModule.instance.CurLeagueNum);
    }

    public void OnClose()
    {
        _battlePass?.OnPointsUpdated -= OnBattlePassPointsUpdated;
        _bank?.RestoredLot -= OnRestoredLot;
        _progressBarController.OnClose();
        Premium?.OnBundleChange -= UpdatePremiumButton;
        // The tab can close in the middle of its opening, and the button lock would otherwise
        // outlive it.
        EndOpening();
        _playingRevealAnimation = false;
        SetWindowInteractable(true); // running animations are no longer visible
    }

    public void ScrollToEndOnNextShow() => _progressBarController.ScrollToEndOnNextShow();

    public void OnPremiumBought()
    {
        if (_battlePassView.Live() is not { } view || _battlePass == null)
            return;
        // Differs from UpdatePremiumButton in asking for the opening animation, since the purchase
        // has just happened in front of the player.
        view.SetPremiumSector(_battlePass.IsPremium, Premium?.IsPremiumBundleDiscounted() == true, playingOpenAnimation: true);
        view.UnlockPremiumAnimation();
        _progressBarController.OnPremiumBought();
    }

    public void SetWindowInteractable(bool interactable)
    {
        // The flag gates closing and both purchase windows here, while the track controller gets
        // its own copy and has its scrolling switched to match.
        _notInteractable = !interactable;
        _progressBarController.WindowNotInteractable = !interactable;
        _progressBarController.SetScrollEnabled(interactable);
    }

    public void OpenBuyPremiumWindow()
    {
        // Does nothing while the window is locked, without a pass, or when premium is already
        // owned.
        if (_notInteractable || _battlePass is not { IsPremium: false } pass)
            return;
        if (pass.BattlePassExpired())
            FlyText.MakeFlyingText(_battlePassView!, Localization.Localize("#battle_pass_buy_premium_expired"), customDepthModifier: 90);
        else
            Premium?.ShowWindow(null, null);
    }

    public void OpenBuyLevelsWindow()
    {
        if (!_notInteractable)
            _battlePassController.GetBuyLevelsController()?.ShowWindow(OnLevelsBought, null);
    }

    public void OnOpenAnimationEnded()
    {
        EndOpening();
        // During the reveal the window stays locked, and OnRevealAnimationEnd unlocks it instead.
        if (!_playingRevealAnimation)
            SetWindowInteractable(true);
    }

    public void OnRevealAnimationEnd()
    {
        _playingRevealAnimation = false;
        SetWindowInteractable(true);
    }

    public void OnVisualDestroyed() => _progressBarController.OnVisualsDestroyed();

    /// <summary>
    /// The end is the start plus Duration in seconds. A pass of 2,592,000 seconds lasts 30 days, so
    /// on day 28 two days remain and the result is true. It stays true after the end, where the
    /// difference is negative, and is false without a pass.
    /// </summary>
    public bool IsLessThanThreeDaysBeforeEnd() =>
        _battlePass is { } pass && (pass.StartTime.AddSeconds(pass.GetData().Duration) - DateTimeModule.ServerNow).TotalDays < 3;

    public HintTitleTextModel ProvideHintModel(string titleKey, string descrKey) =>
        new(Localization.Localize(titleKey), Localization.Localize(descrKey));

    private void Fill(BattlePassView view, IBattlePass pass)
    {
        _progressBarController.Init(pass, view.ProgressBar, this);
        // Removing the handler before adding it keeps it subscribed once even when the tab is
        // filled again without a close; otherwise one gain would start two counts.
        pass.OnPointsUpdated -= OnBattlePassPointsUpdated;
        pass.OnPointsUpdated += OnBattlePassPointsUpdated;
        Premium?.OnBundleChange -= UpdatePremiumButton;
        Premium?.OnBundleChange += UpdatePremiumButton;
        // The handler is taken off the module held so far before _bank is replaced, as the old
        // reference is lost afterwards.
        _bank?.RestoredLot -= OnRestoredLot;
        _bank = Locator.GetService<IBankModule>();
        _bank?.RestoredLot += OnRestoredLot;
        view.Init(this);
        // The bar first shows the true state; CatchUpWithPoints may then start a count that runs
        // it again from the last shown points.
        SetTopProgressBar(pass.Level, pass.BattlePoints);
        CatchUpWithPoints();
        SetBuyLevelsButton();
        UpdatePremiumButton();
        _progressBarController.UpadteAllRewards();
        _progressBarController.UpdateProgressBar();
        if (ShouldShowFirstOpen)
        {
            FirstOpen();
        }
        else
        {
            _progressBarController.OnBpOpened();
            PushPremium(pass);
        }
        var opening = _opening;
        Initializer.WaitForOneFrame(() =>
        {
            // The lock comes a frame late, and by then the opening may have ended or been
            // replaced. Locking in that case would leave the window shut, because the callback
            // that unlocks it has already run.
            if (opening == _opening)
                SetWindowInteractable(false);
        });
        _progressBarController.OpenAnimation();
        view.InfoHint.SetModelProvider<HintResourceView, HintTitleTextModel>(() => ProvideHintModel(HintTitleKey, HintDescriptionKey));
        view.PointsInfoHint.SetModelProvider<HintResourceView, HintTitleTextModel>(() =>
            ProvideHintModel(PointsHintTitleKey, PointsHintDescriptionKey));
    }

    private void OnRestoredLot()
    {
        // A restored lot matters here if it left the pass premium and the track still exists to be
        // redrawn.
        if (!_battlePass!.IsPremium || !_progressBarController.HasTrack)
            return;
        UpdatePremiumButton();
        _progressBarController.OnPremiumRestored();
    }

    private void EndOpening()
    {
        var opening = _opening;
        // The field is cleared before resolving, so code that runs on the resolve already sees no
        // opening, and a second call does nothing.
        _opening = null;
        opening?.Resolve();
    }

    private void FirstOpen()
    {
        _progressBarController.BigRevealAnimation(OnRevealAnimationEnd);
        // The reveal is marked as seen when it starts, not when it ends, so closing the tab
        // halfway does not bring it back.
        ShouldShowFirstOpen = false;
        _playingRevealAnimation = true;
        SetWindowInteractable(false);
    }

    private void PushPremium(IBattlePass pass)
    {
        // The offer opens by itself once the first free lot has been taken and there is a reason
        // to show it: it was not seen yet, less than three days remain, or the last level is
        // reached. The free lots must not be empty, as the first is read unchecked.
        if (Premium is { } premium && premium.GetPremiumPushHandler() is { } push
            && push.CanPushPremium() && pass.IsLotBought(pass.GetData().GetFreeLots()[0])
            && (!premium.HasSeenOffer() || IsLessThanThreeDaysBeforeEnd() || pass.Level >= pass.MaxLevel))
            push.PushPremiumWindow();
    }

    private void SetBuyLevelsButton() =>
        _battlePassView!.SetBuyLevelsButton(
            _battlePassController.HasEndlessReward || _battlePass!.Level < _battlePass.MaxLevel,
            Localization.Localize("#battle_pass_open_buy_levels"));

    private void UpdatePremiumButton() =>
        _battlePassView.Live()
            ?.SetPremiumSector(_battlePass!.IsPremium, Premium?.IsPremiumBundleDiscounted() == true, playingOpenAnimation: false);

    private void SetTopProgressBar(int level, int points)
    {
        var text = level.ToString(CultureInfo.InvariantCulture);
        // A threshold of -1 means that no level follows, which gives the full bar and the maximum
        // text. Otherwise points count from the start of the level: with level 3 at 300, the next
        // at 450 and 360 points, the bar reads 60/150 and is filled to 0.4. The cast to float
        // prevents an integer division, which would give 0.
        if (_battlePass!.GetNextLevelThreshold(level) is var next and not -1)
        {
            var from = _battlePass.GetRequiredBattlePoints(level);
            _battlePassView!.UpdateTopBar(
                text, string.Create(CultureInfo.InvariantCulture, $"{points - from}/{next - from}"),
                (points - from) / (float)(next - from));
        }
        else
        {
            _battlePassView!.UpdateTopBar(text, Localization.Localize("#battle_pass_points_max"), 1);
        }
    }
}
