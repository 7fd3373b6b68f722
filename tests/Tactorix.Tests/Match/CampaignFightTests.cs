/*
 * Tests the parts of a campaign fight one by one: rules, scripted opponent, unit provider, monster
 * pool, shop weights and generated rounds. The test class is itself the IPveRoundProvider that
 * these parts ask for rounds, so a case changes the round through _round and OnRoundChanged. The
 * constructor stores small configuration tables and then creates their readers, which the cases
 * reach through Locator or a static instance.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Pve;
using Tactorix.Match.Pve;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;
using Tactorix.Serialization.Tables;
using Tactorix.Tests.Battle;

namespace Tactorix.Tests.Match;

/// <summary>The rules, the shop and the scripted army of a campaign fight.</summary>
public sealed class CampaignFightTests : MatchTest, IPveRoundProvider
{
    /// <summary>
    /// Each round lists its coins, slots and drop multiplier, then the enemies. Only the first has
    /// an army, with the Mage in it twice, which the cases on the script and on the unit provider
    /// rely on.
    /// </summary>
    private readonly LevelData _level = new(
        "journey", 1, 1, "lawn", 3,
        [Round(5, 2, 0.5f, Enemy(Mage, 12), Enemy(Mage, 13), Enemy(Slayer, 5)), Round(6, 3, 1), Round(7, 4, 1)]);
    private readonly PveModeDataProvider _rules;
    private int _round = 1;

    public CampaignFightTests()
    {
        // Each table has to be stored before its reader is created, because the readers are told
        // to read at once.
        Store("ModesConfiguration", Rows.Of<ModeConfigData>(new { id = 6, mode_type = "PVE", shop_size = 4 }));
        Locator.Register<Tactorix.Battle.Data.Modes.IModeDataHelper>(new Tactorix.Battle.Data.Modes.ModeDataHelper(read_xml: true));
        Store("PveConstants", new PveConstantsConfigData
        {
            name = ["journey_common_shop_chance", "journey_uncommon_shop_chance", "journey_rare_shop_chance", "journey_epic_shop_chance",
                "journey_legendary_shop_chance", "journey_shop_avg_promote_range", "journey_shop_avg_promote_value", "journey_max_promote_chance_common"],
            value = ["10", "0", "0", "0", "0", "-50,0,50,100", "1,1,0.8,0.5", "10-50"],
        });
        _ = new PveConstants(read_xml: true);
        Store("PoolPresets", new PoolPresetConfigData
        {
            uid = ["all"], fraction_pool_amounts = ["elf:2;gnome:0;undead:1"], rarity_pool_amounts = ["common:3;legendary:0"],
        });
        _ = new PoolPresetsDataHelper(readXmlImmediately: true);
        // Comes last, when the tables are read and _level is set, since it gets this object as its
        // source of rounds.
        _rules = new(this, _level, "chest");
    }

    public event Action? OnRoundChanged;

    public int RoundCount => _level.Rounds.Count;

    public IPveRoundData GetCurrentRound() => GetRound(_round);

    public IPveRoundData GetFirstRound() => GetRound(1);

    /// <summary>
    /// Rounds count from 1, and numbers past the end give the last one: round 5 of 3 becomes index
    /// 2. Zero would give index -1 and throw.
    /// </summary>
    public IPveRoundData GetRound(int round) => _level.Rounds[Math.Min(round, RoundCount) - 1];

    [Fact]
    public void A_round_is_paid_before_it_begins()
    {
        Assert.Equal(5, _rules.CoinsStartCount());
        Assert.Equal(2, _rules.StartSlotsCount);
        Assert.Equal(
            [(6, 3), (7, 4), (0, 0), (0, 0)],
            Enumerable.Range(1, 4).Select(_rules.GetDataForRounds).Select(round => (round.coinsForRound, round.slotsForRound)));
        // The preset gives gnomes an amount of 0, so they aren't available.
        Assert.Equal([Race.Elf, Race.Undead], _rules.AvaliableRaces(1));
    }

    [Fact]
    public void The_computer_clears_its_board_and_places_the_script()
    {
        var decider = new PveAiDecider(this);
        var foe = Record(Foe, "5@2:1");

        // Nobody carries out the decisions, so the record still shows the unit on the board at
        // each call. The decider must remember what it has already ordered; the fifth call has
        // nothing left and returns the default.
        var decisions = Enumerable.Range(0, 5).Select(_ => decider.MakeDecision(null, foe, 1)).ToList();

        Assert.Equal(
            [
                new(AiDecision.DecisionType.RemoveUnit_PVE, placeUnitUid: "u_foe_2_1_1"),
                new(AiDecision.DecisionType.GenerateUnit_PVE, Mage, unitPlace: 12),
                new(AiDecision.DecisionType.GenerateUnit_PVE, Mage, unitPlace: 13),
                new(AiDecision.DecisionType.GenerateUnit_PVE, Slayer, unitPlace: 5), default,
            ],
            decisions);
        // The number changes before the event, so that a listener asking for the current round
        // gets the new one. The decider then starts over and removes the same unit again.
        _round = 2;
        OnRoundChanged?.Invoke();
        Assert.Equal(AiDecision.DecisionType.RemoveUnit_PVE, decider.MakeDecision(null, foe, 2).decisionType);
    }

    [Fact]
    public void Each_enemy_comes_once_a_round()
    {
        var units = new PveUnitProvider(this);
        Locator.Register<IEquipPresetsDataHelper>(
            Stub.Of<IEquipPresetsDataHelper>(("GetEquipPresetDataViaId", new EquipPresetData("none", []))));
        // Loads the enemies of round 1, from which the calls below take one after the other.
        units.UpdateRound(1);

        SocketsUnitData?[] made = [.. Enumerable.Range(0, 3).Select(i => units.GenerateUnitData(_rules, Mage, $"{i}"))];

        ExpectLogged("Failed to find monster 1!");
        // The script has two Mages, so the third request finds none left, logs an error and
        // returns null. Grade and promotion come from the script, see Enemy.
        Assert.Equal(["0", "1", null], made.Select(unit => unit?.uid));
        Assert.Equal(2, made[0]!.grade);
        Assert.Equal(4, made[0]!.promote);
    }

    [Fact]
    public void The_pool_takes_back_what_it_has_room_for()
    {
        var pool = new PveMonsterPool(new Tactorix.Battle.Simulation.Board.DefaultRandomProvider(), _rules, Adjustment([]));
        pool.GeneratePool(1);

        // A zero in AddMonsters leaves the place to chance, while an id puts that monster there.
        // So only three Mages leave the pool, which holds six.
        var first = pool.DrawMonstersFromPool(1, new() { AddMonsters = [0, Slayer] });
        Assert.Equal([Mage, Slayer, Mage, Mage], first);
        pool.ReturnMonstersToPool([Slayer, -1, Mage, Mage, Mage, Mage, Mage]); // slayers never were in it

        // Five Mages come back to the three that remained, but only three find room. The next
        // draws of four and two empty the pool; the last is shorter than the shop instead of being
        // filled up.
        Assert.Equal([Mage, Mage, Mage, Mage], pool.DrawMonstersFromPool(1, new()));
        Assert.Equal([Mage, Mage], pool.DrawMonstersFromPool(1, new())); // six in all
    }

    [Theory]
    [InlineData(1, 1, 0.8f)] // the average
    [InlineData(3, 1, 0.5f)] // 50 % above it
    [InlineData(3, 0, 0.25f)] // and owned already
    public void Monsters_far_above_the_average_come_less_often(int promote, int armyMonster, float weight)
    {
        var adjustment = Adjustment(new() { [Mage] = Saved(Mage, promote), [Guardian] = Saved(Guardian, 1) });

        // An armyMonster of 0 stands for an army that already has the Mage, any other value for an
        // empty one.
        Assert.Equal(weight, adjustment.GetRandomWeightForMonster(Mage, Rarity.COMMON, armyMonster == 0 ? [Mage] : []), 3);
    }

    [Fact]
    public void The_settings_of_generated_rounds_can_be_read()
    {
        Store("LevelsAutoGeneration", Rows.Of<LevelsAutoGenerationConfigData>(Generated(2, "15%"), Generated(1, "0.3")));
        _ = new LevelsAutoGenerationDataHelper(readXml: true);

        // Both rows have the id 4 and so end up in one list, in table order. A threshold may be
        // written as a percentage or as a fraction, and rarities in any case.
        var rounds = LevelsAutoGenerationDataHelper.LevelsAutoGenerationDict[4];

        Assert.Equal([(2, 0.15f), (1, 0.3f)], rounds.Select(round => (round.RoundNumber, round.Threshold)));
        Assert.Equal([Rarity.RARE, Rarity.EPIC], rounds[0].AvailableRarities);
    }

    private static object Generated(int rounds, string threshold) => new
    {
        id = 4, rounds, threshold, prepare_phase_duration = 30, fight_phase_duration = 45, coins = 1, slots = 1,
        drop_multiplier = 2, enemy_slots = 3, enemy_promote = 1, might = 100, available_factions = "elf",
        available_rarities = "Rare,EPIC", reserve_slots = 0, try_count = 1, max_refresh_count = 0,
    };

    private static MonsterSaveData Saved(int id, int promote) => new() { monster_id = id, promote_num = promote };

    private static PveRoundData Round(int coins, int slots, float drop, params EnemyMonsterData[] army) =>
        new() { PoolPreset = "all", Coins = coins, Slots = slots, DropMultiplier = drop, EnemyWarlord = "Boss", EnemyArmy = [.. army] };

    private static EnemyMonsterData Enemy(int id, int cell) =>
        new() { MonsterId = id, StarGrade = 2, PromoteGrade = 4, Position = new() { x = cell / 4, y = cell % 4 } };

    private PveAdjustmentController Adjustment(Dictionary<int, MonsterSaveData> collection)
    {
        // Must be registered before it is required below. The Slayer is missing from the list on
        // purpose of the pool case, where it can only appear by way of AddMonsters.
        Locator.Register<IMonsterDataHelper>(Stub.Of<IMonsterDataHelper>(
            ("MonstersCanCollect", new List<MonsterData> { Monster(Mage), Monster(Guardian) })));
        return new(
            this, Locator.Require<IPoolPresetDataHelper>(), Locator.Require<IMonsterDataHelper>(), PveConstants.instance!, collection);
    }
}
