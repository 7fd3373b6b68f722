using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Heroes;

namespace Tactorix.Ui.Tooltips;

// TODO: a beginning: it shows, but doesn't follow promotions yet.

/// <summary>A monster's might and stats.</summary>
public sealed class MonsterStatsFrameCNVS : SceneNode
{
    // From the blueprint.
    private CanvasText? mightTF;
    private List<MonsterStatItemCNVS> statItems = [];

    /// <param name="isMonsterInfo">In the window of heroes, which marks what a foil adds.</param>
    public void Init(MonsterData monster, bool isMonsterInfo)
    {
        ShowMight(monster);
        foreach (var item in statItems)
            item.Init(monster, isMonsterInfo);
    }

    /// <summary>Shows the unit as it is now in its fight.</summary>
    public void Init(IFieldUnit fieldUnit)
    {
        if (fieldUnit.GetData()?.MonsterData is not { } monster)
            return;
        ShowMight(monster);
        foreach (var item in statItems)
            item.Init(fieldUnit, monster.IsFoiled);
    }

    private void ShowMight(MonsterData monster)
    {
        if (mightTF != null)
            mightTF.Text = monster.GetBattleMight().ToString(CultureInfo.InvariantCulture);
    }
}
