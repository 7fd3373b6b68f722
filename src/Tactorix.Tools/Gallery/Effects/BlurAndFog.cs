/*
 * Stacks seven pictures in depth and shows them behind a window, first only darkened and then
 * blurred, and at last in fog. Arrange builds the window inactive, so that nothing in it starts
 * before a step opens it. The blur depends on the static switch DisableBlur at the moment the
 * window opens, so that step sets it and puts it back.
 */
using Tactorix.Ui.Effects.Blur;
using Tactorix.Ui.Effects.Cameras;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Gallery.Effects;

/// <summary>What makes a scene look distant: the blur behind a window, and a camera's fog.</summary>
public sealed class BlurAndFog : EffectsScene
{
    protected override void Arrange()
    {
        foreach (var (i, sprite) in ((string[])[
            "arenas/lawn/sky", "arenas/lawn/hills", "arenas/lawn/mid", "hub/mill", "hub/cups", "hub/kettle", "hub/wall"]).Index())
        {
            var layer = new SceneItem(sprite, Stage.Root.Owner).Add<SpriteRenderer>();
            // The path is split at its last slash: arenas/lawn/sky is the sprite sky in the atlas
            // Atlases/arenas/lawn.
            layer.Sprite = Resources.Load<SpriteAtlas>("Atlases/" + sprite[..sprite.LastIndexOf('/')])!.GetSprite(Path.GetFileName(sprite));
            // Later pictures lie in front: the sky gets order -10 and depth 600, the wall order -4
            // and depth 0.
            layer.SortingOrder = i - 10;
            layer.Transform.LocalPosition = new(0, 0, 600 - 100 * i);
            layer.Transform.LocalScale = new(0.9f);
        }
        var window = new SceneItem("Window", WindowManager.instance.Owner).Add<Panel>();
        window.Owner.SetActive(false);
        // The window is inactive at this point, so the search has to include inactive items.
        var picture = Stage.Use("Blueprints/UIElements/BlurredDim", 0, 0, window).GetInChildren<TextureWidget>(inactive: true)!;
        Stage.Use("Blueprints/UIElements/WindowFrame", 0, 0, window);
        // Comes after both parts have been added, so that they get the window manager's layer too.
        MyUtil.SetLayerRecursively(window.Owner, WindowManager.instance.Owner.Layer);

        Step("a window", () => window.Owner.SetActive(true), 1);
        Check("only darkens", () => !picture.Owner.ActiveSelf);
        Step("closed", () => window.Owner.SetActive(false));
        Step("with the blur switched on", () =>
        {
            MyEffectsGlobalBlur.DisableBlur = false;
            window.Owner.SetActive(true);
            window.Alpha = 0; // as a window's animator begins: it is not on the picture
            // Brings the window back to full alpha within 0.15 seconds, well before the check two
            // seconds later asks for a fully visible picture.
            Tween.Float(() => 0, alpha => window.Alpha = alpha, 1, 0.12f).SetDelay(0.03f);
            MyEffectsGlobalBlur.DisableBlur = true;
        }, 2);
        Check("shows a blurred picture", () => picture.Owner.ActiveSelf && picture.Texture != null && picture.Alpha == 1);
        Step("closed again", () => window.Owner.SetActive(false));
        // Closing must let go of the texture, not just hide it.
        Check("drops it", () => picture.Texture == null);
        Step("fog", () =>
        {
            var fog = Camera.All[0].Owner.Add<CameraFog>();
            fog.fog = true;
            fog.fogColor = new(0.93f, 0.9f, 0.98f);
            fog.fogDensity = 0.002f;
            fog.fogMode = FogMode.ExponentialSquared;
        }, 1);
    }
}
