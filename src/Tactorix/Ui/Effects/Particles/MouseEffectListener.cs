using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Effects.Particles;

/// <summary>Answers every tap on the screen with a small effect, another one while the buttons are locked.</summary>
public sealed class MouseEffectListener : SceneNode
{
    private const float LifeTime = 1; // nobody else takes the effects away

    protected override void OnFrame()
    {
        if (!Input.PrimaryDown || Initializer.UiCamera.Live() is not { } camera)
            return;
        var name = ButtonListener.AllButtonsInteractive ? "Tap_Effect" : "Tap_Locked_Effect";
        var place = camera.ScreenToWorld(new(Input.Pointer, 0));
        EffectCreator.CreateEffect(name, Owner, new(place.X, place.Y, 0), LifeTime);
    }
}
