/*
 * Holds a metatype's current quests and asks the subclass, category by category, for a quest to
 * add. GetNewQuestsIds passes a category's rows and held quests to Choose and gathers the ids of
 * what it returns. It adds nothing to the current quests itself: until AddQuestToCurrentQuests is
 * called, the next request sees the same state.
 */
using Tactorix.Meta.Quests.Tables;

namespace Tactorix.Meta.Quests.Dealing;

/// <summary>What all handlers share: the current quests, and the walk through the metatype's categories.</summary>
public abstract class MetaTypeHandler(QuestMetatype metatype, IQuestDataHelper? table) : IQuestMetaTypeHandler
{
    /// <summary>
    /// Cleared and filled again at each request, so a caller that keeps the result must copy it.
    /// </summary>
    private readonly List<int> _newQuestIds = [];
    /// <summary>
    /// After Initialize this is the caller's own list, and quests added here show up there, too.
    /// </summary>
    private List<IQuestData> _currentQuests = [];

    public abstract bool AddQuestsOnCollect { get; }

    protected IReadOnlyList<IQuestData> CurrentQuests => _currentQuests;

    /// <summary>The rows of each category, in the table's order.</summary>
    protected IReadOnlyDictionary<string, List<QuestStaticData>> QuestsByCategory { get; } =
        table?.QuestMetatypedCache.GetValueOrDefault(metatype) ?? [];

    public IReadOnlyList<int> GetNewQuestsIds()
    {
        _newQuestIds.Clear();
        foreach (var (category, rows) in QuestsByCategory)
            if (Choose(rows, HeldIn(category)) is { } chosen)
                _newQuestIds.Add(chosen.Id);
        return _newQuestIds;
    }

    public bool TryGetCurrentQuests(out List<IQuestData> currentQuests)
    {
        // A copy, so the caller can change it or add quests while walking through it.
        currentQuests = [.. _currentQuests];
        return currentQuests.Count > 0;
    }

    public void Initialize(List<IQuestData> quests) => _currentQuests = quests;

    public void AddQuestToCurrentQuests(IQuestData questData)
    {
        // An id that is held already is ignored, and the first quest stays.
        if (!_currentQuests.Exists(quest => quest.Id == questData.Id))
            _currentQuests.Add(questData);
    }

    /// <summary>
    /// Throws unless overridden, so ask only handlers that have locked steps.
    /// </summary>
    public virtual List<QuestStaticData> GetLockedQuestsStaticData() =>
        throw new NotImplementedException($"{metatype} quests have no locked steps");

    /// <summary>
    /// Collected quests count as held, too. The metatype is checked because Initialize takes any
    /// list unfiltered.
    /// </summary>
    protected List<IQuestData> HeldIn(string category) =>
        _currentQuests.FindAll(quest => quest.MetaType == metatype && quest.Category == category);

    /// <summary>The quest that a category gets now, if any.</summary>
    protected abstract QuestStaticData? Choose(List<QuestStaticData> rows, List<IQuestData> held);
}
