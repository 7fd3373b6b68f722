/*
 * Grants souls of a monster, given by number or drawn by a rule string. A draw narrows the
 * available monsters by lock state, rarity, race and class, then by promotion, and picks one by
 * weight. The result stays in the reward, so that what is shown is what is granted, until
 * RandomizeReward or ApplyID changes it. Draws with "unique:true" also share a static memory of
 * the ids already drawn.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Hub.RateUs;
using Tactorix.Net;
using Tactorix.Player.Army;

namespace Tactorix.Economy.Rewards;

/// <summary>
/// Souls of a monster: a certain one, or any that "from:locked;rarity:epic;race:elf" allows. "from" is all, locked or unlocked; with
/// "promote:min" or "promote:max" those that the player has promoted least or most; with "unique:true" none twice until all had their turn.
/// </summary>
public sealed class MonsterReward(string rewardId, IRewardQuantity quantity) : RewardBase(rewardId, quantity)
{
    private const string PromoteMinParamValue = "min", PromoteMaxParamValue = "max";

    /// <summary>
    /// Shared by all rewards of this class, whatever their rules, and emptied by
    /// GetMonsterIdByParams.
    /// </summary>
    private static readonly HashSet<int> UniqueMonsterIds = [];

    /// <summary>
    /// Stays 0 for a rule string, which MonsterId takes as not drawn yet.
    /// </summary>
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

    public override string GetIcon() => "i_card";

    public override Color GetRewardColor() => ColorOf(Rarity);

    public override bool IsRandomReward() => !int.TryParse(idStr, NumberStyles.Integer, CultureInfo.InvariantCulture, out _);

    public override void ApplyReward(ProfileUpdateData updateData)
    {
        var army = UserArmyModule.instance;
        army.AddToCollection(MonsterDataUtils.CreateMonster(MonsterId, 1, 1, Quantity, useFoil: true), updateData, GetMetaInfo());
        // Souls of a monster that the player could not promote before also unlock it, within the
        // same action.
        if (!army.IsAvailableToPromote(MonsterId))
            army.EnableToPromote([MonsterId], updateData);
        else if (Rarity == Rarity.LEGENDARY)
            RateUsWindow.SummonLegendary = true;
    }

    protected override void RandomizeReward()
    {
        if (IsRandomReward())
            _monsterId = GetMonsterIdByParams(preferredId: -1);
    }

    /// <summary>
    /// An id that is not a number is ignored, and the current monster stays.
    /// </summary>
    protected override void ApplyID(string id)
    {
        if (int.TryParse(id, NumberStyles.Integer, CultureInfo.InvariantCulture, out var preferredId))
            _monsterId = GetMonsterIdByParams(preferredId);
    }

    private int GetMonsterIdByParams(int preferredId)
    {
        var rules = RewardRules.Read(idStr);
        var isUnique = rules.TryGetValue("unique", out var unique) && bool.Parse(unique);
        var candidates = Candidates(rules);
        if (candidates.Count == 0)
        {
            Log.Error($"[InGameRewardsException] Cannot find monster for reward!!! rewardId: {idStr} paramString: {idStr}");
            // With no candidate at all, the error is logged and monster 1 is given, so the caller
            // still gets an id.
            return 1;
        }
        // A preferred id that fits is taken without a draw and is not remembered as used.
        if (candidates.Exists(monster => monster.monsterId == preferredId))
            return preferredId;
        // Clearing at this point leaves at least one candidate: fewer remembered ids than
        // candidates cannot cover them all. With three candidates, the fourth unique draw finds
        // three ids, clears them and starts a new round.
        if (!isUnique || UniqueMonsterIds.Count >= candidates.Count)
            UniqueMonsterIds.Clear();
        var chosen = Draw(
            candidates.FindAll(monster => !UniqueMonsterIds.Contains(monster.monsterId)),
            monster => monster.monsterId.ToString(CultureInfo.InvariantCulture),
            MonsterDataUtils.GetMonsterWeightForRandomRewards)!.monsterId;
        if (isUnique)
            UniqueMonsterIds.Add(chosen);
        return chosen;
    }

    private static List<MonsterData> Candidates(Dictionary<string, string> rules)
    {
        var available = MonsterDataHelper.AvailableMonsters;
        var rarity = MonsterDataUtils.GetRarityByFullName(rules.GetValueOrDefault("rarity", ""));
        var race = MonsterDataUtils.GetRaceByString(rules.GetValueOrDefault("race", ""));
        var battleClass = MonsterDataUtils.GetClassByString(rules.GetValueOrDefault("class", ""));
        var fitting = Pool(available, rules.GetValueOrDefault("from")).FindAll(monster => (rarity == Rarity.NO || monster.rarity == rarity)
            && (race == Race.No || monster.race == race) && (battleClass == Class.NoClass || monster.monsterClass == battleClass));
        // When nothing fits but a rarity was named, only the rarity is kept: with no locked epic
        // elf, any available epic will do, and "promote" is not looked at.
        if (fitting.Count == 0 && rarity != Rarity.NO)
            return [.. available.Where(monster => monster.rarity == rarity)];
        // Ties stay in: with promotions 1, 1 and 3, "min" leaves two monsters and "max" one. The
        // count guards are needed because Min and Max throw on an empty list.
        return rules.GetValueOrDefault("promote") switch
        {
            PromoteMinParamValue when fitting.Count > 0 => fitting.FindAll(monster => Promotion(monster) == fitting.Min(Promotion)),
            PromoteMaxParamValue when fitting.Count > 0 => fitting.FindAll(monster => Promotion(monster) == fitting.Max(Promotion)),
            _ => fitting,
        };
    }

    /// <summary>
    /// "locked" falls back to the unlocked monsters once none is locked, and so does a missing or
    /// unknown "from".
    /// </summary>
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

    /// <summary>
    /// A monster missing from the collection counts as promoted to 1.
    /// </summary>
    private static int Promotion(MonsterData monster) => UserArmyModule.instance.GetMonster(monster.monsterId)?.promote_num ?? 1;
}
