/*
 * Holds the look and taps shared by the cards of a trophy's track. Init binds a card to its reward
 * and tap receiver, and UpdateElement turns a state and the premium flag into visible layers. The
 * Animate methods play clips and leave the stored state alone, so a caller follows them with
 * UpdateElement, as TrophyCollectionController does. Init has to come first, because UpdateElement
 * reads the reward to tell premium from free.
 */
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Journey.Trophies;

public enum TrophyState
{
    /// <summary>
    /// Reached and not yet claimed; a reached premium card has this state even while the track is
    /// unpaid.
    /// </summary>
    Available = 0,

    /// <summary>A free step that lies ahead.</summary>
    AvailableLocked = 1,

    /// <summary>A premium step that lies ahead.</summary>
    Locked = 2,
    Claimed = 3,
    OutOfTime = 4,
}

public interface ITrophyElementEventReceiver
{
    void OnTrophyElementClickAction(TrophyState state, Transform parent, bool isPremium);
}

/// <summary>A card of a trophy's track.</summary>
public abstract class AbstractTrophyElement : SceneNodeExt
{
    // From the blueprint.
    protected CNVSButtonListener _button = null!;
    private SceneItem _centerGlow = null!, _premiumClaimEffect = null!, _lockedMark = null!, _outOfTimeShade = null!;
    private ParticleSystem _centerGlowParticles = null!;
    private Animator _animator = null!, _lockAnimator = null!;
    private CanvasGroup _claimedGroup = null!;

    private ITrophyReward _reward = null!;
    private TrophyState _state;

    private bool IsPremium => _reward.TrophyAccess == TrophyAccess.Premium;

    public ITrophyReward GetReward() => _reward;

    /// <summary>The card appears after the delay.</summary>
    public void Init(
        ITrophyReward reward, ITrophyElementEventReceiver eventListener, TrophyState state, bool isPremiumExists, float animationDelay)
    {
        _reward = reward;
        // The state is read at the tap, so the receiver gets the one from the latest
        // UpdateElement, not the one given here.
        ButtonEventListener.SetFunctionToButton(_button, () => eventListener.OnTrophyElementClickAction(_state, Transform, IsPremium));
        Owner.SetActive(false);
        _claimedGroup.Alpha = 1;
        _premiumClaimEffect.SetActive(state == TrophyState.Available);
        UpdateElement(state, isPremiumExists);
        this.After(animationDelay, () => Owner.SetActive(true));
    }

    public void UpdateElement(TrophyState state, bool isPremiumExists)
    {
        // Checked before anything changes, so an undefined value throws and leaves the card as it
        // was.
        if (!Enum.IsDefined(state))
            throw new ArgumentOutOfRangeException(nameof(state), state, null);
        _state = state;
        var isLocked = IsPremium && !isPremiumExists;
        _outOfTimeShade.SetActive(state == TrophyState.OutOfTime);
        _claimedGroup.Owner.SetActive(state == TrophyState.Claimed);
        // The pattern covers both states, so the mark needs an unpaid premium card whose step lies
        // ahead; a reached one gets only the lock of the next line.
        _lockedMark.SetActive(isLocked && state is TrophyState.AvailableLocked or TrophyState.Locked);
        _lockAnimator.Owner.SetActive(isLocked);
        _centerGlow.SetActive(IsPremium);
        _centerGlowParticles.Owner.SetActive(state is not (TrophyState.Claimed or TrophyState.OutOfTime));
    }

    public IPromise AnimateLockTeasing() => _lockAnimator.PlayToEnd("TrophyLockTease");

    public IPromise AnimateUnlocking() => _lockAnimator.PlayToEnd("TrophyLockUnlock");

    public IPromise AnimateClaiming(float delay) => Steps.When(done => this.After(delay, done)).Then(() =>
    {
        _claimedGroup.Owner.SetActive(true);
        _premiumClaimEffect.SetActive(false);
        return _animator.PlayToEnd("TrophyCardClaim");
    });
}
