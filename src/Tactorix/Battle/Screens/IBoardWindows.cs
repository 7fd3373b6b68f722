using System.Numerics;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Screens;

/// <summary>Access to the windows around the board, for touches on the board.</summary>
public interface IBoardWindows
{
    /// <summary>False while the battle is not shown or a dialog is open above it.</summary>
    bool IsBoardInFront { get; }

    /// <summary>The unit in the info window, or null.</summary>
    IFieldUnit? ShownUnit { get; }

    /// <summary>Opens the info window for a unit.</summary>
    /// <param name="onSellMonster">Runs when the player sells the unit in the window.</param>
    void ShowUnitInfo(IFieldUnit unit, bool unitInHand, Action onSellMonster);

    void HideUnitInfo();

    /// <summary>Closes the shop and the unit info, unless the pointer is over one of them or over the frames around the board.</summary>
    void HideWindowsBeside(Vector2 pointer);
}
