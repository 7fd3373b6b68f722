using System.Globalization;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Meta.Heroes;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>The badge of a synergy, and how many count for it out of how many.</summary>
public sealed class SynergyElementCounter : SceneNode
{
    private const string EndTag = "</color>";

    // From the blueprint.
    public SceneItem? lockedContainer;
    public RaceClassElement primaryElement = null!;
    public CanvasText unitCountLabel = null!;
    public string lockedTag = "<color=#FF3D3D>";
    public string activeTag = "<color=#FFBD3F>";
    public string defaultTag = "<color=#888888>";
    public string whiteTag = "<color=#FFFFFF>";
    public string completeTag = "<color=#83FFB8>";

    public void Init(SynergyExportData data)
    {
        if (data.synergy.IsSynergyDataForRace())
            primaryElement.Init(data.synergy.synergyForRace, locked: !data.active, isFaded: false);
        else
            primaryElement.Init(data.synergy.synergyForClass, locked: !data.active, isFaded: false);
        if (lockedContainer != null)
            lockedContainer.SetActive(data.locked);
        unitCountLabel.Text = Text(data);
    }

    private string Text(SynergyExportData data)
    {
        var isBelow = data.unitCount < data.nextCount;
        var first = data.locked ? lockedTag : !data.active ? defaultTag : isBelow ? activeTag : completeTag;
        var second = isBelow ? EndTag + (data.active ? whiteTag : defaultTag) : "";
        return string.Create(CultureInfo.InvariantCulture, $"{first}{data.unitCount}{second}/{data.nextCount}{EndTag}");
    }
}
