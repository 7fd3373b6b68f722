/*
 * Answers what monsters ask about their owner, passing each request to the collection or to the
 * league, game mode and magic item modules. EquipChanged leads back to OnMonsterChanged, which
 * clears the cached median health and raises the change event.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Hub;
using Tactorix.Player.Items;
using Tactorix.Player.Leagues;

namespace Tactorix.Player.Army;

// What monsters need to know about their owner.
public sealed partial class UserArmyModule : IMonsterOwner
{
    IReadOnlyList<MonsterData> IMonsterOwner.Collection => _collection;

    int IMonsterOwner.RecommendedPromote => LeagueModule.instance.GetCurrentLeague()?.GetRecommendedPromote() ?? 1;

    /// <summary>
    /// Falls back to 1 without a league, whereas Promote falls back to 0.
    /// </summary>
    int IMonsterOwner.MaxPromote => LeagueModule.instance.GetCurrentLeague()?.GetMaxPromote() ?? 1;

    bool IMonsterOwner.RankedModeIsUnlocked => GameModeUtils.RankedModeIsUnlocked;

    bool IMonsterOwner.HasMagicEquip(int monsterId) => MagicItemModule.instance.GetEquipsForMonster(monsterId).Count > 0;

    void IMonsterOwner.UnequipMagicItem(string uid) => MagicItemModule.instance.UnequipItem(uid);

    void IMonsterOwner.EquipChanged(MonsterData monster) => OnMonsterChanged(monster);
}
