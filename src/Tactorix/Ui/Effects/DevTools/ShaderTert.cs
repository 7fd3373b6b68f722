using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.DevTools;

/// <summary>Toggles two items on each press, to compare them.</summary>
/// <remarks>Not used yet. For a developer's own scene.</remarks>
public sealed class ShaderTert : SceneNodeExt
{
    [Data] private SceneItem blur = null!, optBlur = null!; // from the blueprint

    protected override void OnFrame()
    {
        if (!Input.PrimaryDown)
            return;
        blur.SetActive(!blur.ActiveSelf);
        optBlur.SetActive(!optBlur.ActiveSelf);
    }
}
