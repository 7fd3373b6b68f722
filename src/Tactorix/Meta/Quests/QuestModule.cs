/*
 * Holds the player's quests and tells which are active, locked or waiting to be collected. Init
 * comes first: it loads QuestBit, builds quests from the records, deals missing ones and completes
 * those left at their target. From then on _currentQuests is the main list, the handlers get the
 * quests of their metatype, and QuestBit has the records to save. Collected epic steps stay in the
 * main list, but _questsAboutToBeRemoved hides them from GetActiveQuestsByMetatype.
 */
using System.Diagnostics.CodeAnalysis;
using Tactorix.Analytics;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Notifications;
using Tactorix.Meta.Hub;
using Tactorix.Meta.Quests.Chests;
using Tactorix.Meta.Quests.Dealing;
using Tactorix.Meta.Quests.Tables;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Meta.Quests;

/// <inheritdoc cref="IQuestModule"/>
public sealed partial class QuestModule : IQuestModule
{
    private static readonly QuestMetatype[] _periodicalMetatypes = [QuestMetatype.Daily, QuestMetatype.Weekly];
    /// <summary>
    /// The order matters: FindPimpedPage returns the first page with something to collect.
    /// </summary>
    private static readonly QuestMetatype[] _pages = [QuestMetatype.Daily, QuestMetatype.Weekly, QuestMetatype.Epic];

    private readonly IQuestDataFactory _factory;
    private readonly IQuestDataHelper _table;
    private readonly IProfileHandler _profile;
    private readonly INotificationManager? _notifications;
    private readonly IQuestCompletabilityTester _tester;
    private readonly QuestChestsController _chests;
    /// <summary>
    /// None and BattlePass have no handler, so indexing with them throws; GetActiveQuestsByMetatype
    /// returns an empty list for them instead.
    /// </summary>
    private readonly Dictionary<QuestMetatype, IQuestMetaTypeHandler> _questHandlers;
    private readonly List<IQuestData> _currentQuests = [];
    /// <summary>
    /// Refilled by GetLockedEpicQuests, so a list it returned earlier changes with the next call.
    /// </summary>
    private readonly List<IQuestData> _lockedQuests = [];

    /// <summary>Collected steps of epic chains. They are hidden, and mark the chain's position until the next step is held.</summary>
    private readonly List<IQuestData> _questsAboutToBeRemoved = [];

    /// <summary>Progress that waits for a quest to start, by that quest's id.</summary>
    private readonly Dictionary<int, int> _questOverdoStorage = [];

    public QuestModule(
        IQuestDataFactory factory, IQuestDataHelper table, IQuestMetaTypeHandler daily,
        IQuestMetaTypeHandler weekly, IQuestMetaTypeHandler epic, IQuestMetaTypeHandler miniEvents,
        IProfileHandler profile, INotificationManager? notifications, IQuestCompletabilityTester tester)
    {
        _factory = factory;
        _table = table;
        _profile = profile;
        _notifications = notifications;
        _tester = tester;
        _questHandlers = new()
        {
            [QuestMetatype.Daily] = daily,
            [QuestMetatype.Weekly] = weekly,
            [QuestMetatype.Epic] = epic,
            [QuestMetatype.MiniEvents] = miniEvents,
        };
        _chests = new(QuestBit, profile);
    }

    public event Action<QuestMetatype>? OnQuestsRenewed;

    public bool IsLoaded { get; private set; }

    public QuestBit QuestBit { get; } = new();

    public IReadOnlyList<IQuestData> CurrentQuests => _currentQuests;

    /// <summary>
    /// Reads the saved quests and deals the missing ones. Register the module first: quests and unlock conditions look it up.
    /// </summary>
    public void Init()
    {
        QuestBit.Load();
        LoadQuests();
        GenerateNewQuestsByMetatype(QuestMetatype.Epic, null);
        // Needed even when no epic quest was dealt: if the last session saved the follower but not
        // the removal of its step, both are loaded again and this call clears the step.
        RemovePassedSteps();
        foreach (var metatype in _periodicalMetatypes)
            GenerateNewQuestsByMetatype(metatype, null);
        // A quest can be saved at its target without its completion, when the game ended between the two actions.
        foreach (var quest in _currentQuests.ToArray())
            CheckQuestCompletion(quest);
        _notifications?.AddNotificationFunction(
            NotificationsName.collect_quest, _ => QuestPimpIsActive() ? [DateTimeModule.ServerNow.AddMinutes(1)] : []);
        IsLoaded = true;
    }

    /// <summary>
    /// Only lowers the flag; the quests and save data stay in memory.
    /// </summary>
    public void Reset() => IsLoaded = false;

    public DateTime GetLastUpdateTime(QuestMetatype metatype) => QuestBit.lastUpdate[metatype];

    public bool QuestCouldBeCompleted(QuestStaticData staticData) => _tester.QuestCouldBeCompleted(staticData);

    public bool TryGenerateInactiveQuestData(int staticDataId, [NotNullWhen(true)] out IQuestData? quest) =>
        _factory.TryCreateInactiveQuest(staticDataId, out quest);

    public IQuestMetaTypeHandler GetHandlerByMetatype(QuestMetatype metatype) => _questHandlers[metatype];

    /// <summary>
    /// Builds a new list without the hidden epic steps, so changing it doesn't touch the handler's
    /// quests.
    /// </summary>
    public List<IQuestData> GetActiveQuestsByMetatype(QuestMetatype metatype) =>
        _questHandlers.TryGetValue(metatype, out var handler) && handler.TryGetCurrentQuests(out var quests)
            ? [.. quests.Except(_questsAboutToBeRemoved)]
            : [];

    public IReadOnlyList<IQuestData> GetLockedEpicQuests()
    {
        _lockedQuests.Clear();
        foreach (var row in _questHandlers[QuestMetatype.Epic].GetLockedQuestsStaticData())
            if (_factory.TryCreateInactiveQuest(row.Id, out var quest))
                _lockedQuests.Add(quest);
        return _lockedQuests;
    }

    public int CompletedCount(QuestMetatype metatype) =>
        _currentQuests.Count(quest => quest.MetaType == metatype && quest is { IsCompleted: true, IsCollected: false });

    /// <summary>How many quests and chests wait on a page.</summary>
    public int GetMetatypePimpCount(QuestMetatype metatype) => _pages.Contains(metatype)
        ? CompletedCount(metatype) + _chests.GetQuestChests(metatype).Count(chest => chest is { IsCompleted: true, IsCollected: false })
        : 0;

    /// <summary>
    /// Two completed daily quests and one completed weekly chest, none of them collected, make 3.
    /// Event quests aren't counted, as they have no entry in _pages.
    /// </summary>
    public int QuestNotCollectedItems() => _pages.Sum(GetMetatypePimpCount);

    public bool QuestPimpIsActive() => QuestNotCollectedItems() > 0;

    /// <summary>
    /// Daily is also the answer when nothing waits; QuestPimpIsActive tells the two cases apart.
    /// </summary>
    public QuestMetatype FindPimpedPage() => _pages.FirstOrDefault(page => GetMetatypePimpCount(page) > 0, QuestMetatype.Daily);

    private static void SendStatistics(IReadOnlyList<IQuestData> quests, string action) =>
        Locator.GetService<MainStatisticsHandler>()?.SendQuestProgressAction(quests, action);

    private bool IsHeld(int id) => _currentQuests.Exists(quest => quest.Id == id);

    private void LoadQuests()
    {
        // Removal waits for the end of the loop, because it changes the dictionary being read. A
        // record that isn't stale but can't be built stays saved without a quest.
        var stale = new List<int>();
        foreach (var record in QuestBit.quests.Values)
            if (IsStale(record))
                stale.Add(record.id);
            else if (_factory.TryCreateQuest(record, out var quest))
                AddQuestNoUpdate(quest);
        SendRemoval(stale);
        // The list of hidden steps isn't loaded, so it is rebuilt from the collected ones. This
        // takes a second pass, as a step's followers are looked up among all loaded quests.
        foreach (var step in _currentQuests.Where(quest => quest is { MetaType: QuestMetatype.Epic, IsCollected: true }))
            TryHideForNextStep(step);
    }

    /// <summary>
    /// Only a daily or weekly record whose row is gone from the table can be stale, and only after
    /// its shelf life: if that were 100 seconds, a record started 101 seconds ago would go and one
    /// started 99 seconds ago would stay.
    /// </summary>
    private bool IsStale(QuestSaveData record) =>
        _periodicalMetatypes.Contains(record.metatype) && _table.GetQuestStaticDataById(record.id) == null
        && record.startTime.AddSeconds(InfraConstants.PeriodicalQuestShelfLife) < DateTimeModule.ServerNow;
}
