using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Meta.Quests;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents;

/// <summary>A running event of quests, which are open side by side or unlock one another.</summary>
/// <param name="quests">All rows of its category.</param>
public sealed class MiniEventQuestData(MiniEventQuestConfigData config, EventQuestSaveData saveData, IReadOnlyList<QuestStaticData> quests)
    : MiniEventData
{
    public MiniEventQuestConfigData MiniEventQuestConfigData => config;

    public EventQuestSaveData MiniEventQuestSaveData => saveData;

    public IReadOnlyList<QuestStaticData> QuestsStaticData => quests;

    public override MiniEventConfigData MiniEventConfigData => config;

    public override EventSaveData MiniEventSaveData => saveData;

    public bool IsAQuestChain => quests is [{ NextQuests.Count: > 0 }, ..];

    /// <summary>Whether a quest opens the next when it is completed, not when it is collected.</summary>
    public bool IsNextOnComplete => quests.Any(quest => quest.IsNextOnComplete);

    /// <summary>The quests to show, in their order. The caller owns the list.</summary>
    public List<IQuestDataMiniEvent> ActualQuestsData => saveData.quests.ConvertAll(Cells.Int) switch
    {
        [] => [],
        [var first, ..] when IsAQuestChain => GetQuestChain(first),
        var ids => [.. ids.Select(MiniEventUtils.GetQuestDataById).OfType<IQuestDataMiniEvent>()],
    };

    public bool HasItemsToClaim => ActualQuestsData.Exists(quest => quest is { IsCompleted: true, IsCollected: false });

    public override bool ShowPimp => !IsSeen || HasItemsToClaim;

    public override bool IsExhausted => ActualQuestsData.TrueForAll(quest => quest.IsCollected);

    /// <summary>The quests that the player has of the chain, and those that follow, up to the first that is locked.</summary>
    public List<IQuestDataMiniEvent> GetQuestChain(int startingQuestId)
    {
        var chain = MiniEventUtils.GetQuestChainByStartingID(startingQuestId);
        while (chain is [.., { NextQuests: [var next, ..] }] && !chain.Exists(quest => quest.Id == next)
            && MiniEventUtils.TryGenerateInactiveQuestData(next, out var following) && following.Unlocked())
            chain.Add(following);
        return chain;
    }

    /// <summary>The first that isn't done, otherwise the last. Null for an event without quests.</summary>
    public IQuestDataMiniEvent? GetActiveQuest()
    {
        var shown = ActualQuestsData;
        return shown.Find(quest => !(quest.Unlocked() && quest.IsCompleted && (quest.IsNextOnComplete || quest.IsCollected)))
            ?? shown.LastOrDefault();
    }

    public override string GetHeaderDescriptionKey()
    {
        var key = base.GetHeaderDescriptionKey();
        if (IsNextOnComplete || GetActiveQuest() is not { } active)
            return key;
        var ownKey = string.Create(CultureInfo.InvariantCulture, $"{key}_{active.Id}");
        return Localization.instance.HasKey(ownKey) ? ownKey : key;
    }

    public override string GetCounterLocalize()
    {
        var shown = ActualQuestsData;
        return Localization.Localize("#mini_event_quest_counter")
            .Replace("%cur%", shown.Count(quest => quest.IsCollected).ToString(CultureInfo.InvariantCulture))
            .Replace("%all%", shown.Count.ToString(CultureInfo.InvariantCulture));
    }
}
