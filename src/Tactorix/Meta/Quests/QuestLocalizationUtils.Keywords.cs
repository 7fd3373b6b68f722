/*
 * Fills the %keyword% placeholders in quest descriptions from the quest's target and filters.
 * ReplaceKeyWords walks the table and calls the Fill function of each keyword found in the text.
 * Most of these go through Names, which takes the first of the given filter kinds that has values,
 * turns each value into a name and joins them with StringFormatValues. The order of kinds in a
 * table entry is thus a priority: %class% looks at SynergyClass before Class, and %rarity% tries
 * monsters before items.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Meta.Equipment;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Quests.Modulations;
using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Quests;

// The placeholders of descriptions.
public static partial class QuestLocalizationUtils
{
    /// <summary>Each returns null when the quest has nothing to put in; the keyword then stays.</summary>
    private static readonly (string Keyword, Func<IQuestData, string?> Fill)[] _keywords =
    [
        ("%leaguenum%", quest => quest.QuestTypeValue == QuestType.RankedLevel
            ? LeagueDataHelper.GetLeague(quest.TargetValue)?.GetDescription()
            : null),
        ("%rarity%", quest => Names(quest, RarityName, QuestModulation.MonsterRarity)
            ?? Names(quest, ItemRarityName, QuestModulation.ItemRarity, QuestModulation.SetRarity)),
        ("%class%", quest => Names(quest, ClassName, QuestModulation.SynergyClass, QuestModulation.Class)),
        ("%race%", quest => Names(quest, RaceName, QuestModulation.Race, QuestModulation.SynergyRace)),
        ("%mod_val%", quest => Values(quest, QuestModulation.Race)),
        ("%modul%", quest => FirstFilter(quest, kind => $"#quest_modulation_{kind}_")),
        ("%val%", quest => Digits(quest.TargetValue)),
        ("%promotenum%", quest => Values(quest, QuestModulation.PromoteNumOrMore)),
        ("%gradenum%", quest => Values(quest, QuestModulation.GradeNumOrMoreMonster, QuestModulation.GradeNumOrMoreItem)),
        ("%monster_name%", quest => Texts(quest, "#monster_name_", QuestModulation.MonsterId)),
        ("%match_type%", quest => Names(
            quest, mode => GameModeUtils.GetLocalizedModeNameByType(GameModeUtils.ParseStringToGameMode(mode)), QuestModulation.MatchType)),
        ("%match_place%", quest => Values(quest, QuestModulation.FightPositionHigherThan)),
        ("%me_category_name%",
            quest => Names(
                quest, category => EventNameKey(category) is { } key ? Localization.Localize(key) : "", QuestModulation.QuestCategory)),
        ("%quest_metatype%", quest => Names(quest, TabName, QuestModulation.QuestMetatype)),
        ("%arena_name%", quest => Names(quest, id => CustomizationName(CustomizationType.Arena, id), QuestModulation.ArenaId)),
        ("%warlord_name%", quest => Names(quest, id => CustomizationName(CustomizationType.Warlord, id), QuestModulation.WarlordId)),
        ("%winstreak%", quest => Values(quest, QuestModulation.WinStreak)),
        ("%streakcount%", quest => Values(quest, QuestModulation.StreakCount)),
        ("%streaktype%", quest => Names(quest, StreakSeriesUtils.GetLocalizedStreakNameByType, QuestModulation.StreakType)),
        ("%item_id%", quest => Texts(quest, "#equip_", QuestModulation.ItemId)),
        ("%item_slot%", quest => Texts(quest, "#item_slot_", QuestModulation.ItemSlot)),
        ("%resource%", quest => Names(
            quest, resource => Counted(ResourceText("#resource_quest_", resource), quest.TargetValue), QuestModulation.Resource)),
        ("%resource_type%", quest => Names(quest, resource => ResourceText("#resource_hint_title_", resource), QuestModulation.Resource)),
        ("%summon_type%", quest => FirstFilter(quest, _ => "#quest_modulation_summon_type_")),
    ];

    /// <summary>
    /// Fill runs only for keywords that occur, which spares the lookups for the rest. Null leaves
    /// the keyword in place, while any other result replaces every occurrence. Replacements are
    /// made one after another in table order, so a text put in by one entry is searched for the
    /// keywords of later ones. A localized name that itself holds %val%, for example, is filled
    /// only if its own entry comes earlier.
    /// </summary>
    public static string ReplaceKeyWords(IQuestData quest, string text)
    {
        foreach (var (keyword, fill) in _keywords)
            if (text.Contains(keyword) && fill(quest) is { } filling)
                text = text.Replace(keyword, filling);
        return text;
    }

    /// <summary>"a", "a or b", "a, b or c".</summary>
    public static string StringFormatValues(IReadOnlyList<string> values, Func<string, string> getName) => values.Count < 2
        ? getName(values is [var only] ? only : "")
        : $"{string.Join(", ", values.SkipLast(1).Select(getName))} {Localization.Localize("#or")} {getName(values[^1])}";

    /// <summary>The values of the first of these filters that the quest has.</summary>
    private static string? Names(IQuestData quest, Func<string, string> getName, params QuestModulation[] kinds) =>
        kinds.Select(quest.ModulationHandler.GetValues).FirstOrDefault(values => values.Count > 0) is { } found
            ? StringFormatValues(found, getName)
            : null;

    /// <summary>
    /// Puts the values in as they stand in the quest's data, for numbers that need no translation:
    /// "3" and "5" become "3", the localized "or", and "5".
    /// </summary>
    private static string? Values(IQuestData quest, params QuestModulation[] kinds) => Names(quest, value => value, kinds);

    /// <summary>
    /// The value is appended to the prefix unchanged: monster id "12" is looked up as
    /// "#monster_name_12".
    /// </summary>
    private static string? Texts(IQuestData quest, string prefix, QuestModulation kind) =>
        Names(quest, value => Localization.Localize(prefix + value), kind);

    /// <summary>
    /// Goes by the filter that the quest names first, whatever its kind, and returns null for a
    /// quest without filters. Only the value is put in lower case, not the kind: Race with the
    /// value "Orc" is looked up as "#quest_modulation_Race_orc". The sequence is lazy, so later
    /// filters aren't translated.
    /// </summary>
    private static string? FirstFilter(IQuestData quest, Func<QuestModulation, string> prefix) =>
        quest.ModulationHandler.Select(kind =>
            Names(quest, value => Localization.Localize(prefix(kind) + value.ToLowerInvariant()), kind)).FirstOrDefault();

    /// <summary>
    /// Lowers the value before parsing, unlike ModulationFitChecks, which passes it on as written.
    /// The localized name comes from the parsed rarity and not from the text.
    /// </summary>
    private static string RarityName(string value) =>
        MonsterDataUtils.GetRarityName(MonsterDataUtils.GetRarityByFullName(value.ToLowerInvariant()));

    /// <summary>
    /// Items have their own parser and names, so this can't share RarityName, even though both
    /// serve %rarity%.
    /// </summary>
    private static string ItemRarityName(string value) =>
        MonsterDataUtils.GetItemRarityName(EquipDataHelper.GetItemRaritybyString(value.ToLowerInvariant()));

    /// <summary>
    /// Serves both monster and synergy filters, since both name a class in the same way.
    /// </summary>
    private static string ClassName(string value) =>
        MonsterDataUtils.GetClassName(MonsterDataUtils.GetClassByString(value.ToLowerInvariant()));

    private static string RaceName(string value) =>
        MonsterDataUtils.GetRaceName(MonsterDataUtils.GetRaceByString(value.ToLowerInvariant()));

    /// <summary>
    /// Goes from the value to the metatype, then to the key of its tab, so the description uses the
    /// same words as the tab.
    /// </summary>
    private static string TabName(string value) =>
        Localization.Localize(GetTabNameLocalizationKey(QuestUtils.GetQuestMetatypeByString(value)));

    /// <summary>
    /// Searches all items and not just the available ones, because the quest may ask for one that
    /// the player has yet to unlock.
    /// </summary>
    private static string CustomizationName(CustomizationType type, string id) =>
        Locator.GetService<ICustomizationModule>()?.GetAllItems(type).FirstOrDefault(item => item.Id == id)?.GetName() ?? "";

    /// <summary>
    /// The key is built from the parsed resource, not from the raw value. Parsing is
    /// case-sensitive, so the value must be spelled like the enum member.
    /// </summary>
    private static string ResourceText(string prefix, string value) =>
        Enum.TryParse<ResourceType>(value, out var resource) ? Localization.Localize(prefix + Lower(resource)) : "";

    /// <summary>
    /// Each word is given its ending by itself, with the quest's target as the count, since more
    /// than one word of a phrase may depend on it. Splitting and joining by one space keeps the
    /// spacing as it was.
    /// </summary>
    private static string Counted(string words, int count) =>
        string.Join(' ', words.Split(' ').Select(word => LocalizationUtils.ApplyEndings(word, count)));
}
