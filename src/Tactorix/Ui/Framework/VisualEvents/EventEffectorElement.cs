using System.Numerics;
using Tactorix.Ui.Effects.Templates;

namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>Plays an effect when its event comes.</summary>
public sealed class EventEffectorElement : EventChainElement
{
    private Sequence? _sequence;

    public bool performAnimation { get; set; } = true;

    /// <summary>Plays each time its item is switched on, and only while it is on.</summary>
    public bool launchOnEnable { get; set; }

    public ChangeStateEvent eventToAnimate { get; set; }

    /// <summary>Seconds that the effect lives.</summary>
    public float time { get; set; }

    public float delay { get; set; }

    /// <summary>Plays when the event is switched off.</summary>
    public bool negateSignal { get; set; }

    public string EffectName { get; set; } = "";

    /// <summary>What the effect lies on; its own item unless it is set.</summary>
    public Transform? EffectRoot { get; set; }

    public Vector3 EffectLocalPosition { get; set; }

    public override void RecieveEvent(ChangeStateEvent evType, bool state)
    {
        if (!performAnimation || evType != eventToAnimate)
            return;
        if (state != negateSignal)
        {
            Animate();
            BroadcastEvent(ChangeStateEvent.AnimationStarted, true);
            return;
        }
        BroadcastEvent(ChangeStateEvent.AnimationStarted, false);
        BroadcastEvent(ChangeStateEvent.AnimationCompleted, false);
    }

    public void Animate()
    {
        if (launchOnEnable && !Owner.ActiveInHierarchy)
            return;
        if (EffectName.Length == 0)
            throw new InvalidOperationException("please set effect name");
        _sequence = new Sequence().AppendInterval(delay).AppendCallback(() => Initializer.WaitForFramesCount(2, Play)).AppendInterval(time);
        _sequence.OnKill(() => BroadcastEvent(ChangeStateEvent.AnimationCompleted, true));
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (launchOnEnable)
            Animate();
    }

    protected override void OnDisabled()
    {
        if (!launchOnEnable)
            return;
        var performs = performAnimation;
        performAnimation = false; // it may hear itself
        BroadcastEvent(ChangeStateEvent.AnimationCompleted, false);
        performAnimation = performs;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _sequence?.Kill();
    }

    private void Play()
    {
        if (this != null)
            EffectCreator.CreateEffect(EffectName, (EffectRoot != null ? EffectRoot : Transform).Owner, EffectLocalPosition, time);
    }
}
