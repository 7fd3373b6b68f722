/*
 * Adds the signs of a pass reward to the common reward cell: claimed, locked, ready to claim and
 * eye-catching. UpdateState sets them and remembers two flags, so that SetEffects can switch the
 * effects off and on again without knowing the state. Clicks and the unlock effect depend on
 * IsOnActiveView, which needs the scroll view given to SetScrollView.
 */
using System.Collections;
using System.Numerics;
using Tactorix.Economy.Rewards.Cards;

namespace Tactorix.Events.BattlePass.Strip;

/// <summary>One reward of a level, with the signs of what can be done with it.</summary>
public sealed class BattlePassRewardItemVisualWdgt : RewardItemVisualWdgt
{
    private const float UnlockTime = 3;

    private static readonly int CheckShowAnimation = Animator.Hash("RewardContainerCheckShow");

    // From the blueprint.
    private SceneItem claimedContainer = null!;
    private SceneItem lockedContainer = null!;
    private SceneItem fadeContainer = null!;
    private UIScrollViewContent mainDragScrollView = null!;
    private Animator overlayAnimator = null!;
    private SceneItem unlockEffect = null!;
    private SceneItem canClaimEffect = null!;
    private SceneItem eyeCatchingEffect = null!;

    private bool _canClaim, _isEyeCatching;

    public enum State
    {
        Claimed = 0,

        /// <summary>On the premium row, which isn't bought.</summary>
        Locked = 1,

        Available = 2,

        /// <summary>The level isn't reached.</summary>
        NotAvailable = 3,
    }

    /// <summary>Whether the item is inside the strip's visible part, and not covered by the elements beside it.</summary>
    private bool IsOnActiveView
    {
        get
        {
            // Without a scroll view or its panel the item counts as out of sight, so it takes no
            // clicks and plays no unlock effect.
            if (mainDragScrollView.scrollView.Live()?.Get<Panel>() is not { } strip)
                return false;
            Span<Vector3> corners = stackalloc Vector3[4];
            strip.WorldCorners(corners);
            // Compares only the X of the item's own position, edges included. With a strip from
            // 100 to 900, an item at 890 is in view even if part of it sticks out, and one at 910
            // isn't.
            return Transform.Position.X >= corners[0].X && Transform.Position.X <= corners[2].X;
        }
    }

    public void UpdateState(State state, bool isEyeCatching)
    {
        _canClaim = state == State.Available;
        _isEyeCatching = isEyeCatching;
        fadeContainer.SetActive(state is State.Claimed or State.Locked);
        claimedContainer.SetActive(state == State.Claimed);
        lockedContainer.SetActive(state == State.Locked);
        // The cell may be showing another reward now, so an unlock effect still running from
        // before is ended.
        unlockEffect.SetActive(false);
        // While the window reveals its levels the effects stay off; a later SetEffects(true)
        // brings them back from the stored flags.
        SetEffects(!BattlePassWindow.IsRevealing);
    }

    public void SetEffects(bool areOn)
    {
        canClaimEffect.SetActive(areOn && _canClaim);
        eyeCatchingEffect.SetActive(areOn && _isEyeCatching);
    }

    public void PlayClaimedAnimation() => overlayAnimator.Play(CheckShowAnimation);

    public void AnimateUnlock()
    {
        // Items out of sight start no routine for an effect nobody would see.
        if (IsOnActiveView)
            RunRoutine(ShowUnlock());
    }

    public void SetScrollView(WidgetScrollView scroll) => mainDragScrollView.scrollView = scroll;

    public override void OnElementClicked()
    {
        if (IsOnActiveView)
            base.OnElementClicked();
    }

    /// <summary>
    /// A routine cut short by switching the item off would otherwise leave the effect on.
    /// </summary>
    protected override void OnDisabled() => unlockEffect.SetActive(false);

    private IEnumerator ShowUnlock()
    {
        unlockEffect.SetActive(true);
        yield return Wait.Seconds(UnlockTime);
        unlockEffect.SetActive(false);
    }
}
