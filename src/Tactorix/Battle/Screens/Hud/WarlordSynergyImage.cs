using Tactorix.Config.Texts;
using Tactorix.Events;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>The badge of a warlord's synergy, in colour while it is active.</summary>
public sealed class WarlordSynergyImage : SceneNode
{
    internal const string WarlordLocalization = "#warlord_synergy_element", WarlordIcon = "i_wl_skin";

    // From the blueprint. The tags colour the caption.
    private List<CanvasImage> coloredSprites = [];
    private CanvasImage mainIcon = null!;
    private CanvasText textLabel = null!;
    private Color _activeColor = Color.White;
    private Color _lockedColor = Color.White;
    private string _lockedTag = "[888888]";
    private string _activeTag = "[83FFB8]";

    private string _currentTag = "";

    /// <summary>Skills without an own picture use the default one.</summary>
    public void ShowSkill(string skillName) =>
        mainIcon.Sprite = AtlasesCollectionLoader.GetSpriteByName(skillName).Live() ?? AtlasesCollectionLoader.GetSpriteByName(WarlordIcon);

    public void SetSynergyColor(bool setActive)
    {
        _currentTag = setActive ? _activeTag : _lockedTag;
        OnLocalize();
        foreach (var sprite in coloredSprites)
            sprite.Color = setActive ? _activeColor : _lockedColor;
    }

    /// <summary>Also called by name when the language changes.</summary>
    public void OnLocalize() =>
        textLabel.Text = MiniEventUtils.ConvertColorStringFromWdgtToCnvs(
            $"[C]{_currentTag}{Localization.Localize(WarlordLocalization)}[-][/C]");
}
