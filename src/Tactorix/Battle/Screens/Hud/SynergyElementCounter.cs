/*
 * Fills a synergy badge from one SynergyExportData: element, name, lock marker and a coloured
 * count. Init stores the data first, because OnLocalize reads it to write the name and does
 * nothing before that. The count's markup comes from SynergyCountTags, which depends only on the
 * tags and data handed to it.
 */
using System.Globalization;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Meta.Heroes;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>The badge of a synergy, with the current and the required number of units.</summary>
public sealed class SynergyElementCounter : SceneNode
{
    private const string EndTag = "</color>";

    // From the blueprint.
    private SceneItem? lockedContainer;
    private RaceClassElement primaryElement = null!;
    private CanvasText unitCountLabel = null!;
    private CanvasText? nameLabel;
    private Color activeNameColor = Color.White, idleNameColor = Color.White;
    private string lockedTag = "<color=#FF3D3D>";
    private string activeTag = "<color=#FFBD3F>";
    private string defaultTag = "<color=#888888>";
    private string whiteTag = "<color=#FFFFFF>";
    private string completeTag = "<color=#83FFB8>";

    private SynergyExportData? _data;

    public void Init(SynergyExportData data)
    {
        _data = data;
        // The element's lock follows the inactive state, while data.locked only drives the
        // container below and the count's colour.
        primaryElement.Init(data.synergy, locked: !data.active);
        OnLocalize();
        if (lockedContainer != null)
            lockedContainer.SetActive(data.locked);
        unitCountLabel.Text = new SynergyCountTags(lockedTag, activeTag, defaultTag, whiteTag, completeTag, EndTag).Write(data);
    }

    /// <summary>Shows or hides the name. Without it, only the count is next to the badge.</summary>
    public void ShowName(bool show)
    {
        nameLabel!.Owner.SetActive(show);
        unitCountLabel.Align = show ? TextAlign.BottomLeft : TextAlign.Left;
    }

    private void OnLocalize()
    {
        if (nameLabel != null && _data != null)
        {
            nameLabel.Text = _data.synergy.GetName();
            nameLabel.Color = _data.active ? activeNameColor : idleNameColor;
        }
    }
}

/// <summary>Colours of a synergy's count, as markup of either toolkit.</summary>
internal readonly record struct SynergyCountTags(string Locked, string Active, string Default, string White, string Complete, string End)
{
    public string Write(SynergyExportData data)
    {
        // Locked wins over inactive, and only an active, unlocked count shows whether the next
        // step is reached. Below that step the first colour ends after the unit count: an active 3
        // of 4 has "3" in Active and "/4" in White. At 4 of 4, one Complete span covers "4/4".
        var isBelow = data.unitCount < data.nextCount;
        var first = data.locked ? Locked : !data.active ? Default : isBelow ? Active : Complete;
        var second = isBelow ? End + (data.active ? White : Default) : "";
        return string.Create(CultureInfo.InvariantCulture, $"{first}{data.unitCount}{second}/{data.nextCount}{End}");
    }
}
