/*
 * Presents one column of the trophy track and animates the mark in its middle, a step number or a
 * claim button. The column hands out its two card parents and both marks, and passes the claim
 * click on. Both marks inherit hiding, delayed showing and the entrance animation from one base,
 * so a caller hides or inits a mark first and then starts its animation.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Journey.Trophies;

/// <summary>One step of the track: the premium card, the free one, and between them the step's number or its claim button.</summary>
public sealed class TrophyVerticalGroupElement : SceneNodeExt
{
    // From the blueprint.
    private Transform _upperParent = null!, _bottomParent = null!;
    private TrophyStepNumberElement _stepNumberElement = null!;
    private TrophyClaimButtonElement _claimElement = null!;
    private CNVSButtonListener _claimButton = null!;
    private SceneItem _leftLine = null!, _rightLine = null!;

    public Transform UpperParent => _upperParent;

    public Transform BottomParent => _bottomParent;

    public TrophyStepNumberElement GetStepNumberElement() => _stepNumberElement;

    public TrophyClaimButtonElement GetClaimElement() => _claimElement;

    public void SetClaimButtonClick(Action action) => ButtonEventListener.SetFunctionToButton(_claimButton, action);

    public void SetLinesActive(bool left, bool right)
    {
        _leftLine.SetActive(left);
        _rightLine.SetActive(right);
    }
}

/// <summary>What pops up in the middle of a column.</summary>
public abstract class TrophyStepMark : SceneNode
{
    // From the blueprint.
    protected Animator _animator = null!;
    private CanvasGroup _canvasGroup = null!;

    /// <summary>
    /// The show that is still waiting, kept so that Hide can cancel it; otherwise a mark hidden
    /// during the delay would pop up again.
    /// </summary>
    private Routine? _delayedShow;

    public void Hide()
    {
        _delayedShow?.Stop();
        Owner.SetActive(false);
        // Appear only activates the owner and plays a state, so bringing the alpha back up is left
        // to that animation.
        _canvasGroup.Alpha = 0;
    }

    public void AnimateShow(float delay) => _delayedShow = this.After(delay, () => Appear("TrophyCardIn"));

    protected void Appear(string state)
    {
        Owner.SetActive(true);
        _animator.Play(state);
    }
}

public sealed class TrophyStepNumberElement : TrophyStepMark
{
    // From the blueprint.
    private SceneItem _passedImage = null!, _blockedImage = null!, _outOfTimeLock = null!;
    private CanvasText _numberLabel = null!;
    private GenericHintHandler _hint = null!;

    /// <summary>Leaves it hidden.</summary>
    public void Init(int number, bool isPassed, bool isOutOfTime)
    {
        Hide();
        // A passed step keeps its number even when the time is up. An open step shows the blocked
        // image with the number, and a missed one the blocked image with the lock instead.
        var isMissed = !isPassed && isOutOfTime;
        _passedImage.SetActive(isPassed);
        _blockedImage.SetActive(!isPassed);
        _outOfTimeLock.SetActive(isMissed);
        _numberLabel.Owner.SetActive(!isMissed);
        Localization.Localize(_numberLabel, $"{number}");
        if (isMissed)
            _hint.SetProvider("#trophy_step_lock_hint_title", "#trophy_step_lock_hint_descr");
        else
            _hint.SetProvider("#trophy_step_num_hint_title", "#trophy_step_num_hint_descr");
    }

    public void AnimateClaim() => Appear("TrophyNumberIn");
}

public sealed class TrophyClaimButtonElement : TrophyStepMark
{
    private RectTransform _rect = null!; // from the blueprint

    public float Width => _rect.Rect.Width;

    /// <summary>
    /// Hide runs only after the animation has ended, since switching the owner off earlier would
    /// cut it short.
    /// </summary>
    public IPromise AnimateHide() => _animator.PlayToEnd("TrophyCardOut").Done(Hide);
}
