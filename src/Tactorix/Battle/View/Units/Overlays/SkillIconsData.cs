namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>The icons that pop up over units.</summary>
public sealed class SkillIconsData : SettingsAsset
{
    /// <summary>Seconds between two icons over one unit.</summary>
    public float iconShowInterval = 0.5f;

    /// <summary>Seconds that an icon stays.</summary>
    public float iconShowLifetime = 2;

    private List<SceneItem> _iconBlueprints = [];

    public SceneItem? GetIconByName(string iconName) => _iconBlueprints.Find(icon => icon.Name == iconName);
}
