/*
 * Drives one tooltip through a chain of steps, from setting up the environment to disposing of the
 * view, and tracks its progress in State. ShowHint starts a run, and the chain then waits until
 * HideHint moves State to Hiding. Two promises describe the current run: _showPromise settles when
 * showing has begun or failed, _showHidePromise resolves when the run is over. A reopening is
 * queued on the second, which keeps runs from overlapping.
 */
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Tooltips.Canvases.Pipeline;

namespace Tactorix.Ui.Tooltips.Canvases;

/// <summary>
/// A run goes through these in order, but a hide during the show animation skips Shown, and a
/// failed start goes straight to Hidden.
/// </summary>
public enum HintAnimateState
{
    EnvSetup = 0,
    Showing = 1,
    Shown = 2,
    Hiding = 3,
    Hidden = 4,
}

/// <summary>Keeps the state of one source's tooltip and runs its show sequence. A run always ends before the next one starts.</summary>
public sealed class HintController
{
    private readonly HintEnvironmentBase _environment;
    private readonly HintPipeline<HintController> _showPipeline = new();
    private readonly HideAnimationStep _hideAnimation;
    /// <summary>
    /// Kept in a field because the back button's listener must be given the same delegate for
    /// removal as for adding.
    /// </summary>
    private readonly Action _onBack;
    private Deferred _showPromise = new();
    /// <summary>
    /// Starts out resolved, so that hiding a tooltip that was never shown completes at once.
    /// </summary>
    private IPromise _showHidePromise = new Deferred().Resolve();
    private Action? _onStartShow, _onEndShow, _onStartHide, _onEndHide;
    private bool _reopens;

    public HintController(HintSource source, HintEnvironmentBase environment)
    {
        Source = source;
        _environment = environment;
        _onBack = () => HideHint();
        _hideAnimation = new(environment);
        HintStepInOut<HintRuntimeData, HintRuntimeData>[] steps =
        [
            new InitViewStep(environment),
            new CalculateArrowDirectionStep(environment),
            new ApplyArrowColorStep(environment),
            new AdjustBodyPositionStep(environment),
            new SetVisualActiveStep(environment, true),
            new ShowAnimationStep(environment, OnShown).Done(() => _showPromise.Resolve()),
            new WaitForStateStep(environment, this, HintAnimateState.Hiding).Done(() => Notify(_onStartHide)),
            _hideAnimation,
            new SetVisualActiveStep(environment, false),
            new DisposeViewStep(environment).Done(() => Enter(HintAnimateState.Hidden, _onEndHide)),
        ];
        // Showing is entered only after this step, so a failure within it leaves State at
        // EnvSetup, which Abort relies on.
        var setup = new SetupEnvironmentStep(environment);
        setup.Done(() => Enter(HintAnimateState.Showing, _onStartShow)).Chain(steps[0]);
        for (var i = 1; i < steps.Length; i++)
            steps[i - 1].Chain(steps[i]);
        _showPipeline.Head(setup);
    }

    public event Action<HintAnimateState>? OnHintStateChange;

    public HintSource Source { get; }

    public HintAnimateState State { get; private set; } = HintAnimateState.Hidden;

    public bool IsPointerOverSource => Source.IsPointerOver;

    public void SetOnStartShow(Action? onStartShow) => _onStartShow = onStartShow;

    public void SetOnEndShow(Action? onEndShow) => _onEndShow = onEndShow;

    public void SetOnStartHide(Action? onStartHide) => _onStartHide = onStartHide;

    public void SetOnEndHide(Action? onEndHide) => _onEndHide = onEndHide;

    /// <summary>
    /// Resolves when the show animation starts, and rejects when it never will. A repeated request follows the source's rule.
    /// </summary>
    public IPromise ShowHint()
    {
        switch (State)
        {
            case HintAnimateState.EnvSetup:
                return _showPromise;
            case HintAnimateState.Hidden:
                return StartRun();
            case HintAnimateState.Hiding:
                // The new run is queued first; cutting the animation short then lets the current
                // run end and the queued one begin.
                var shown = Reopen();
                _hideAnimation.Finish();
                return shown;
        }
        if (Source.OnRepeat == HintRepeatBehaviour.Stay)
            return _showHidePromise;
        // Must come before Reopen, since HideHint clears _reopens and Reopen sets it again.
        var hidden = HideHint();
        return Source.OnRepeat == HintRepeatBehaviour.Reopen ? Reopen() : hidden;
    }

    /// <summary>Resolves when the run has ended.</summary>
    public IPromise HideHint()
    {
        var ended = _showHidePromise;
        // Cancels a reopening that is still queued: show, then hide, during Hiding leaves the
        // tooltip closed, and the promise of that show rejects.
        _reopens = false;
        // During EnvSetup the hide waits here until the show promise resolves.
        if (State is not (HintAnimateState.Hiding or HintAnimateState.Hidden))
            _showPromise.Done(BeginHiding);
        return ended;
    }

    /// <summary>A screen's callback that throws must not stop the run.</summary>
    private static void Notify(Action? callback)
    {
        try
        {
            callback?.Invoke();
        }
        catch (Exception error)
        {
            Log.Exception(error);
        }
    }

    private IPromise Reopen()
    {
        _reopens = true;
        // Decided only when the run has ended. If another request has started a new run by then,
        // this one joins it instead of starting a second.
        return _showHidePromise.Then(() =>
            State != HintAnimateState.Hidden ? _showPromise : _reopens ? StartRun() : new Deferred().Reject());
    }

    private IPromise StartRun()
    {
        // Locals hold this run's promises, because a callback during Execute may start another run
        // and replace the fields.
        var shown = _showPromise = new();
        var ended = new Deferred();
        _showHidePromise = ended;
        Enter(HintAnimateState.EnvSetup);
        try
        {
            _showPipeline.Execute(this).Done(() => ended.Resolve());
        }
        finally
        {
            // The steps up to the show animation have to finish within Execute: a show promise
            // still pending here counts as a failed start. Without a catch, an exception from
            // Execute still reaches the caller.
            if (BaseDeferred.IsPending(shown))
                Abort(shown, ended);
        }
        return shown;
    }

    /// <summary>A step has thrown before the tooltip was up.</summary>
    private void Abort(Deferred shown, Deferred ended)
    {
        // Screens get the hide callbacks only if Showing was entered, so that they stay paired
        // with the start of showing.
        var hadStarted = State != HintAnimateState.EnvSetup;
        _environment.SetActive(Source, false);
        if (hadStarted)
            Notify(_onStartHide);
        Enter(HintAnimateState.Hidden, hadStarted ? _onEndHide : null);
        shown.Reject();
        // Comes last, because a queued reopening runs on it and must find State at Hidden.
        ended.Resolve();
    }

    private void BeginHiding()
    {
        // Several hides may have been waiting for the same show promise; the first enters Hiding
        // and the rest do nothing.
        if (State is HintAnimateState.Showing or HintAnimateState.Shown)
            Enter(HintAnimateState.Hiding);
    }

    private void OnShown()
    {
        // A hide may come before the show animation ends; its late completion must not turn Hiding
        // back into Shown.
        if (State == HintAnimateState.Showing)
            Enter(HintAnimateState.Shown, _onEndShow);
    }

    private void Enter(HintAnimateState state, Action? callback = null)
    {
        // Set before anyone is told, so that listeners which call back into the controller meet
        // the new state.
        State = state;
        if (state == HintAnimateState.Showing)
            AndroidBackButtonGlobalListener.AddFunctionToBackButton(_onBack);
        else if (state is HintAnimateState.Hiding or HintAnimateState.Hidden)
            AndroidBackButtonGlobalListener.RemoveFunctionFromBackButton(_onBack);
        OnHintStateChange?.Invoke(state);
        Notify(callback);
    }
}
