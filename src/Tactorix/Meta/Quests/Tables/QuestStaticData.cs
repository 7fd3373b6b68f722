/*
 * Turns one index into the columns of a quest table into typed values. Parsing happens once, in
 * the constructor, so a bad id or target value throws there and no half-read quest exists. Two
 * answers are worked out anew with each call instead: IsLocked, and the quantity of a target value
 * that follows the league.
 */
using System.Globalization;
using Tactorix.Config.Parsing;
using Tactorix.Config.Presets;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Quests.Modulations;
using Tactorix.Player;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Quests.Tables;

/// <summary>One row of a quest table.</summary>
public sealed class QuestStaticData(QuestConfigData table, int i, QuestMetatype metatype)
{
    /// <summary>Unique over all four tables.</summary>
    public int Id { get; } = int.Parse(table.id[i], CultureInfo.InvariantCulture);

    /// <summary>One daily or weekly quest of each category is dealt; the epic quests of a category are a chain.</summary>
    public string Category { get; } = table.category[i];

    public QuestType QuestType { get; } = QuestUtils.GetQuestTypeByString(table.type[i]);

    public QuestMetatype QuestMetaType { get; } = metatype;

    public IQuestValue TargetValue { get; } = ParseValue(table.value[i]);

    public IReadOnlyList<int> NextQuests { get; } = MyUtil.StringToIntList(table.next_quest[i]);

    public IReadOnlyList<IReward> Rewards { get; } = RewardUtils.ParseRewards(
        table.reward_type[i], table.reward_id[i], table.reward_qty[i]);

    public IReadOnlyList<IUnlockData> UnlockData { get; } = UnlockDataUtils.ParseUnlockList(table.unlock_type[i], table.unlock_value[i]);

    /// <summary>
    /// False when the table lacks the column or the cell is empty. Other text must be a valid
    /// boolean, or else the constructor throws.
    /// </summary>
    public bool ShowLocked { get; } = table.show_locked?[i] is { Length: > 0 } text && bool.Parse(text);

    /// <summary>
    /// The reverse of its column: true in next_on_collected makes this false.
    /// </summary>
    public bool IsNextOnComplete { get; } = !ParseUtility.TryParsBool(table.next_on_collected?[i], false);

    public ModulationHandler ModulationHandler { get; } = new(table.modulation[i], table.modulation_str[i]);

    public bool IsLocked() => UnlockDataUtils.IsLocked(UnlockData);

    /// <summary>
    /// Tries a plain number first, so "25" is a fixed 25. Text that isn't a number but has a colon
    /// becomes a preset, and the rest throws.
    /// </summary>
    private static IQuestValue ParseValue(string text)
    {
        if (int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var value))
            return new QuestValueFixed(value);
        return text.Contains(':')
            ? new QuestValuePreset(new PresetInfo(text))
            : throw new NotSupportedException($"QuestValue {text} not supported!");
    }
}

/// <summary>The amount that a quest requires.</summary>
public interface IQuestValue
{
    /// <summary>
    /// Ask again rather than keep the result, since it can change with the player's league.
    /// </summary>
    int GetQuantity();
}

public sealed class QuestValueFixed(int value) : IQuestValue
{
    public int GetQuantity() => value;
}

/// <summary>Follows the player's league.</summary>
public sealed class QuestValuePreset(PresetInfo preset) : IQuestValue
{
    /// <summary>
    /// Counts as league 1 while there is no league module or it has no current league.
    /// </summary>
    public int GetQuantity() => preset.GetValueRoundedDown(Locator.GetService<ILeagueModule>()?.CurLeagueNum ?? 1);
}
