using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Shaders;

/// <summary>Has the settings of the shaders read when its scene starts, not at their first use.</summary>
public sealed class ShaderUtil : SceneNodeExt
{
    public static SOFxSettings instance
    {
        get => ShaderSettings.instance;
        set => ShaderSettings.instance = value;
    }

    protected override void OnStarted() => _ = instance;
}
