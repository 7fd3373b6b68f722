namespace Tactorix.Ui.Framework.Atlases;

/// <summary>Pictures that the whole interface shares, and the layers of its shader effects. A component of the main scene.</summary>
public sealed class AtlasHandler : SceneNode, IAtlasHandler
{
    private static AtlasHandler? _instance;

    // From the scene.
    public WidgetAtlas? MainInterfaceAtlas { get; private set; }
    public WidgetAtlas? SkillsAtlas { get; private set; }
    public Shader? defaultMonsterShader { get; private set; }

    /// <summary>Shown in place of figures that can't be loaded.</summary>
    public SkeletonDataAsset? DefaultAnimationAsset { get; private set; }

    /// <summary>Null while no scene has one.</summary>
    public static AtlasHandler? instance
    {
        get
        {
            if (_instance == null)
                _instance = SceneItem.FindNode<AtlasHandler>();
            return _instance;
        }
    }

    /// <summary>Null if there is no such texture.</summary>
    public static Texture? GetShaderEffectLayer(string? name) =>
        string.IsNullOrEmpty(name) ? null : Resources.Load<Texture>("ShaderEffects/Layers/" + name);

    Texture? IAtlasHandler.GetBackground(string backgroundName) => null;

    Texture? IAtlasHandler.GetShaderEffectMask(string maskName) => null;

    Texture? IAtlasHandler.GetShaderEffectLayer(string layerName) => GetShaderEffectLayer(layerName);
}
