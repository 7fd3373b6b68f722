using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Battle.View.Effects;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>Highlights the units that count towards a synergy, on the board and in the hand, also after the board is updated.</summary>
internal sealed class SynergyHighlight(ISynergyController controller, SynergyData synergy, ArmySide side)
{
    private readonly IBattlefieldVisual _board = controller.GetFieldController().GetVisual();
    private List<IFieldUnit> _units = [];

    public SynergyHighlight Show()
    {
        _board.OnReinit += Update;
        Update();
        return this;
    }

    public void Hide()
    {
        _board.OnReinit -= Update;
        Set(false);
    }

    private void Update()
    {
        Set(false);
        _units = controller.GetUnitsForSynergy(synergy, side);
        Set(true);
    }

    private void Set(bool highlighted)
    {
        foreach (var unit in _units)
            unit.GetAnimator()?.SetSynergyHighlighted(highlighted);
        if (side == ArmySide.Left && !SceneObject.Gone(_board)) // a tooltip may outlive the board
            _board.GetHandController()?.SetSynergyHighlighted(highlighted, synergy);
    }
}

/// <summary>Highlights the units that a warlord's first skill currently affects. The tooltip describes only this one.</summary>
internal sealed class WarlordHighlight(ISynergyController controller, ISynergyEffectController effects, ArmySide side)
{
    private List<IFieldUnit> _units = [];

    public void Set(bool highlighted)
    {
        _units.ForEach(unit => unit.GetAnimator()?.SetSynergyHighlighted(false));
        var skills = controller.GetWarlordSynergyActiveSkills(side);
        _units = highlighted ? [.. effects.GetActiveWarlordSynergyUnits(controller.GetFieldController(), [.. skills.Take(1)], side)] : [];
        _units.ForEach(unit => unit.GetAnimator()?.SetSynergyHighlighted(true));
    }
}
