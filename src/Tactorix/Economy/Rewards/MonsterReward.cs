using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Hub;
using Tactorix.Net;
using Tactorix.Player.Army;

namespace Tactorix.Economy.Rewards;

/// <summary>
/// Souls of a monster: a certain one, or any that "from:locked;rarity:epic;race:elf" allows. "from" is all, locked or unlocked; with
/// "promote:min" or "promote:max" those that the player has promoted least or most; with "unique:true" none twice until all had their turn.
/// </summary>
public sealed class MonsterReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    private static readonly HashSet<int> UniqueMonsterIds = [];

    private int _monsterId = int.TryParse(rewardId, NumberStyles.Integer, CultureInfo.InvariantCulture, out var id) ? id : 0;

    public override RewardType RewardType => RewardType.monster;

    public override int MonsterId
    {
        get
        {
            if (_monsterId < 1)
                RandomizeReward();
            return _monsterId;
        }
    }

    public override Rarity Rarity => MonsterDataHelper.GetMonsterStaticData(MonsterId, 1).rarity;

    public override string GetID() => MonsterId.ToString(CultureInfo.InvariantCulture);

    public override bool IsRandomReward() => !int.TryParse(RewardId, NumberStyles.Integer, CultureInfo.InvariantCulture, out _);

    public override void ApplyReward(ProfileUpdateData action)
    {
        var army = UserArmyModule.instance;
        army.AddToCollection(MonsterDataUtils.CreateMonster(MonsterId, 1, 1, Quantity, useFoil: true), action, GetMetaInfo());
        if (!army.IsAvailableToPromote(MonsterId))
            army.EnableToPromote([MonsterId], action);
        else if (Rarity == Rarity.LEGENDARY)
            RateUsWindow.SummonLegendary = true;
    }

    protected override void RandomizeReward()
    {
        if (IsRandomReward())
            _monsterId = Choose(RewardRules.Read(RewardId));
    }

    private int Choose(Dictionary<string, string> rules)
    {
        var candidates = Candidates(rules);
        if (candidates.Count == 0)
        {
            Log.Error($"No monster fits the reward {RewardId}");
            return 1;
        }
        if (!rules.TryGetValue("unique", out var unique) || !bool.Parse(unique))
            return Draw(candidates);
        var fresh = candidates.FindAll(monster => !UniqueMonsterIds.Contains(monster.monsterId));
        if (fresh.Count == 0)
            UniqueMonsterIds.ExceptWith(candidates.Select(monster => monster.monsterId));
        var chosen = Draw(fresh.Count > 0 ? fresh : candidates);
        UniqueMonsterIds.Add(chosen);
        return chosen;
    }

    private static int Draw(List<MonsterData> candidates) => candidates.GetRandomByWeight(MonsterDataUtils.GetMonsterWeightForRandomRewards).monsterId;

    private static List<MonsterData> Candidates(Dictionary<string, string> rules)
    {
        var available = MonsterDataHelper.AvailableMonsters;
        var rarity = MonsterDataUtils.GetRarityByFullName(rules.GetValueOrDefault("rarity", ""));
        var race = MonsterDataUtils.GetRaceByString(rules.GetValueOrDefault("race", ""));
        var battleClass = MonsterDataUtils.GetClassByString(rules.GetValueOrDefault("class", ""));
        var fitting = Pool(available, rules.GetValueOrDefault("from")).FindAll(monster => (rarity == Rarity.NO || monster.rarity == rarity)
            && (race == Race.No || monster.race == race) && (battleClass == Class.NoClass || monster.monsterClass == battleClass));
        if (fitting.Count == 0 && rarity != Rarity.NO)
            return [.. available.Where(monster => monster.rarity == rarity)];
        return rules.GetValueOrDefault("promote") switch
        {
            "min" when fitting.Count > 0 => fitting.FindAll(monster => Promotion(monster) == fitting.Min(Promotion)),
            "max" when fitting.Count > 0 => fitting.FindAll(monster => Promotion(monster) == fitting.Max(Promotion)),
            _ => fitting,
        };
    }

    private static List<MonsterData> Pool(IReadOnlyList<MonsterData> available, string? from)
    {
        var unlocked = available.Where(UserArmyModule.instance.IsAvailableToPromote).ToList();
        return from switch
        {
            "all" => [.. available],
            "locked" when unlocked.Count < available.Count => [.. available.Except(unlocked)],
            _ => unlocked,
        };
    }

    private static int Promotion(MonsterData monster) => UserArmyModule.instance.GetMonster(monster.monsterId)?.promote_num ?? 1;
}
