using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Match;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.UnitInfo;

// TODO: a beginning: what the other battle screens need of it.

/// <summary>What a unit or an offer is and can do.</summary>
public sealed class BattleMonsterInfo : WindowScriptCore<BattleMonsterInfo>
{
    public override WindowType UIType => WindowType.CNVS;

    /// <summary>The unit shown, null for an offer.</summary>
    public IFieldUnit? fieldUnit { get; private set; }

    /// <summary>Shows the window where the mode allows it; the action runs when it stands.</summary>
    public static void TryShowBattleMonsterInfo(IModeDataProvider modeDataProvider, bool fromShop, Action onShown)
    {
    }

    public void Init(IFieldUnit unit, Action onSellMonster, ITurnController turnController, IFieldController fieldController, bool unitInHand) => fieldUnit = unit;

    /// <summary>Shows an offer of the shop.</summary>
    public void Init(MonsterData monster, Action? onSellMonster, ITurnController turnController, bool unitInHand) => fieldUnit = null;

    /// <summary>Whether a point of the windows' world lies on it.</summary>
    public bool Collided(Vector3 worldPosition) => false;
}
