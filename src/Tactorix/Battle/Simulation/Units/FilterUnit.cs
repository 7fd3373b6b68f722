using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Units;

/// <summary>Represents a monster of a hypothetical army, so that skill filters can be applied to it.</summary>
public sealed class FilterUnit : PassiveUnit
{
    private readonly SynergyFilterFieldController _fieldController = new();

    public BattlePosition BattlePosition { get; set; }

    public IHandMonster HandMonster { get; set; } = null!;

    public override int grade => 0;

    public override ArmySide GetSide() => ArmySide.Left;

    public override BattlePosition GetPosition() => BattlePosition;

    public override IFieldController GetController() => _fieldController;

    public override IHandMonster GetData() => HandMonster;

    public override bool CanBeTargeted() => true;

    /// <summary>Reads the monster's stats. Call it once the monster is set.</summary>
    public void SetStats() => SetStats(HandMonster.GetBaseStatValue);
}
