using Tactorix.Battle.View;

namespace Tactorix.Ui.Effects.Shaders;

/// <summary>How figures look that a skill holds.</summary>
public sealed class SOFxSettings : SettingsAsset
{
    public List<FreezeShaderSettings> freezeShaders = [];
}

public sealed record FreezeShaderSettings
{
    public FreezeShaderType type { get; init; }

    /// <summary>Laid over the figure; without one there is only the colour.</summary>
    public Texture? texture { get; init; }

    public Color color { get; init; } = Color.White;
    public float intensity { get; init; } = 1;

    /// <summary>The figure stands still.</summary>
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

    public static FreezeShaderSettings? GetFreezeSettingsByType(FreezeShaderType type) => instance.freezeShaders.Find(settings => settings.type == type);
}
