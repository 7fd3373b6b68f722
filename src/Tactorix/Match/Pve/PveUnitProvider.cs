/*
 * Turns a monster id requested by the computer player into full unit data with grade, promotion
 * and items. UpdateRound loads the army of a round and must run before GenerateUnitData, which
 * uses up one entry per call.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Pve;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Pve;

/// <summary>Hands out the units of the round's enemy army, each once.</summary>
public sealed class PveUnitProvider(IPveRoundProvider roundProvider) : ILocalServerUnitDataProvider
{
    private readonly List<EnemyMonsterData> _enemyMonsters = [];

    public void UpdateRound(int round)
    {
        // Entries not handed out in the previous round are dropped.
        _enemyMonsters.Clear();
        _enemyMonsters.AddRange(roundProvider.GetRound(round).EnemyArmy ?? []);
    }

    public SocketsUnitData? GenerateUnitData(IModeDataProvider mode, int monsterId, string uid)
    {
        // Takes the first match in army order. If id 12 is listed with grades 1 and 3, the first
        // call gives 1, the second 3, and a third returns null.
        if (_enemyMonsters.Find(monster => monster.MonsterId == monsterId) is not { } enemy)
        {
            Log.Error($"Failed to find monster {monsterId}!");
            return null;
        }
        _enemyMonsters.Remove(enemy);
        return new()
        {
            uid = uid, monster_id = monsterId, grade = enemy.StarGrade, promote = enemy.PromoteGrade, applied_items = ChooseItems(enemy),
        };
    }

    /// <summary>The items of the enemy's preset that it can wear, by slot.</summary>
    public static Dictionary<int, string> ChooseItems(EnemyMonsterData enemy)
    {
        // Built just to test which items fit, with the grades the unit will have.
        var monster = MonsterDataUtils.CreateMonster(enemy.MonsterId, enemy.StarGrade, enemy.PromoteGrade, useFoil: true);
        // Two fitting items for the same slot make ToDictionary throw, so a preset must not offer
        // them to one monster.
        return Locator.Require<IEquipPresetsDataHelper>().GetEquipPresetDataViaId(enemy.EquipPresetId).EquipCollection
            .Where(item => item.MonsterFits(monster))
            .ToDictionary(item => item.SlotId, item => item.UID);
    }
}
