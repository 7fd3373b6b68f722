using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Effects.Particles;

/// <summary>Plays a small effect at every tap, or another one while the buttons are locked.</summary>
public sealed class MouseEffectListener : SceneNode
{
    private const float LifeTime = 1; // nothing else removes the effects

    protected override void OnFrame()
    {
        if (!Input.PrimaryDown || Initializer.UiCamera.Live() is not { } camera)
            return;
        var name = ButtonListener.AllButtonsInteractive ? "Tap_Effect" : "Tap_Locked_Effect";
        var place = camera.ScreenToWorld(new(Input.Pointer, 0));
        EffectCreator.CreateEffect(name, Owner, new(place.X, place.Y, 0), LifeTime);
    }
}
