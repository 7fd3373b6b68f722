/*
 * Tests equippable items against the built content: rare ones must alter a fight through their
 * skill, their texts and craft data must be complete, and stars must raise the displayed numbers.
 * The constructor replaces the services first and only then opens the fight lab on the content
 * folder, because the static data helpers that the tests query depend on that setup. Fight
 * simulates one small battle and returns its hash, which the first test compares with and without
 * the skill.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Config.Pve;
using Tactorix.Config.Texts;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Items;
using Tactorix.Tools.Fights;

namespace Tactorix.Screens.Tests;

/// <summary>Fights without a player, as on the server.</summary>
public sealed class KeepsakeTests : IDisposable
{
    private readonly FightLab _lab;

    public KeepsakeTests()
    {
        FreshServices.Make();
        _lab = new(BuiltContent.Folder);
    }

    public void Dispose() => _lab.Dispose();

    /// <summary>
    /// Two runs share armies and seed, so a difference in hash can only come from the skill. The
    /// count guards against an empty list, on which the check of each item would pass unnoticed.
    /// </summary>
    [Fact]
    public void Every_keepsake_has_a_skill_that_changes_a_fight()
    {
        var keepsakes = MagicEquipDataHelper.GetAllItems().FindAll(item => item.Rarity == ItemRarity.Rare);

        Assert.True(keepsakes.Count >= 12);
        Assert.All(keepsakes, item => Assert.NotEqual(Fight(item, withSkill: false), Fight(item, withSkill: true)));
    }

    [Fact]
    public void Every_keepsake_keeps_the_party_piece_is_described_and_can_be_upgraded_to_the_end()
    {
        Localization.instance.ReadCompiled(Path.Combine(BuiltContent.Folder, "texts", "en"));
        _ = new MagicEquipCraftValuesDataHelper(read_xml: true);
        var texts = new SkillDescriptionCreator(new ConfigLocalizationService());
        Assert.All(MagicEquipDataHelper.GetAllItems(), item =>
        {
            var friend = MonsterDataUtils.CreateMonster(item.MonsterId, 2, 1, useFoil: false);
            Assert.Equal(friend.GetSkills()[0], item.GetSkills(2)[0]);
            // Rejects what a failed translation leaves behind: a key marked with #, a tag, or a
            // placeholder such as %d. A plain "50%" passes, since no word character follows the
            // sign.
            Assert.DoesNotMatch(@"[#<]|%\w", texts.Localize(item, friend)
                + texts.LocalizeUnequipped(item, friend) + texts.LocalizeMagicEquipSkillAddition(item, friend));
            Assert.NotNull(MagicEquipCraftValuesDataHelper.GetResourceValues(item.Rarity, MagicEquipData.MaxStars));
            Assert.NotNull(MagicEquipDataHelper.GetItem(item.Id, ItemRarity.Divine));
        });
    }

    [Fact]
    public void Every_star_shows_a_better_number()
    {
        // Walks up from one star, comparing each item with its upgrade, and stops when there is no
        // upgrade or when the upgrade has another rarity. Numbers are therefore compared only
        // within a rarity.
        foreach (var item in MagicEquipDataHelper.GetAllItems())
            for (MagicEquipData? now = new(item, 1); MagicItemModule.GetUpgradedItem(now) is { } next
                && now.Rarity == item.Rarity; now = next)
                foreach (var (before, after) in now.ItemStatUpgrades.Zip(next.ItemStatUpgrades))
                    Assert.True(Shown(after) > Shown(before), $"{now.UID} to {next.UID}: {Shown(before)} to {Shown(after)}");

        // Percentages are compared raw, other stats after conversion to the displayed value, so a
        // rise that the conversion swallows fails the test.
        static float Shown(IPromoteEntity<float> stat) => stat.IsPercentileBased
            ? stat.MainValue()
            : MonsterDataUtils.GetForVisualFloatValue(stat.MainValue(), stat.GetPromoteStat());
    }

    [Fact]
    public void The_presets_of_campaign_enemies_have_their_items() =>
        Assert.Equal(
            ["paper_hat_2", "paper_neckerchief_2"],
            new EquipPresetsDataHelper(readXmlImmediately: true).GetEquipPresetDataViaId("leader_2").EquipCollection
                .Select(item => item.UID));

    /// <summary>The owner is on the right, as an opponent would be.</summary>
    private ulong Fight(MagicEquipStaticData item, bool withSkill)
    {
        var owner = new FightMonsterData
        {
            id = item.MonsterId,
            grade = 2,
            pos = new(4, 1),
            applied_items = { [item.SlotId] = new MagicEquipData(item, 1).UID },
        };
        var armies = FightLab.CreateArmies(
            [new() { id = 2, grade = 2, pos = new(3, 1) }, new() { id = 17, grade = 2, pos = new(3, 2) }],
            [owner, new() { id = 24, pos = new(4, 2) }]);
        // The item is taken off only after the armies are created with it, so both fights start
        // from the same stats. The equipped data must be reset once the saved items are cleared,
        // or the monster would go on with what it derived from them.
        if (!withSkill)
        {
            var monster = armies.GetUnitsBySide(ArmySide.Right)[owner.position].MonsterData;
            monster.SaveData.applied_items.Clear(); // the stats stay
            monster.ResetEquippedData();
        }
        return _lab.Fight(armies, seed: 3, log: _ => { }).Hash!.Value;
    }
}
