/*
 * Checks how the tables of the campaign become levels, equipment presets, leaders and chances. The
 * tests put a table in place with Store and then build its helper, which reads the table while it
 * is constructed, so this order matters. Tables are written as columns: the entries with the same
 * index in all arrays form one row.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Pve;
using Tactorix.Meta.Equipment;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Config;

public class CampaignTests : TableTest
{
    [Fact]
    public void A_level_holds_its_fight_script()
    {
        // Monster 8 has no equipment preset, which is reported without losing the level. The
        // second round leaves its army null, and it must stay null and not turn into an empty
        // list.
        var levels = ReadLevel("""
            [{"PoolPreset":"first","Coins":4,"DropMultiplier":0.5,"EnemyArmy":[{"MonsterId":7,"StarGrade":2,"EquipPresetId":"rusty","Position":{"x":1,"y":3}},{"MonsterId":8}]},{"Slots":3,"PoolPreset":null,"EnemyArmy":null}]
            """);

        var level = levels.GetLevelData("journey_2_7");
        ExpectLogged("Level:journey_2_7 Monster:8 EquipPreset is Empty!");
        Assert.Equal(2, level.Rounds.Count);
        Assert.Equal(0.5f, level.Rounds[0].DropMultiplier);
        Assert.Equal(3, level.Rounds[1].Slots);
        var unit = level.Rounds[0].EnemyArmy![0];
        Assert.Equal(7, unit.MonsterId);
        Assert.Equal(2, unit.StarGrade);
        Assert.Equal("rusty", unit.EquipPresetId);
        Assert.Equal(1, unit.Position!.x);
        Assert.Equal(3, unit.Position.y);
        Assert.Null(level.Rounds[1].EnemyArmy);
        Assert.Same(level, Assert.Single(levels.AllLevelsWithType("journey")));
        // The key is built from the sector type, the sector and the level, and upper and lower
        // case matter in it.
        Assert.Throws<KeyNotFoundException>(() => levels.GetLevelData("Journey_2_7"));
    }

    /// <summary>
    /// The script is JSON that breaks off. The error must carry the key of the level, or nobody
    /// could find the bad row in a large table.
    /// </summary>
    [Fact]
    public void A_level_with_a_broken_script_is_named() =>
        Assert.StartsWith("Cant parse Levels journey_2_7!", Assert.Throws<InvalidDataException>(() => ReadLevel("[{")).Message);

    [Fact]
    public void Equipment_in_a_wrong_slot_is_left_out()
    {
        // Items like "ring_6": the name of a slot and its number.
        Locator.Register(Stub.Of<IEquipTable>(
            ("GetItem", args => Stub.Of<IEquipDataProvider>(("UID", _ => args[0]), ("SlotId", _ => ((string)args[0]!)[^1] - '0')))));
        // The first preset has a ring in the weapon column. The stub reads slot 1 from the last
        // character of "ring_1" where slot 5 is needed, so the item is dropped and only the helmet
        // remains.
        Store("EquipPresets", new EquipPresetConfigData
        {
            uid = ["first", "second"], helmet = ["helmet_1", ""], armor = ["", ""], boots = ["", ""],
            necklace = ["", ""], weapon = ["ring_1", "weapon_5"], ring = ["", "ring_6"],
        });
        var presets = new EquipPresetsDataHelper(readXmlImmediately: true);

        ExpectLogged("EquipPresetData Not relevant slot id 5! index:2");
        // An unknown id falls back to the first preset. The reverse search ignores the order of
        // the items and answers "empty" when no preset matches.
        Assert.Equal(["helmet_1"], presets.GetEquipPresetDataViaId("unknown").EquipCollection.Select(item => item.UID));
        Assert.Equal("second", presets.TryToGetPresetName(["ring_6", "weapon_5"]));
        Assert.Equal("empty", presets.TryToGetPresetName(["boots_3"]));
    }

    [Fact]
    public void A_leader_is_a_boss_or_a_warlord_and_else_the_default_one()
    {
        // The golum has no portrait, so its plain image takes that place. Both of its greetings
        // are the same sound, which makes the result certain whichever one is picked.
        Store("Bosses", new BossesConfigData
        {
            id = ["golum", "troll"], image = ["g", "t"], portrait_image = ["", "t_face"], appear_effect = ["", ""],
            disappear_effect = ["", ""], greet_sounds = ["a,a", ""], victory_sounds = ["", ""],
            farewell_sounds = ["", ""], new_slot_sounds = ["", ""], rarity = ["LEGENDARY", "mythic"],
        });
        _ = new BossesDataHelper(read_xml: true);
        // The helper is static, so what it knew before must go before the warlords of this test
        // are registered.
        BattleWarlordsDataHelper.Reset();
        Locator.Register<IWarlords>(new Warlords());

        var golum = BattleWarlordsDataHelper.GetBattleWarlordById("golum");
        Assert.Equal("g", golum.TryGetPortraitImage());
        Assert.Equal("a", golum.GetGreetSound());
        Assert.Equal(Rarity.LEGENDARY, golum.Rarity);
        // The two fallbacks differ: an unknown warlord gives the registered default, the troll,
        // while an unknown boss gives the first row, the golum.
        Assert.Equal("troll", BattleWarlordsDataHelper.GetBattleWarlordById("unknown").Id);
        ExpectLogged("Both a boss and a warlord have the id 'golum'");
        Assert.Equal("golum", BossesDataHelper.GetBossById("unknown").Id);
    }

    /// <summary>
    /// The dash parts the two bounds, so a value with a leading minus cannot be read as a pair. The
    /// table itself loads in all cases; the error comes when the setting is used.
    /// </summary>
    [Theory]
    [InlineData("journey_max_promote_chance_epic", "10-30", true)]
    [InlineData("journey_max_promote_chance_epic", "5", false)]
    [InlineData("journey_max_promote_chance_epic", "-5-10", false)]
    public void A_chance_setting_needs_two_bounds(string name, string value, bool good)
    {
        Store("PveConstants", new PveConstantsConfigData { name = [name], value = [value] });
        _ = new PveConstants(read_xml: true);

        if (good)
            Assert.Equal((10, 30), PveConstants.JourneyMaxPromoteChanceEpic);
        else
            for (var i = 0; i < 2; i++) // half a pair is never kept
                Assert.Throws<FormatException>(() => PveConstants.JourneyMaxPromoteChanceEpic);
    }

    /// <summary>
    /// Stores a single row, whose key is journey_2_7, and returns the helper that has read it.
    /// </summary>
    private static JourneyLevelsDataHelper ReadLevel(string rounds)
    {
        Store("Levels", new LevelsConfigData
        {
            sector_type = ["journey"], sector = ["2"], level = ["7"],
            setting = ["forest"], pve_recommended_promote = ["5"], rounds_data = [rounds],
        });
        return new(readXmlImmediately: true);
    }

    private sealed class Warlords : IWarlords
    {
        /// <summary>
        /// Looks the boss up when asked, so the table of bosses has to be read before the warlords
        /// are used. Sharing the golum with that table is what provokes the report of a double id.
        /// </summary>
        IEnumerable<IBattleWarlordData> IWarlords.Warlords => [BossesDataHelper.GetBossById("golum")];
        public IBattleWarlordData GetDefaultWarlord() => BossesDataHelper.GetBossById("troll");
    }
}
