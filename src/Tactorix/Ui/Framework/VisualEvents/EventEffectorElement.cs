using System.Numerics;
using Tactorix.Ui.Effects.Templates;

namespace Tactorix.Ui.Framework.VisualEvents;

/// <summary>Plays an effect when its event occurs.</summary>
/// <remarks>Not used yet. For buttons that sparkle when pressed or selected.</remarks>
public sealed class EventEffectorElement : EventPlayerElement
{
    private Sequence? _sequence;

    public string EffectName { get; set; } = "";

    /// <summary>The effect's parent; its own item unless it is set.</summary>
    public Transform? EffectRoot { get; set; }

    public Vector3 EffectLocalPosition { get; set; }

    public void Animate()
    {
        if (!MayPlay)
            return;
        if (EffectName.Length == 0)
            throw new InvalidOperationException("please set effect name");
        _sequence = new Sequence().AppendInterval(delay).AppendCallback(() => Initializer.WaitForFramesCount(2, Play)).AppendInterval(time);
        _sequence.OnKill(() => BroadcastEvent(ChangeStateEvent.AnimationCompleted, true));
    }

    protected override void Begin() => Animate();

    protected override void OnEnabled()
    {
        base.OnEnabled();
        if (launchOnEnable)
            Animate();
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
