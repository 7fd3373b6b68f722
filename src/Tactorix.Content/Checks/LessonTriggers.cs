/*
 * Decides whether a trigger's text is one that the game can raise. The public FaultOf first looks
 * for a whole match among the constants of TutorialTriggers, then cuts off the longest constant
 * that the text begins with and hands the rest to the private FaultOf, which knows what may follow
 * each one. Window names, constants and enums are read from the game's own types by reflection,
 * and ids from the content tables, so most additions there need no change here.
 */
using System.Reflection;
using Tactorix.Match.Transport;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Content.Checks;

/// <summary>The triggers that the game can send to lessons.</summary>
internal sealed class LessonTriggers(ContentSet content)
{
    private static readonly HashSet<string> _windows =
        [.. typeof(WindowScript).Assembly.GetTypes()
            .Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(WindowScript)))
            .Select(type => type.Name)];

    /// <summary>
    /// Every public static field of TutorialTriggers must be a constant string: GetRawConstantValue
    /// throws for a field that isn't constant, and the cast for one of another type.
    /// </summary>
    private static readonly HashSet<string> _fixed =
        [.. typeof(TutorialTriggers).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(field => (string)field.GetRawConstantValue()!)];

    private static readonly string[] _sides = ["NoSide", "Left", "Right"];

    private static readonly string[] _ofWindows =
        [TutorialTriggers.WindowShown, TutorialTriggers.WindowFocused, TutorialTriggers.WindowUnfocused, TutorialTriggers.WindowHidden];

    public static bool IsWindow(string name) => _windows.Contains(name);

    /// <summary>What is wrong with a trigger; null when the game can raise it.</summary>
    /// <param name="ignoreCase">As for the ends of steps.</param>
    public string? FaultOf(string trigger, bool ignoreCase)
    {
        var comparison = ignoreCase ? StringComparison.InvariantCultureIgnoreCase : StringComparison.Ordinal;
        // A constant that needs an ending isn't accepted alone, so it goes on to the loop below.
        if (_fixed.Any(known => !NeedsMore(known) && known.Equals(trigger, comparison))
            || trigger.Equals("window_focused_BattlefieldWindow_PVE", comparison))
            return null;
        // Longest first, because the first match decides: if both "a" and "a_b" were constants,
        // "a_b_3" must be read as "a_b" with "3", not as "a" with "b_3". Trimming first leaves
        // exactly one underscore at the end.
        foreach (var beginning in _fixed.Select(known => known.TrimEnd('_') + "_").OrderByDescending(known => known.Length))
        {
            if (trigger.StartsWith(beginning, comparison))
                return FaultOf(beginning.TrimEnd('_'), trigger[beginning.Length..], comparison);
        }
        return $"nothing raises \"{trigger}\"{Words.DidYouMean(trigger, _fixed)}";
    }

    /// <summary>
    /// Constants that are incomplete without something after them. One that doesn't end in an
    /// underscore must be listed here, or it would pass bare.
    /// </summary>
    private static bool NeedsMore(string known) =>
        known.EndsWith('_') || known is TutorialTriggers.UnitEvolved or TutorialTriggers.WarlordDamaged
            or TutorialTriggers.WarlordKilled or TutorialTriggers.GoToQuest
            or TutorialTriggers.TakePlaceInMatch or TutorialTriggers.StartJourneyFightWindowOpened;

    private string? FaultOf(string trigger, string what, StringComparison comparison)
    {
        // The trigger comes in the spelling of its constant, whatever case the table uses, but
        // without a trailing underscore, so an arm must be written without one to match. A
        // constant with no arm accepts no ending.
        return trigger switch
        {
            _ when _ofWindows.Contains(trigger) => Among(_windows),
            TutorialTriggers.PhaseStarted or TutorialTriggers.PhaseFinished => Among(Enum.GetNames<RoundPhases>()),
            TutorialTriggers.UnitPurchase => Among(content.Table("Monsters").Rows.Select(row => row["id"])),
            TutorialTriggers.WarlordDamaged or TutorialTriggers.WarlordKilled => Among(_sides),
            TutorialTriggers.GoToQuest => Among(Enum.GetNames<QuestType>()),
            TutorialTriggers.UnitEvolved or TutorialTriggers.TakePlaceInMatch =>
                int.TryParse(what, out _) ? null : $"\"{what}\" is no number",
            "journey_dialog_start" or "journey_dialog_end" => Among(content.Table("Dialogs").Rows.Select(row => row["id"])),
            TutorialTriggers.StartJourneyFightWindowOpened or "journey_boss_reached" or "first_time_sector_dialog_shown" =>
                what.Split('_') is { Length: 3 } cell && cell.All(part => int.TryParse(part, out _))
                    ? null
                    : $"\"{what}\" is no cell of the campaign, such as 1_1_1",
            _ => $"nothing raises \"{trigger}_{what}\"",
        };

        // Compares with the caller's comparison, so letter case counts for start triggers only.
        string? Among(IEnumerable<string> known) =>
            known.Any(one => one.Equals(what, comparison)) ? null : $"nothing raises \"{trigger}_{what}\"{Words.DidYouMean(what, known)}";
    }
}
