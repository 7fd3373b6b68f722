using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Match.Headless;

internal static class UnseenArmy
{
    /// <summary>
    /// Places the player's army for the fight. With views, it is there already, in the order in which the player has placed it.
    /// </summary>
    public static void Arrange(BattleController battles, IParticipantController player)
    {
        var field = battles.GetFieldController()!;
        foreach (var (cell, monster) in player.GetParticipant().GetArmy().Reverse())
        {
            if (field.GetUnitAtPosition(cell) == null)
                field.PlaceUnit(cell, monster, ArmySide.Left, null, true);
        }
        field.UpdateSynergies();
    }
}
