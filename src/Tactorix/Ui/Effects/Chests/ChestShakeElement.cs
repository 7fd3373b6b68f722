using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.VisualEvents;

namespace Tactorix.Ui.Effects.Chests;

/// <summary>Registers its item with <see cref="ChestShakeController"/> while it is enabled.</summary>
public sealed class ChestShakeElement : SceneNodeExt
{
    /// <summary>The first receiver of the animation chain. It must react to <see cref="ChangeStateEvent.AnimationStarted"/>.</summary>
    public IEventRecieverCore? FirstAnimation { get; set; }

    public void Shake()
    {
        if (FirstAnimation == null)
        {
            Log.Error($"Empty animation at ChestShakeElement {Name}", this);
            return;
        }
        FirstAnimation.RevertToDefault();
        FirstAnimation.RecieveEvent(ChangeStateEvent.AnimationStarted, true);
    }

    protected override void OnEnabled() => ChestShakeController.Register(this);

    protected override void OnDisabled() => ChestShakeController.Unregister(this);
}
