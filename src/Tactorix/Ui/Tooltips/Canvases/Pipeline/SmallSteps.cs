/*
 * Supplies the short pipeline steps that surround placement and animation. SetupEnvironmentStep
 * turns a controller into the HintRuntimeData that the other steps take, so it has to run before
 * them. Each step resolves within its own Execute, except WaitForStateStep, which may hold the
 * chain until its controller reports the wanted state.
 */
namespace Tactorix.Ui.Tooltips.Canvases.Pipeline;

/// <summary>A step that does its work at once and hands the same data on.</summary>
public abstract class ImmediateStep(HintEnvironmentBase environment) : HintStepBase<HintRuntimeData, HintRuntimeData>(environment)
{
    /// <summary>
    /// Resolves only after Apply returns, so when Apply throws, the following steps do not run.
    /// </summary>
    protected sealed override IPromise<HintRuntimeData> Execute(HintRuntimeData input)
    {
        Apply(input);
        return StepPromise.Resolve(input);
    }

    protected abstract void Apply(HintRuntimeData data);
}

public sealed class SetupEnvironmentStep(HintEnvironmentBase environment) : HintStepBase<HintController, HintRuntimeData>(environment)
{
    protected override IPromise<HintRuntimeData> Execute(HintController input) => StepPromise.Resolve(Environment.Setup(input));
}

public sealed class InitViewStep(HintEnvironmentBase environment) : ImmediateStep(environment)
{
    protected override void Apply(HintRuntimeData data) => data.Source.InitView(data.BlueprintInstance);
}

public sealed class ApplyArrowColorStep(HintEnvironmentBase environment) : ImmediateStep(environment)
{
    /// <summary>
    /// Needs the side that CalculateArrowDirectionStep stores in the data; run earlier, it would
    /// colour for the enum's default value.
    /// </summary>
    protected override void Apply(HintRuntimeData data)
    {
        if (data.BlueprintInstance.IsArrowStateColouring)
            data.BlueprintInstance.ApplyArrowColor(data.ArrowDirection);
    }
}

public sealed class SetVisualActiveStep(HintEnvironmentBase environment, bool active) : ImmediateStep(environment)
{
    protected override void Apply(HintRuntimeData data) => Environment.SetActive(data.Source, active);
}

public sealed class DisposeViewStep(HintEnvironmentBase environment) : ImmediateStep(environment)
{
    protected override void Apply(HintRuntimeData data) => data.Source.DisposeView();
}

/// <summary>Waits for a state of the controller; not at all when it is in that state already.</summary>
public sealed class WaitForStateStep : HintStepBase<HintRuntimeData, HintRuntimeData>
{
    private readonly HintController _controller;
    private readonly HintAnimateState _stateToWait;
    private HintRuntimeData? _data; // set while it waits

    public WaitForStateStep(HintEnvironmentBase environment, HintController controller, HintAnimateState stateToWait)
        : base(environment)
    {
        _controller = controller;
        _stateToWait = stateToWait;
        // Subscribed once for all runs of this step; changes that arrive while no data is held are
        // ignored.
        controller.OnHintStateChange += OnStateChange;
    }

    protected override IPromise<HintRuntimeData> Execute(HintRuntimeData input)
    {
        _data = input;
        // Treats the present state as a change, since a state reached before this step would not
        // be reported again.
        OnStateChange(_controller.State);
        return StepPromise;
    }

    private void OnStateChange(HintAnimateState state)
    {
        if (state != _stateToWait || _data is not { } data)
            return;
        // Cleared before resolving, because the next steps can run inside Resolve and change the
        // state again, which would otherwise resolve the same promise twice.
        _data = null;
        StepPromise.Resolve(data);
    }
}
