using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;

namespace Tactorix.Battle.Simulation.Synergies;

/// <summary>Counts the monsters on the board and in the hands. One that is in both places counts once.</summary>
public sealed class BoardWithHandSynergyController : SynergyControllerBase
{
    private List<IUnitDataProvider>? _leftHand, _rightHand; // set from the start of a fight to its end

    public BoardWithHandSynergyController(IFieldController fieldController, ITurnController? turnController, bool useWarlordSynergy)
        : base(fieldController, turnController, useWarlordSynergy) => fieldController.OnWillBattleStart += KeepHands;

    public override void StopBattle()
    {
        base.StopBattle();
        _leftHand = _rightHand = null;
    }

    protected override SynergisticMonstersData CountMonsters()
    {
        var monsters = new Dictionary<ArmySide, List<IUnitDataProvider>>
        {
            [ArmySide.Left] = [.. _leftHand ?? GetHand(ArmySide.Left)],
            [ArmySide.Right] = [.. _rightHand ?? GetHand(ArmySide.Right)],
        };
        foreach (var unit in GetFieldController().GetAllUnits())
            if (unit.GetData() is { } data)
                monsters[unit.GetSide()].Add(data);
        return new(monsters);
    }

    /// <summary>
    /// The last count comes when the armies have appeared. By then the player may have bought or sold monsters, but the result
    /// was computed with these.
    /// </summary>
    private void KeepHands()
    {
        _leftHand = GetHand(ArmySide.Left);
        _rightHand = GetHand(ArmySide.Right);
    }

    private List<IUnitDataProvider> GetHand(ArmySide side) => [.. SafeGetParticipant(side)?.GetHand().Values ?? []];
}
