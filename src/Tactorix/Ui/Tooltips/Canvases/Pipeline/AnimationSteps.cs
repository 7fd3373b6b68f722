namespace Tactorix.Ui.Tooltips.Canvases.Pipeline;

/// <summary>
/// One trigger for each side starts both the show and the hide animation; the state of the template's animator decides which.
/// </summary>
public abstract class AnimationStepBase(HintEnvironmentBase environment) : HintStepBase<HintRuntimeData, HintRuntimeData>(environment)
{
    private static readonly Dictionary<HintArrowDirection, int> AnimatorTriggers =
        Enum.GetValues<HintArrowDirection>().ToDictionary(side => side, side => Animator.Hash("ChangeState" + side));

    /// <returns>False when no animation will report its end.</returns>
    protected static bool TryAnimate(HintRuntimeData data)
    {
        if (data.PreviewMode || data.BlueprintInstance.Live() is not { Owner.ActiveInHierarchy: true } instance
            || instance.Animator.Live() is not { Enabled: true } animator)
            return false;
        animator.SetTrigger(AnimatorTriggers[data.ArrowDirection]);
        return true;
    }
}

/// <summary>Resolves when the animation starts; its end is reported separately.</summary>
public sealed class ShowAnimationStep(HintEnvironmentBase environment, Action onShowAnimationComplete) : AnimationStepBase(environment)
{
    protected override IPromise<HintRuntimeData> Execute(HintRuntimeData input)
    {
        input.BlueprintInstance.OnShowAnimation -= onShowAnimationComplete;
        input.BlueprintInstance.OnShowAnimation += onShowAnimationComplete;
        if (!TryAnimate(input))
            onShowAnimationComplete();
        return StepPromise.Resolve(input);
    }
}

/// <summary>Resolves when the animation has ended.</summary>
public sealed class HideAnimationStep(HintEnvironmentBase environment) : AnimationStepBase(environment)
{
    private HintRuntimeData? _data; // set while it waits

    /// <summary>Ends the wait for the animation, if there is one.</summary>
    public void Finish()
    {
        if (_data is not { } data)
            return;
        _data = null;
        data.BlueprintInstance.OnHideAnimation -= Finish;
        StepPromise.Resolve(data);
    }

    protected override IPromise<HintRuntimeData> Execute(HintRuntimeData input)
    {
        _data = input;
        input.BlueprintInstance.OnHideAnimation += Finish;
        if (!TryAnimate(input))
            Finish();
        return StepPromise;
    }
}
