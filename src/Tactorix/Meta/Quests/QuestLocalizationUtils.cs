/*
 * Finds the localization keys for a quest's tab, title, description, progress and lock, and fills
 * the placeholders in the texts. GetDescription goes the longest way: GetMainDescriptionString
 * builds candidate keys from the quest's id, type and modulations and takes the first that has a
 * text, and the caller then adds the reward and the endings. Daily, epic and weekly titles are
 * fixed keys, while other titles come from the event data for the quest's category and can be
 * missing.
 */
using System.Globalization;
using Tactorix.Analytics;
using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Events;
using Tactorix.Meta.Quests.Modulations;

namespace Tactorix.Meta.Quests;

/// <summary>Turns a quest into the words that the player reads.</summary>
public static partial class QuestLocalizationUtils
{
    private const string DescriptionPrefix = "#quest_sub_descr_";

    public static string GetTabNameLocalizationKey(QuestMetatype metatype) => metatype switch
    {
        QuestMetatype.Epic => "#epic_quests_tab",
        QuestMetatype.Weekly => "#weekly_quests_tab",
        QuestMetatype.MiniEvents => "#me_mainicon",
        _ => "#daily_quests_tab",
    };

    /// <summary>An event takes the words for its quests along when it ends.</summary>
    public static bool HasTitle(IQuestData quest) => quest.MetaType != QuestMetatype.MiniEvents || EventNameKey(quest.Category) != null;

    /// <summary>Logs an error and returns the empty text for a quest of an event that doesn't run.</summary>
    public static string GetLocalizationKeyQuestTitle(IQuestData quest)
    {
        var key = quest.MetaType switch
        {
            QuestMetatype.Daily => "#daily_quests_title",
            QuestMetatype.Epic => "#epic_quests_title",
            QuestMetatype.Weekly => "#weekly_quests_title",
            _ => EventNameKey(quest.Category),
        };
        // The key is null when the category has no event data or name. The empty text below keeps
        // the result non-null if GenerateException returns.
        if (key == null)
            ExceptionDirectiveSolver.GenerateException(
                new InvalidOperationException($"Cannot get Localization Title for Quest {quest.MetaType}:{quest.Id}!"));
        return key ?? "";
    }

    public static string GetDescription(IQuestData quest)
    {
        var text = GetMainDescriptionString(quest);
        // Only the first reward fills the placeholder; without rewards %reward% stays in the text.
        // Endings come last, so that they also see the words the reward brought in.
        if (quest.Rewards is [var reward, ..] && text.Contains("%reward%"))
            text = text.Replace("%reward%", reward.GetDescription());
        return LocalizationUtils.ApplyEndings(text, 1);
    }

    /// <summary>The description under the most specific key that has a text, before its reward and endings are filled in.</summary>
    public static string GetMainDescriptionString(IQuestData quest)
    {
        var typeKey = DescriptionPrefix + Lower(quest.QuestTypeValue);
        var specificKey = GetModulationSpecificKey(typeKey, quest);
        // The first key with a text wins. Quest 7 with target 1 tries the prefix with id_7_1, then
        // with id_7, then the type with modulations and values, with modulations only, and with
        // streak names. A quest without a modulation that counts takes its type key even if that
        // has no text, so the warning below is only for quests with modulations.
        var key = Had($"{DescriptionPrefix}id_{quest.Id}") ?? (CheckExcludeAllModulations(quest)
            ? Had(typeKey) ?? typeKey
            : Had(GetModulationAndValueKey(typeKey, quest)) ?? Had(GetModulationOnlyKey(typeKey, quest))
                ?? (HasKey(specificKey) ? specificKey : null));
        if (key != null)
            return ReplaceKeyWords(quest, Localization.Localize(key));
        Log.Warning($"Can't find description for the quest with an id {quest.Id}.");
        return specificKey;

        // With a target of 1 the form ending in _1 goes before the plain key. Null lets the search
        // move on.
        string? Had(string plural) => quest.TargetValue == 1 && HasKey(plural + "_1") ? plural + "_1" : HasKey(plural) ? plural : null;
    }

    public static string GetProgressString(IQuestData quest)
    {
        var key = "#quest_progress_" + Lower(quest.QuestTypeValue);
        var target = quest.TargetValue;
        var span = TimeSpan.FromMinutes(target);
        // A type without a text of its own uses the general one. Time placeholders read the target
        // as minutes: with 90 and a start 30 minutes ago, %time% stands for 90 minutes and
        // %pr_time% for 60. Shown progress stops at the target, so 7 of 5 reads as 5.
        var text = Localization.Localize(HasKey(key) ? key : "#quest_progress")
            .Replace("%val%", Digits(target))
            .Replace("%progress%", Digits(Math.Min(target, quest.Progress)))
            .Replace("%last%", Digits(target - quest.Progress))
            .Replace("%minutes%", Digits(target))
            .Replace("%pr_minutes%", Digits(target - quest.Progress));
        return !text.Contains('%') ? text : text
            .Replace("%time%", DateTimeModule.GetTimeBetween(span, withSeconds: true))
            .Replace("%pr_time%", DateTimeModule.GetTimeBetween(span - (DateTimeModule.ServerNow - quest.StartTime), withSeconds: true));
    }

    public static string GetLockString(IQuestData? quest) => UnlockDataUtils.FirstLockDescr(quest?.UnlockData);

    /// <summary>Whether the filter has no part in choosing a description.</summary>
    public static bool IsExcludeModulation(QuestModulation modulation) => modulation == QuestModulation.StreakCount;

    /// <summary>
    /// Also true for a quest without modulations, since All holds for an empty sequence.
    /// </summary>
    public static bool CheckExcludeAllModulations(IQuestData quest) => quest.ModulationHandler.All(IsExcludeModulation);

    public static string GetModulationAndValueKey(string prefix, IQuestData quest) =>
        Key(prefix, quest, kind => string.Join('_', quest.ModulationHandler.GetValues(kind).Prepend(kind.ToString())).ToLowerInvariant());

    public static string GetModulationOnlyKey(string prefix, IQuestData quest) => Key(prefix, quest, kind => Lower(kind));

    public static string GetModulationSpecificKey(string prefix, IQuestData quest) =>
        Key(prefix, quest, kind => kind == QuestModulation.StreakType ? GetKeyStreakTypeMod(quest, kind) : Lower(kind));

    /// <summary>
    /// The value Win becomes Winstreak; several values are joined with underscores, and their case
    /// is kept.
    /// </summary>
    public static string GetKeyStreakTypeMod(IQuestData quest, QuestModulation modulation) =>
        string.Join('_', quest.ModulationHandler.GetValues(modulation).Select(value => value + "streak"));

    /// <summary>
    /// Parts follow the order in which the handler yields its modulations, so the keys of the texts
    /// must use that order too.
    /// </summary>
    private static string Key(string prefix, IQuestData quest, Func<QuestModulation, string> part) =>
        string.Join('_', quest.ModulationHandler.Where(kind => !IsExcludeModulation(kind)).Select(part).Prepend(prefix));

    private static string? EventNameKey(string category) =>
        Locator.GetService<IMiniEventModule>()?.GetMiniEventQuestDataByCategory(category)?.ButtonLocalizationId;

    private static bool HasKey(string key) => Localization.instance.HasKey(key);

    private static string Lower(Enum member) => member.ToString().ToLowerInvariant();

    private static string Digits(int number) => number.ToString(CultureInfo.InvariantCulture);
}
