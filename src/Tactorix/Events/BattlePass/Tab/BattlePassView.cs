/*
 * Draws the battle pass tab around its reward track: level and points on top, the button for
 * buying levels, and the premium sector. Values come in through the setters, and clicks go out to
 * the presenter given to Init; before Init they are ignored. SetPremiumSector puts the premium
 * sector at rest, while UnlockPremiumAnimation plays its opening. When premium opens,
 * SetPremiumSector has to come first, because it switches off the animator that the other method
 * needs.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Events.BattlePass.Tab;

/// <summary>The battle pass in the quest window.</summary>
public sealed class BattlePassView : SceneNode
{
    /// <summary>
    /// Has to match a state name in the animator, as does the name below.
    /// </summary>
    public const string PremiumAnimation = "BattlePassPremiumShow";
    public const string PremiumHideAnimation = "BattlePassPremiumHide";

    // From the blueprint.
    private CNVSButtonListener premiumAccessButton = null!;
    private CNVSButtonListener premiumAccessFlagButton = null!;
    private CNVSButtonListener buyLevelsButton = null!;
    private CanvasText levelLabel = null!;
    private CanvasImage levelProgressSprite = null!;
    /// <summary>
    /// Right offset of the bar's container while the buy button is shown; the field below serves
    /// when it is hidden. With the defaults of 0 and 200 the right edge moves out by 200 once the
    /// button goes.
    /// </summary>
    private int BarRightWithButton;
    private int BarRightWithoutButton = 200;
    private RectTransform progressBarContainer = null!;
    private CanvasText levelProgressLabel = null!;
    private HintSource pointsInfoHint = null!;
    private CanvasText singleText = null!;
    private SceneItem premiumActivationWave = null!;
    private SceneItem premiumActivatedEffect = null!;
    private SceneItem premiumGlowEffect = null!;
    private SceneItem saleBand = null!;
    private SceneItem premiumLock = null!;
    private SceneItem premiumLabelContainer = null!;
    private SceneItem premiumActiveFlag = null!;
    private SceneItem premiumDisabledFlag = null!;
    private Animator premiumAnimator = null!;
    private BattlePassRewardsProgressBar progressBar = null!;
    private HintSource infoHint = null!;
    private TweenSettings pointsAnimationSettings = null!;

    private BattlePassPresenter? _battlePassPresenter;

    public TweenSettings PointsAnimationSettings => pointsAnimationSettings;

    public BattlePassRewardsProgressBar ProgressBar => progressBar;

    public HintSource InfoHint => infoHint;

    public HintSource PointsInfoHint => pointsInfoHint;

    public void Init(BattlePassPresenter presenter) => _battlePassPresenter = presenter;

    public void UpdateTopBar(string level, string progressText, float fillAmount)
    {
        levelLabel.Text = level;
        levelProgressSprite.FillAmount = fillAmount;
        Localization.Localize(levelProgressLabel, progressText);
    }

    public void SetBuyLevelsButton(bool buttonOn, string text)
    {
        buyLevelsButton.Owner.SetActive(buttonOn);
        // Changes only the horizontal offset and keeps the vertical one.
        progressBarContainer.OffsetMax = progressBarContainer.OffsetMax with { X = buttonOn ? BarRightWithButton : BarRightWithoutButton };
        Localization.Localize(singleText, text);
    }

    /// <param name="playingOpenAnimation">The premium track opens just now: the animation sees to its lock and its glow.</param>
    public void SetPremiumSector(bool premiumActive, bool hasSale, bool playingOpenAnimation)
    {
        premiumAccessButton.Owner.SetActive(!premiumActive);
        // During the opening these three are left as they are, or this call would cut into the
        // animation.
        if (!playingOpenAnimation)
        {
            premiumLock.SetActive(!premiumActive);
            premiumGlowEffect.SetActive(false);
            premiumActivationWave.SetActive(false);
        }
        // Held back during the opening: active premium with playingOpenAnimation true gives off,
        // and a later call with false turns it on.
        premiumActivatedEffect.SetActive(premiumActive && !playingOpenAnimation);
        premiumLabelContainer.SetActive(premiumActive);
        // A sale is of no use to a player who already has premium.
        saleBand.SetActive(hasSale && !premiumActive);
        premiumActiveFlag.SetActive(premiumActive);
        premiumDisabledFlag.SetActive(!premiumActive);
        // Must precede Play below, since an earlier call with active premium may have left the
        // animator disabled.
        premiumAnimator.Enabled = !premiumActive;
        if (!premiumActive)
            premiumAnimator.Play(PremiumHideAnimation);
    }

    /// <summary>
    /// Call it after SetPremiumSector with playingOpenAnimation true; in the reverse order that
    /// call would disable the animator again.
    /// </summary>
    public void UnlockPremiumAnimation()
    {
        premiumAnimator.Enabled = true;
        premiumAnimator.Play(PremiumAnimation);
        premiumActivationWave.SetActive(true);
    }

    protected override void OnStarted()
    {
        // The handlers look up the presenter at the time of the click, so it makes no difference
        // whether Init or this runs first.
        ButtonEventListener.SetFunctionToButton(premiumAccessButton, OnBuyPremium);
        ButtonEventListener.SetFunctionToButton(premiumAccessFlagButton, OnBuyPremium);
        ButtonEventListener.SetFunctionToButton(buyLevelsButton, OnBuyLevels);
    }

    /// <summary>
    /// Tells the presenter that the view is gone, so that it can stop using it.
    /// </summary>
    protected override void OnDestroyed() => _battlePassPresenter?.OnVisualDestroyed();

    private void OnBuyPremium() => _battlePassPresenter?.OpenBuyPremiumWindow();

    private void OnBuyLevels() => _battlePassPresenter?.OpenBuyLevelsWindow();
}
