namespace Tactorix.Ui.Framework.Atlases;

/// <summary>Finds the flags of countries. A component of the main scene.</summary>
public sealed class Flag : SceneNodeExt
{
    private const string defaultFlag = "flag_INC";

    private WidgetAtlas? FlagAtlas; // from the scene

    /// <summary>Null while no scene has one.</summary>
    public static Flag? instance { get; private set; }

    /// <param name="country">Two letters.</param>
    public string GetFlagSprite(string? country)
    {
        var name = "flag_" + country?.ToUpperInvariant();
        return FlagAtlas != null && FlagAtlas.Get(name) != null ? name : defaultFlag;
    }

    protected override void OnCreated() => instance = this;
}
