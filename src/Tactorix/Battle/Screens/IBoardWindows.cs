using System.Numerics;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.Screens;

/// <summary>The windows around the board, as far as touches on the board concern them.</summary>
public interface IBoardWindows
{
    /// <summary>False while the battle isn't shown, or something lies over it that wants an answer.</summary>
    bool IsBoardInFront { get; }

    /// <summary>The unit whose info is shown, or null.</summary>
    IFieldUnit? ShownUnit { get; }

    /// <summary>Shows what the unit is and can do.</summary>
    /// <param name="onSellMonster">Called when the player sells it there.</param>
    void ShowUnitInfo(IFieldUnit unit, bool unitInHand, Action onSellMonster);

    void HideUnitInfo();

    /// <summary>Closes the shop and the unit info, unless the pointer is on one of them or on the frames around the board.</summary>
    void HideWindowsBeside(Vector2 pointer);
}
