using Tactorix.Battle.View;

namespace Tactorix.Ui.Effects.Shaders;

/// <summary>Shader settings for units that a skill has frozen, stunned or poisoned.</summary>
public sealed class SOFxSettings : SettingsAsset
{
    public List<FreezeShaderSettings> freezeShaders = [];
}

public sealed record FreezeShaderSettings
{
    public FreezeShaderType type { get; init; }

    /// <summary>Overlay texture; only the colour is used if it is null.</summary>
    public Texture? texture { get; init; }

    public Color color { get; init; } = Color.White;
    public float intensity { get; init; } = 1;

    /// <summary>Pauses the skeleton's animation.</summary>
    public bool freezeAnimation { get; init; }
}

public static class ShaderSettings
{
    private static SOFxSettings? _instance;

    public static SOFxSettings instance
    {
        get
        {
            if (_instance == null)
                _instance = Resources.Load<SOFxSettings>("ShaderSettings") ?? new();
            return _instance;
        }
        set => _instance = value;
    }

    public static FreezeShaderSettings? GetFreezeSettingsByType(FreezeShaderType type) =>
        instance.freezeShaders.Find(settings => settings.type == type);
}
