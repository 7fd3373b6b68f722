/*
 * Checks synergies from three sides: the attack they give to units in a fight, the effect bundles
 * loaded ahead of one, and the might they add to an army. The constructor fills the monster, skill
 * and synergy tables before a test creates monsters by id. Fights run on SteppedFight with a
 * SynergyControllerFabric, whose turn controller, phase and participants are stubs built by
 * Synergies and Participant. Armies are written as lists of ids, which Army turns into monsters.
 */
using System.Globalization;
using Tactorix.Assets.Packages;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View;
using Tactorix.Config.Pve;
using Tactorix.Match;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Battle;

/// <summary>
/// Synergies of elves, mages, gnomes (not against the undead) and, with a host, the undead. The elves Arrow (1) and Bow (2), the gnome
/// Cog (3) and the undead Dust (4) hit for nothing, save for what synergies give them; Arrow and Cog are mages.
/// </summary>
public sealed class SynergyTests : FightTest
{
    private const int Arrow = 1;
    private const int Bow = 2;
    private const int Cog = 3;
    private const int Dust = 4;

    public SynergyTests()
    {
        ReadTables(
            [
                Monster(Arrow), Monster(Bow, ("battle_class", "thief")), Monster(Cog, ("race", "gnome")),
                Monster(Dust, ("race", "undead"), ("battle_class", "thief"), ("rarity", "rare")),
            ],
            [Buff("elves"), Buff("gnomes"), Buff("undead")]);
        // A rule such as 2-9 asks for two to nine different monsters of the kind. The part in
        // brackets fills %race% in the buff's filter, so the mage synergy helps elves only, and
        // the gnome one is off while the enemy has an undead.
        Store("Synergy", Rows.Of<SynergyConfigData>(
            Synergy("race:elf", "2-9", "elves[race=elf]", "(10)"),
            Synergy("class:mage", "2-9", "elves[race=elf]", "(5)"),
            Synergy("race:gnome", "1-9", "gnomes[race=gnome]", "(1)", "enemy:race:undead>=1")));
        Store("WarlordSynergy", Rows.Of<WarlordsSynergiesConfigData>(new
        {
            warlord_id = "host", skill_id = "undead[race=undead]", skill_value = "(7)",
            might_multipliers = "100", might_multipliers_filter = "RACE:undead",
        }));
        // Only the construction matters, so the instances are dropped. It has to follow the Store
        // calls, which supply the rows.
        _ = new SynergyDataHelper(read_xml: true);
        _ = new WarlordSynergyDataHelper(read_xml: true);
    }

    /// <summary>
    /// Attacks list the left army first. For 15 15 0 7, Arrow and Bow make two elves for 10, Arrow
    /// and Cog make two mages for 5 more, Cog gets nothing because Dust is undead, and Dust gets 7
    /// from its host. With SynergyType.No even the host's 7 is gone, though the mode stub still
    /// includes warlord skills.
    /// </summary>
    [Theory]
    [InlineData(SynergyType.No, "1 2", "", "4", "0 0 0")]
    [InlineData(SynergyType.OnDesk, "1 2", "", "4", "10 10 7")]
    [InlineData(SynergyType.OnDesk, "1 1", "2", "4", "0 0 7")] // copies count once, and who waits doesn't
    [InlineData(SynergyType.WithHand, "1 1", "2", "4", "10 10 7")]
    [InlineData(SynergyType.OnDesk, "1 2 3", "", "4", "15 15 0 7")] // two synergies give the same skill
    [InlineData(SynergyType.OnDesk, "3", "", "1 2", "1 10 10")]
    public void Synergies_change_the_stats_of_the_armies(SynergyType type, string left, string hand, string right, string attacks)
    {
        // The hand reaches only the synergy side; the fight gets fresh monsters made from the ids.
        var fight =
            new SteppedFight(synergies: Synergies(type, Army(hand).Index().ToDictionary(entry => entry.Index, entry => entry.Item)));
        var row = 0;
        foreach (var monster in Army(left))
            fight.Add(monster.monsterId, 0, row++);
        row = 0;
        foreach (var monster in Army(right))
            fight.Add(monster.monsterId, 7, row++);

        fight.Start();
        // One frame is enough for the INSTANT buffs to apply.
        fight.Run(0.1f);

        // OrderBy is stable, so units of one side keep the order in which the field lists them.
        Assert.Equal(
            attacks,
            string.Join(' ', fight.Field.GetAllUnits().OrderBy(unit => unit.GetSide()).Select(unit => unit.GetStatValue(StatType.Attack))));
    }

    [Fact]
    public void A_sale_while_the_armies_appear_changes_no_fight()
    {
        var hand = Army("2").Index().ToDictionary(entry => entry.Index, entry => entry.Item);
        var fight = new SteppedFight(synergies: Synergies(SynergyType.WithHand, hand));
        fight.Add(Arrow, 0, 0);
        fight.Add(Dust, 7, 0);
        // The stub participant hands out this very dictionary, so clearing it takes Bow away from
        // whatever counts after the event. Arrow would then be a single elf with 0 attack; the
        // expected 10 needs both.
        fight.Field.OnWillBattleStart += hand.Clear;

        fight.Start();
        fight.Run(0.1f);

        Assert.Equal(10, fight[0, 0].GetStatValue(StatType.Attack));
    }

    /// <summary>
    /// The opponent's army contains Cog, so the lock friend:race:gnome&gt;=1 switches the elf
    /// synergy off and its effect must not be loaded.
    /// </summary>
    [Theory]
    [InlineData("", "fx_elves")]
    [InlineData("friend:race:gnome>=1", "")]
    public void Only_companies_that_act_have_their_looks_loaded_before_a_fight(string locks, string expected)
    {
        // The elves buff has to name an effect here, and the rows from Buff name none.
        ReadTables(
            [Monster(Arrow), Monster(Bow), Monster(Cog, ("race", "gnome"))],
            [Row(("name", "elves"), ("trigger", "INSTANT"), ("action", "BUFF_ATTACK"), ("perform_animations", "effect_target:fx_elves"))]);
        Store("Synergy", Rows.Of<SynergyConfigData>(Synergy("race:elf", "2-9", "elves[race=elf]", "(10)", locks)));
        _ = new SynergyDataHelper(read_xml: true);
        var (loaded, start) = (new List<string>(), (Action<ITurnPhase>?)null);
        Locator.Register(Stub.Of<IBundleManager>(("PreloadBundle", args =>
        {
            loaded.Add((string)args[0]!);
            return null;
        })));
        // The stub keeps the handler that the preloader subscribes, so the test can start the
        // phase by hand. This relies on the subscription happening during construction; otherwise
        // start would still be null.
        var turns = Stub.Of<ITurnController>(("OnPhaseStarted", args => start = (Action<ITurnPhase>)args[0]!));
        using var preloader = new FightAssetPreloader(turns, Stub.Of<IBattleShopController>());
        var opponent = Stub.Of<IParticipant>(
            ("GetArmy", Army("1 2 3").Index().ToDictionary(entry => new BattlePosition(entry.Index, 0), entry => entry.Item)),
            ("GetInfo", Stub.Of<IParticipantInfo>(("GetWarlordStaticData", Stub.Of<IBattleWarlordData>()))),
            ("SynergiesProvider", new ActiveSynergiesProvider(Stub.Of<IModeDataProvider>())));

        start!(Stub.Of<ITurnPhase>(
            ("PhaseType", PhaseType.BattleStartGap),
            ("GetOpponentController", Stub.Of<IParticipantController>(("GetParticipant", opponent)))));

        // Other bundles may be requested too, so only names with the fx_ prefix count. Joining
        // them also exposes one that is loaded twice.
        Assert.Equal(expected, string.Join(' ', loaded.Where(name => name.StartsWith("fx_", StringComparison.Ordinal))));
    }

    /// <summary>
    /// Each monster starts at 100 and the entries are percentages. With 10 for elves, three
    /// monsters give 110 + 110 + 100 = 320; on Arrow alone two entries multiply, 100 * 1.1 * 1.2 =
    /// 132; -50 on Dust gives 100 + 50 = 150.
    /// </summary>
    [Theory]
    [InlineData("1 2 3", "10 RACE:elf", 320)]
    [InlineData("1", "10 RACE:elf;20 CLASS:mage", 132)]
    [InlineData("1 2 3", "10 RACE:gnome;10 RACE:elf", 330)] // each one chooses from the whole army
    [InlineData("1 1", "10 RACE:gnome", 100)] // copies count once
    [InlineData("1 4", "-50 RACE:undead", 150)]
    public void Synergies_add_might(string army, string entries, int might)
    {
        var synergies = entries.Split(';').Select(entry => entry.Split(' '))
            .Select(entry => new ActiveSynergyEntry(float.Parse(entry[0], CultureInfo.InvariantCulture), [entry[1]]));

        Assert.Equal(might, new SynergiesMightCounter(Stub.Of<IActiveSynergiesProvider>()).GetSynergiesMight(Army(army), [.. synergies]));
    }

    [Fact]
    public void A_monster_that_has_changed_no_longer_stands_for_its_copies()
    {
        // One counter serves both calls, so whatever it keeps about the first Arrow is still there
        // when that object turns into Bow in place. The second army holds a new Arrow, which must
        // still get its 110.
        var counter = new SynergiesMightCounter(Stub.Of<IActiveSynergiesProvider>());
        var changing = (HandMonster)Army("1")[0];
        Assert.Equal(110, counter.GetSynergiesMight([changing], [new(10, ["RACE:elf"])]));

        changing.UpdateMonster(MonsterDataUtils.CreateMonster(Bow, 1, 1, false));
        Assert.Equal(110, counter.GetSynergiesMight(Army("1"), [new(10, ["RACE:elf"])]));
    }

    private static Dictionary<string, string> Buff(string name) => Row(
        ("name", name), ("trigger", "INSTANT"), ("action", "BUFF_ATTACK"), ("filter", "RACE:%race%"));

    /// <summary>
    /// The parameter names become the property names of the row, so renaming one changes the column
    /// it fills.
    /// </summary>
    private static object Synergy(string uid, string activate_rules, string skill_id, string skill_value, string deactivate_rules = "") =>
        new
        {
            uid, activate_rules, skill_id, skill_value, deactivate_rules, might_multipliers = "10", might_multipliers_filter = "FIELD_ALL",
        };

    /// <summary>
    /// Numbering restarts with each call, so names are unique within one list only.
    /// </summary>
    private static List<IHandMonster> Army(string ids) =>
    [
        .. ids.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select((id, number) =>
            new HandMonster(MonsterDataUtils.CreateMonster(int.Parse(id, CultureInfo.InvariantCulture), 1, 1, false), $"m_{number}")),
    ];

    // The left side has monsters in the hand, the right one a host.
    private static SynergyControllerFabric Synergies(SynergyType type, Dictionary<int, IHandMonster> hand)
    {
        // This id matches warlord_id in the constructor's table, which is how the right side gets
        // the undead skill; the left side's info is null, so it has no host.
        var host = Stub.Of<IParticipantInfo>(("GetWarlordStaticData", Stub.Of<IBattleWarlordData>(("Id", "host"))));
        var mode = Stub.Of<IModeDataProvider>(("GetSynergyToUse", type), ("IncludeWarlordSkills", true));
        var phase = Stub.Of<ITurnPhase>(("GetPlayerController", Participant(hand, null)), ("GetOpponentController", Participant([], host)));
        return new(Stub.Of<ITurnController>(("GetCurrentPhase", phase), ("ModeDataProvider", mode)), mode);
    }

    private static IParticipantController Participant(Dictionary<int, IHandMonster> hand, IParticipantInfo? info) =>
        Stub.Of<IParticipantController>((
            "GetParticipant",
            Stub.Of<IParticipant>(("GetHand", hand), ("GetInfo", info))));
}
