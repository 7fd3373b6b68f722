namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>Animates one property of its item when its event occurs, and restores it when the event is switched off.</summary>
public sealed partial class EventAnimatorElement : EventPlayerElement
{
    private readonly List<Tween> _running = [];

    public AnimationType animationType { get; set; }
    public Ease easeType { get; set; }

    /// <summary>Of the way up and down, where that has an ease of its own.</summary>
    public Ease easeType2 { get; set; }

    /// <summary>Starts at the target value and animates back from there.</summary>
    public bool antiAction { get; set; }

    public bool shouldRevertToDefault { get; set; } = true;

    /// <summary>Repeats the animation; its end is then never reported.</summary>
    public bool Loop { get; set; }

    /// <summary>The tween started last.</summary>
    public Tween? tween { get; private set; }

    /// <summary>Begins the movement, in place of one that still runs.</summary>
    /// <param name="tweenDel">May change each tween before it begins.</param>
    public void Animate(Action<Tween>? tweenDel = null)
    {
        if (!MayPlay)
            return;
        Init();
        Cancel();
        Build();
        if (_running.Count == 0)
            return; // there is nothing of the kind on this item
        tween = _running[0].OnComplete(Finish);
        foreach (var part in _running)
        {
            part.SetDelay(delay).SetTarget(this);
            tweenDel?.Invoke(part);
        }
    }

    public void StopAnimation()
    {
        Cancel();
        RevertToDefault();
    }

    protected override void Begin() => Animate();

    protected override void CallOff()
    {
        Cancel();
        if (shouldRevertToDefault)
            RevertToDefault();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (!launchOnEnable)
            return;
        RevertToDefault();
        Animate();
    }

    protected override void OnDisabled()
    {
        Cancel();
        base.OnDisabled();
    }

    private void Finish()
    {
        foreach (var part in _running)
            part.Complete(); // the second one has not taken its last step yet
        Cancel();
        if (!Loop)
        {
            BroadcastEvent(ChangeStateEvent.AnimationCompleted, true);
            return;
        }
        RevertToDefault();
        Animate();
    }

    /// <summary>Stops the animation without restoring the item.</summary>
    private void Cancel()
    {
        foreach (var part in _running)
            part.Kill();
        _running.Clear();
    }
}
