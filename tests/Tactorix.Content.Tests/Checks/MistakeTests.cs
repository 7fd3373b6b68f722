namespace Tactorix.Content.Tests.Checks;

/// <summary>One mistake at a time in the real content: it must be found, and nothing else with it.</summary>
public class MistakeTests
{
    [Theory]
    [InlineData("tables/Monsters.yaml", "skill_ids: clang", "skill_ids: clank", "Monsters 13, skill_ids: no \"clank\" in Skills; did you mean clang?")]
    [InlineData("tables/Monsters.yaml", "id: 13, rarity: uncommon", "id: 13, rarity: uncomon", "Monsters 13, rarity: no word \"uncomon\"; did you mean uncommon?")]
    [InlineData("tables/Monsters.yaml", "id: 13, rarity", "id: 13, pace: 1, rarity", "Monsters has no column pace; did you mean race?")]
    [InlineData("tables/Skills.yaml", "name: clang", "name: snip", "Skills \"snip\": the same name stands at tables/Skills.yaml:11 already")]
    [InlineData("tables/Rounds.yaml", "round: 3,", "round: three,", "Rounds \"three\", round: \"three\" is not an integer")]
    [InlineData("tables/Warlords.yaml", "id: nod, image: nod,", "id: nod,", "Warlords \"nod\": image is missing")]
    [InlineData("tables/JourneyConstants.yaml", "'#4fe0c8'", "#4fe0c8", "journey_boss_might_veryeasy_color is empty: write '' or quote a text that begins with #")]
    [InlineData("tables/RarityPatterns.yaml", "promote_gold:1.3", "promote_silver:1.3", "RarityPatterns \"uncommon\", gold_cost: \"promote_silver:1.3\" is not a row of Presets with a factor (curve:1.5)")]
    [InlineData("texts/en/monsters.yaml", "monster_name_13:", "monster_name_130:", "no English text #monster_name_13", "tables/Monsters.yaml")]
    public void A_mistake_is_found_with_its_place(string file, string old, string @new, string expected, string? at = null)
    {
        var errors = RealContent.ErrorsAfter(file, old, @new);

        Assert.Contains(errors, error => error.StartsWith((at ?? file) + ":", StringComparison.Ordinal) && error.Contains(expected, StringComparison.Ordinal));
    }

    [Fact]
    public void All_mistakes_are_told_at_once()
    {
        var errors = RealContent.ErrorsAfter("tables/Warlords.yaml", "rarity: common", "rarity: comon, gem_cost: few");
        Assert.Equal(4, errors.Count);
    }
}
