/*
 * Checks the texts that SkillDescriptionCreator makes out of templates: how placeholders and
 * products are filled in, and which key the template is taken from. The test class is itself the
 * localize service given to the creator, so each test first writes its templates into _texts and
 * then asks for a description. Units and items are stubs that answer with fixed numbers.
 */
using Tactorix.Battle.Simulation.Skills.Descriptions;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;
using Tactorix.Meta.Equipment;

namespace Tactorix.Tests.Battle.Data;

public sealed class SkillDescriptionTests : GameTest, ILocalizeService
{
    /// <summary>
    /// One entry without variables, to go with the single entry of GetSkillValues in the stubs.
    /// </summary>
    private static readonly IReadOnlyDictionary<string, string>[] NoVariables = [new Dictionary<string, string>()];

    private readonly Dictionary<string, string> _texts = [];

    /// <summary>
    /// A key without a text comes back as itself, so a wrong lookup shows in the compared text.
    /// </summary>
    string ILocalizeService.Localize(string key) => _texts.GetValueOrDefault(key, key);

    bool ILocalizeService.HasKey(string key) => _texts.ContainsKey(key);

    /// <summary>
    /// Both numbers of a value placeholder count from 1: %val1-2% is the second value of the first
    /// skill, here 60. Alone, a product of 3.5 becomes 4; in a pair, 3.5 and 1.5 become 3 and 1.
    /// </summary>
    [Theory]
    [InlineData("%val1-1% for %s1_sec% s, then %val1-2%", "40 for 5 s, then 60")]
    [InlineData("%val2-1%", "%val2-1%")] // there is no second skill
    [InlineData("<10*150%>", "15")]
    [InlineData("<7*0.5>", "4")]
    [InlineData("<100*30%>", "30")] // as floats it is a little more
    [InlineData("<{7,3}*0.5>", "3(+1)")]
    [InlineData("<3*%val1-1%> or <%val1-2%>", "120 or 60")]
    [InlineData("5 < 6", "5 < 6")]
    public void A_template_is_filled(string template, string text)
    {
        _texts["#synergy_detail_elf"] = template;

        Assert.Equal(text, new SkillDescriptionCreator(this)
            .Localize(DescriptionType.Synergy, "elf", 1, [new Dictionary<string, string> { ["sec"] = "5" }], [["40", "60"]]));
    }

    /// <summary>
    /// Grade 3 finds the key that ends in _3. There is no such key for grade 2, so it falls back to
    /// the plain one.
    /// </summary>
    [Theory]
    [InlineData(3, "third")]
    [InlineData(2, "plain")]
    public void A_grade_may_have_a_text_of_its_own(int grade, string text)
    {
        _texts["#monster_12_skill_descr"] = "plain";
        _texts["#monster_12_skill_descr_3"] = "third";

        Assert.Equal(text, new SkillDescriptionCreator(this).Localize(Monster(grade: grade)));
    }

    /// <summary>
    /// The stub's stat is 120, and half of it is 60. A foil share of 20 is taken out of the 120
    /// first: 100 gives 50 and 20 gives the 10 in brackets. A share of 0 or 0.6 leaves no brackets.
    /// </summary>
    [Theory]
    [InlineData(false, 0, "60")]
    [InlineData(true, 20, "50(+10)")]
    [InlineData(true, 0, "60")]
    [InlineData(true, 0.6f, "60")] // a rounding error
    public void A_skill_text_shows_the_foils_share_of_the_magic_attack(bool foiled, float share, string text)
    {
        _texts["#monster_12_skill_descr"] = "<%MATK%*50%>";

        Assert.Equal(text, new SkillDescriptionCreator(this).Localize(Monster(foiled, share)));
    }

    /// <summary>
    /// The monster has 10% of its own, so an item with 15% adds 5%. The monster has no second
    /// value, so the item's is shown as it is, number or not.
    /// </summary>
    [Theory]
    [InlineData("15%,no", "5%,no")]
    [InlineData("10%,7", "0%,7")]
    public void A_magic_item_tells_what_it_adds(string values, string difference)
    {
        _texts["#monster_12_skill_descr_me"] = "%val1-1%,%val1-2%";
        var item = Stub.Of<IMagicEquipSkills>(
            ("Rarity", ItemRarity.Rare), ("GetSkillValues", new[] { values }), ("GetSkillVariables", NoVariables));

        Assert.Equal(difference, new SkillDescriptionCreator(this).LocalizeUnequipped(item, Monster(values: "10%")));
    }

    private static IUnitDataProvider Monster(bool foiled = false, float foilShare = 0, int grade = 1, string values = "") =>
        Stub.Of<IUnitDataProvider>(
            ("monsterId", 12), ("GetGrade", grade), ("GetSkillValues", new[] { values }), ("GetSkillVariables", NoVariables),
            ("IsFoiled", foiled), ("GetBaseStatValue", 120f), ("GetFoilStatValueRoundErrorCorrected", foilShare));
}
