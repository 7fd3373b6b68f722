using Tactorix.Ui.Effects.Pools;

namespace Tactorix.Meta.Heroes;

/// <summary>A monster's promotion as a number, in canvases.</summary>
public sealed class UnitLevel : UnitLevelBase
{
    private CanvasText _level = null!; // from the blueprint

    public override string GetFoilEffectName() => UiEffectManager.FoilEffectCnvsName;

    public override void SetLevelText(string text) => _level.Text = text;
}
