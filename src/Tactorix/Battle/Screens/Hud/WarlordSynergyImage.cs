using Tactorix.Config.Texts;
using Tactorix.Events;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>The badge of what a host does for his friends, in colour while it works.</summary>
public sealed class WarlordSynergyImage : SceneNode
{
    internal const string WarlordLocalization = "#warlord_synergy_element";

    // From the blueprint. The tags colour the caption.
    public List<CanvasImage> coloredSprites = [];
    public CanvasText textLabel = null!;
    public Color _activeColor = Color.White;
    public Color _lockedColor = Color.White;
    public string _lockedTag = "[888888]";
    public string _activeTag = "[83FFB8]";

    private string _currentTag = "";

    public void SetSynergyColor(bool setActive)
    {
        _currentTag = setActive ? _activeTag : _lockedTag;
        OnLocalize();
        foreach (var sprite in coloredSprites)
            sprite.Color = setActive ? _activeColor : _lockedColor;
    }

    /// <summary>Called by name when the language has changed, too.</summary>
    public void OnLocalize() =>
        textLabel.Text = MiniEventUtils.ConvertColorStringFromWdgtToCnvs($"[C]{_currentTag}{Localization.Localize(WarlordLocalization)}[-][/C]");
}
