/*
 * Builds the localized texts for the windows by looking up a key and replacing its placeholders.
 * Part of the keys are put together from a cell, a sector or a difficulty, so a change to how
 * these are written also needs matching text keys. Difficulty is the one calculation, and both the
 * recommendation's text and its colour follow from it.
 */
namespace Tactorix.Journey.Fights;

/// <summary>The texts that the windows before a fight and before a puzzle share.</summary>
public abstract class CellViewData(ILocalizationService localization)
{
    /// <summary>
    /// The placeholder here is %cur%, while GetTitleProgress replaces %curr%; a text with the other
    /// spelling would keep it on screen.
    /// </summary>
    public string LandName(Cell cell, int bossCountOnSector) =>
        Text($"#journey_sector_{cell.GetSector()}_name").Replace("%cur%", cell.IdNum).Replace("%max%", $"{bossCountOnSector}");

    public string GetTitleProgress(int currentProgress, int maxProgress) =>
        Text("#journey_trophy_title_progress").Replace("%curr%", $"{currentProgress}").Replace("%max%", $"{maxProgress}");

    public string RewardLabel() => Text("#journey_level_reward_title");

    public string StartFightLabel() => Text("#journey_level_fight");

    protected string Text(string key) => localization.Localize(key);
}

public sealed class StartFightViewData(ILocalizationService localization) : CellViewData(localization)
{
    /// <summary>
    /// Matches the strings that Difficulty returns. One renamed only there would fall through to
    /// the normal colour.
    /// </summary>
    public static Color ColorDifficulty(float armyMight, int enemyArmyMight, IStartFightConstants constants) =>
        Difficulty(armyMight, enemyArmyMight, constants) switch
        {
            "very_hard" => constants.JourneyColorVeryHard,
            "hard" => constants.JourneyColorHard,
            "very_easy" => constants.JourneyColorVeryEasy,
            "easy" => constants.JourneyColorEasy,
            _ => constants.JourneyColorNormal,
        };

    public string Description(Cell cell) => Text($"#journey_level_{cell}_descr");

    public string RecommendedPromote(float armyPromote, int enemyArmyPromote, IStartFightConstants constants) =>
        Text($"#journey_might_recomendation_{Difficulty(armyPromote, enemyArmyPromote, constants)}")
            .Replace("%recommended%", $"{enemyArmyPromote}").Replace("%might%", $"{armyPromote}");

    public string StrengthLabel() => Text("#might");

    public string ArmyButtonLabel() => Text("#journey_level_squad");

    public string GetHintTitle() => Text("#journey_start_fight_hint_title");

    public string GetHintDescription() => Text("#journey_start_fight_hint_descr");

    /// <summary>The ending of the text's key.</summary>
    internal static string Difficulty(float own, int recommended, IStartFightConstants constants)
    {
        // Without a recommendation there is no ratio to take, as dividing by zero would give
        // infinity or NaN.
        if (recommended == 0)
            return own > 0 ? "very_easy" : "normal";
        // The player's lead as a share of the recommendation: 120 against 100 gives 0.2, and 80
        // against 100 gives -0.2. The outer limits are tested before the inner ones, or "hard"
        // would also catch what is very hard.
        var lead = own / recommended - 1;
        return lead < constants.DungeonMightVeryHardDist ? "very_hard"
            : lead < constants.DungeonMightHardDist ? "hard"
            : lead > constants.DungeonMightVeryEasyDist ? "very_easy"
            : lead > constants.DungeonMightEasyDist ? "easy"
            : "normal";
    }
}
