/*
 * Shows which synergies the enemies would have in battle. Init turns the army into battle units,
 * lets the battle's own counter work on them, and lists the active results; the boss's synergy is
 * looked up by its id and shown in a separate element.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Screens.Hud;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Journey.Levels;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Journey.Fights;

/// <summary>The synergies that the enemy's army makes, and that of its boss.</summary>
public sealed class SynergyFrameForStartFight : SceneNode
{
    // From the blueprint.
    private readonly List<SynergyElement> synergyElements = [];
    private WarlordSynergyElement warlordSynergyElement = null!;

    public void Init(BossInfo bossInfo, ArmyInfo army)
    {
        synergyElements.Fill(ActiveSynergies(army), (element, synergy) =>
        {
            element.InitNonBattleSynergy(synergy);
            element.synergyCounter.ShowName(false);
        });
        var own = WarlordSynergyDataHelper.GetWarlordSynergyDataById(bossInfo.Id);
        // A boss without a synergy of its own has the element hidden, and the rest of the setup is
        // skipped.
        warlordSynergyElement.Owner.SetActive(own != null);
        if (own == null)
            return;
        warlordSynergyElement.Init(null, null, own, ArmySide.Left);
        warlordSynergyElement.SetSynergyColor(true);
    }

    /// <summary>Complete ones first, then the larger.</summary>
    private static List<SynergyExportData> ActiveSynergies(ArmyInfo army)
    {
        // Stars and promote are fixed at 1, so the enemies' own grades play no part in the count.
        IReadOnlyList<IUnitDataProvider> monsters = [.. army.EnemyArmy.Select(enemy =>
            MonsterDataUtils.CreateMonster(enemy.Id, 1, 1, useFoil: true))];
        var counter = new ActiveSynergiesProvider.LocalSynergyController(new(monsters, ArmySide.Left), useWarlordSynergy: true);
        // Called for its effect on the counter, which GetData then reads. The side must be the
        // same in all three places.
        counter.GetSynergyForArmy(ArmySide.Left, null);
        // True sorts above false when descending: counts of 3 out of 4, 2 out of 2 and 4 out of 4
        // come out as 4/4, 2/2, 3/4.
        return
        [
            .. counter.GetData(ArmySide.Left).Where(synergy => synergy.active)
                .OrderByDescending(synergy => synergy.unitCount == synergy.nextCount).ThenByDescending(synergy => synergy.unitCount),
        ];
    }
}
