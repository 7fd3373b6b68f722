/*
 * Estimates the share of matches that a simple player wins on a campaign level. Play starts from
 * the same seed at each call and gives every match its own random source; Wins then goes through
 * the rounds, letting Shop spend the coins before the strongest friends fight. Shop relies on Draw
 * for offers, Wants for the decision and Add for merging. Friends and unspent coins pass from
 * round to round, but the pool of copies does not.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Monsters;
using Tactorix.Config.Pve;
using Tactorix.Match.Pve;

namespace Tactorix.Tools.Fights;

/// <summary>
/// Plays campaign fights like a player without a strategy: fill the board, then buy whatever merges. All friends have
/// the recommended promotion. Of the host's skills only those count that every host has.
/// </summary>
internal sealed class CampaignPlayer
{
    private const int ShopSize = 5;
    private const int HandSize = 8;

    /// <summary>How many times the player looks at a new shop in one round.</summary>
    private const int Looks = 40;

    private readonly FightLab _lab;
    private readonly int _seed;
    /// <summary>
    /// The arrays copies in Shop and weights in Draw use the same indexes as this one, so all three
    /// must keep the same order.
    /// </summary>
    private readonly MonsterStaticData[] _friends = [.. MonsterDataHelper.MonstersList.Where(monster => monster.CanCollect)];
    private readonly PoolPresetsDataHelper _pools = new(readXmlImmediately: true);
    private readonly IConstants _constants = Locator.Require<IConstants>();
    private readonly Dictionary<Rarity, int> _chances;
    private readonly GivenSkills _host;

    public CampaignPlayer(FightLab lab, int seed)
    {
        _lab = lab;
        _seed = seed;
        // Created only for what it loads: the shop chances below are read from its static members
        // and must come after it.
        _ = new PveConstants(read_xml: true);
        _ = new EquipPresetsDataHelper(readXmlImmediately: true);
        var hosts = WarlordSynergyDataHelper.WarlordSynergyDataList;
        // Keeps those skills of the first host whose names all other hosts share, so there must be
        // at least one host. The empty second list leaves the enemies without any.
        _host = new([.. hosts[0].WarlordSynergySkillData
            .Where(skill => hosts.All(host => host.WarlordSynergySkillData.Any(other => other.Name == skill.Name)))
            .Select(skill => new SynergyData.SynergySkillData(skill))], []);
        _chances = new()
        {
            [Rarity.COMMON] = PveConstants.JourneyCommonShopChance,
            [Rarity.UNCOMMON] = PveConstants.JourneyUncommonShopChance,
            [Rarity.RARE] = PveConstants.JourneyRareShopChance,
            [Rarity.EPIC] = PveConstants.JourneyEpicShopChance,
            [Rarity.LEGENDARY] = PveConstants.JourneyLegendaryShopChance,
        };
    }

    /// <summary>The share of won matches.</summary>
    public double Play(LevelData level, IReadOnlyList<int> coins, int matches) =>
        Estimate.Draws(_seed, matches).Count(random => Wins(level, coins, random)) / (double)matches;

    /// <summary>One lost round loses the match.</summary>
    private bool Wins(LevelData level, IReadOnlyList<int> coins, Random random)
    {
        var owned = new List<MonsterStaticData>();
        var (purse, slots) = (0, 0);
        for (var round = 0; round < level.Rounds.Count; round++)
        {
            purse += coins[round];
            // Slots add up over the rounds: 3 and then 1 make a board of 4. The coins need an
            // entry for each round.
            slots += level.Rounds[round].Slots;
            Shop(level.Rounds[round], owned, ref purse, slots, random);
            var army = owned.OrderByDescending(Strength).Take(slots).ToList();
            var left = Gauntlet.Place(army, ArmySide.Left, random);
            left.ForEach(monster => monster.promote = level.PveRecommendedPromote);
            // Anything but a victory of the left side counts as lost.
            if (_lab.Fight(
                FightLab.CreateArmies(left, Enemies(level.Rounds[round])), random.Next(), _host).Result.WinningSide != ArmySide.Left)
                return false;
        }
        return true;
    }

    private void Shop(IPveRoundData round, List<MonsterStaticData> owned, ref int purse, int slots, Random random)
    {
        var pool = _pools.GetPoolPresetDataViaId(round.PoolPreset);
        // Counted anew in each round, so copies bought earlier are back in the pool.
        var copies = _friends.Select(friend => pool.RarityPoolAmounts[friend.rarity] * pool.FractionPoolAmounts[friend.race]).ToArray();
        for (var look = 0; look < Looks && purse > 0; look++)
        {
            for (var place = 0; place < ShopSize; place++)
            {
                var offer = Draw(copies, round.DropMultiplier, owned, random);
                var price = MonsterPatternsDataHelper.RarityPatterns[_friends[offer].rarity].coinsCost;
                if (!Wants(_friends[offer], price, owned, purse, slots))
                    continue;
                purse -= price;
                copies[offer]--;
                Add(_friends[offer], owned);
            }
            // Paid after the last look too, so a purse emptied by buying falls to -1. The line
            // after the loop lifts it to 0, or the debt would shrink the next round's coins.
            purse--; // for the next look
        }
        purse = Math.Max(purse, 0);
    }

    private int Draw(int[] copies, float dropMultiplier, List<MonsterStaticData> owned, Random random)
    {
        var weights = _friends.Select((friend, i) =>
            copies[i] * _chances[friend.rarity] * (owned.Exists(own => own.monsterId == friend.monsterId) ? dropMultiplier : 1)).ToArray();
        // Walks along the weights until the roll is used up. With weights 2, 3 and 5 and a roll of
        // 4, the first leaves 2 and the second -1, so index 1 is drawn. Friends without copies
        // weigh nothing.
        var roll = random.NextDouble() * weights.Sum();
        return Array.FindIndex(weights, weight => (roll -= weight) <= 0);
    }

    private static bool Wants(MonsterStaticData offer, int price, List<MonsterStaticData> owned, int purse, int slots)
    {
        // With 5 slots, 3 friends and 4 coins, two places are free and an offer may cost up to 3.
        // Once the board is full, only friends already owned, of whatever grade, are bought, until
        // the hand is full as well. A merge lowers the count and can free a place again.
        var free = slots - owned.Count;
        return free > 0
            ? price <= purse - (free - 1) // leaves a coin for each other free slot
            : price <= purse && owned.Count < slots + HandSize && owned.Exists(own => own.monsterId == offer.monsterId);
    }

    /// <summary>
    /// Merges as soon as enough equal friends of one grade are together, and calls itself because
    /// the merged one may complete a set of the next grade. If three are needed, the third of grade
    /// 1 becomes a grade 2, which may in turn be the third of its kind. The top grade stops this.
    /// </summary>
    private void Add(MonsterStaticData friend, List<MonsterStaticData> owned)
    {
        owned.Add(friend);
        if (friend.starGrade == _constants.star_monsters_count || owned.Count(own => own == friend) < _constants.stack_cost)
            return;
        owned.RemoveAll(own => own == friend);
        Add(MonsterDataHelper.GetMonsterStaticData(friend.monsterId, friend.starGrade + 1), owned);
    }

    private static float Strength(MonsterStaticData monster) => monster.healthVal * (monster.attackVal + monster.magicAttackVal);

    /// <summary>
    /// Built afresh for each fight, because CampaignCommand changes the grades of the same rounds
    /// between calls to Play. The cells are mirrored to the right side.
    /// </summary>
    private static List<FightMonsterData> Enemies(IPveRoundData round) => [.. round.EnemyArmy!.Select(enemy =>
    {
        var cell = BattlePosition.GetMirrorPosition(new(enemy.Position!.x, enemy.Position.y), 4);
        return new FightMonsterData
        {
            id = enemy.MonsterId, grade = enemy.StarGrade, promote = enemy.PromoteGrade,
            pos = new(cell.x, cell.y), applied_items = PveUnitProvider.ChooseItems(enemy),
        };
    })];
}
