using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Shaders;

/// <summary>Loads the shader settings when the scene starts instead of at their first use.</summary>
/// <remarks>Not used yet. For a scene whose first shader effect must not wait.</remarks>
public sealed class ShaderUtil : SceneNodeExt
{
    public static SOFxSettings instance
    {
        get => ShaderSettings.instance;
        set => ShaderSettings.instance = value;
    }

    protected override void OnStarted() => _ = instance;
}
