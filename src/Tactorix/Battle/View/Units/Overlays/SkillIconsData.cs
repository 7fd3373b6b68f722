namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>Settings of the icons that pop up over units.</summary>
public sealed class SkillIconsData : SettingsAsset
{
    /// <summary>Seconds between two icons of one unit.</summary>
    public float iconShowInterval = 0.5f;

    /// <summary>Seconds that an icon is shown.</summary>
    public float iconShowLifetime = 2;

    private List<SceneItem> _iconBlueprints = [];

    public SceneItem? GetIconByName(string iconName) => _iconBlueprints.Find(icon => icon.Name == iconName);
}
