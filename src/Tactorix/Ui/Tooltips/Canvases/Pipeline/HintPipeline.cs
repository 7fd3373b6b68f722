namespace Tactorix.Ui.Tooltips.Canvases.Pipeline;

/// <summary>
/// A chain of steps, each of which hands its output to the next. Steps that resolve at once run inside <see cref="Execute"/>.
/// </summary>
public sealed class HintPipeline<TInput>
{
    private IHintPipelineHeadStep<TInput>? _head;

    public HintPipeline<TInput> Head(IHintPipelineHeadStep<TInput> headStep)
    {
        _head = headStep;
        return this;
    }

    /// <summary>Resolves after the last step. Stays pending when a step rejects or throws.</summary>
    public IPromise Execute(TInput input)
    {
        var pipelinePromise = new Deferred();
        if (_head == null)
            pipelinePromise.Resolve();
        else
            _head.BeginExecute(input, pipelinePromise);
        return pipelinePromise;
    }
}

public interface IHintPipelineHeadStep<in TInput>
{
    void BeginExecute(TInput input, Deferred pipelinePromise);
}

public abstract class HintStepIn<TInput>
{
    public abstract IPromise ExecuteAsNext(TInput input, Deferred pipelinePromise);
}

public abstract class HintStepInOut<TInput, TOutput> : HintStepIn<TInput>
{
    private HintStepIn<TOutput>? _next;
    private Action? _callback;

    /// <returns>This step.</returns>
    public HintStepInOut<TInput, TOutput> Chain(HintStepIn<TOutput> next)
    {
        _next = next;
        return this;
    }

    /// <param name="onComplete">Runs between this step and the next.</param>
    public HintStepInOut<TInput, TOutput> Done(Action onComplete)
    {
        _callback = onComplete;
        return this;
    }

    public override IPromise ExecuteAsNext(TInput input, Deferred pipelinePromise) => ExecuteStep(input, pipelinePromise);

    public virtual IPromise<TOutput> ExecuteStep(TInput input, Deferred pipelinePromise) => Execute(input).Done(output =>
    {
        _callback?.Invoke();
        if (_next == null)
            pipelinePromise.Resolve();
        else
            _next.ExecuteAsNext(output, pipelinePromise);
    });

    protected abstract IPromise<TOutput> Execute(TInput input);
}

/// <summary>A step that is built once and reused: each run gets a new <see cref="StepPromise"/>.</summary>
public abstract class HintStepBase<TInput, TOutput>(HintEnvironmentBase environment)
    : HintStepInOut<TInput, TOutput>, IHintPipelineHeadStep<TInput>
{
    protected HintEnvironmentBase Environment => environment;

    protected Deferred<TOutput> StepPromise { get; private set; } = new();

    public void BeginExecute(TInput input, Deferred pipelinePromise) => ExecuteStep(input, pipelinePromise);

    public override IPromise<TOutput> ExecuteStep(TInput input, Deferred pipelinePromise)
    {
        StepPromise = new();
        return base.ExecuteStep(input, pipelinePromise);
    }
}
