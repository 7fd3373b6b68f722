/*
 * Keeps the player's offer groups, one per type, in step with the tables, the end triggers and the
 * server. Reading ActualGroups or GroupsForShow runs UpdateActualGroups: EndGroups takes out what
 * is over, StartGroups fills free types, Rebuild makes the snapshot _lastGroups, and Send passes
 * both changes on as one action. Removals and additions raise _requestsInProgress through
 * AwaitAnswer, and while it is above zero readers get the last snapshot. RequestCompleted lowers
 * it and, at zero, updates again and raises GroupsChanged.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Economy.Rewards;
using Tactorix.Events.BattlePass;
using Tactorix.Net;
using Tactorix.Player;
using Tactorix.Player.SaveBits;

namespace Tactorix.Economy.Offers;

/// <inheritdoc cref="IBundleGroupsController"/>
public sealed partial class BundleGroupsController(
    IReadOnlyDictionary<int, IBundleGroupStaticData> configBundleGroups,
    IReadOnlyDictionary<int, IBundleData> configBundles, IReadOnlySet<string> configBundleTypes,
    IBundleServerDataController bundleServerDataController, IBundleEndTriggersResolver bundleEndTriggersResolver,
    IBundleNextBundleGroupResolver bundleNextBundleGroupResolver, IDateTimeModule dateTimeModule) : IBundleGroupsController
{
    /// <summary>
    /// Maps a creating action to the unique ids of its offers; the entry goes when the action
    /// completes.
    /// </summary>
    private readonly Dictionary<ProfileUpdateData, HashSet<string>> _bundlesInSyncing = [];

    private IReadOnlyDictionary<string, IBundleGroupData> _lastGroups = new Dictionary<string, IBundleGroupData>();
    private int _cachedFrame = -1;
    private int _requestsInProgress; // changes that the server has not answered
    private bool _isUpdating;

    public event Action<IReadOnlyDictionary<string, IBundleGroupData>>? GroupsChanged;

    public IReadOnlyDictionary<string, IBundleGroupData> GroupsForShow =>
        new OrderedDictionary<string, IBundleGroupData>(ActualGroups.Where(group => group.Value.CanShowGroup));

    public IReadOnlyDictionary<string, IBundleGroupData> ActualGroups
    {
        // Reading has effects: it may end and start groups and send a request.
        get
        {
            UpdateActualGroups();
            return _lastGroups;
        }
    }

    private static IProfileHandler Profile => Locator.Require<IProfileHandler>();

    public IReadOnlyDictionary<string, IBundleGroupData> FrameCachedActualGroups(int frame)
    {
        if (_cachedFrame != frame)
            UpdateActualGroups();
        // Set after the update, because Send inside it resets the field to -1; set earlier, a
        // second read in this frame would update again.
        _cachedFrame = frame;
        return _lastGroups;
    }

    /// <summary>Rolls the contents of an offer again when the tables no longer have some of them.</summary>
    public void ReplaceLostRewards()
    {
        // One reward that RewardFactory cannot recreate is enough to roll the whole offer again,
        // from the RewardId in the tables. Offers without a row keep what they have.
        foreach (var saved in bundleServerDataController.ActualBundleGroups.Values.SelectMany(group => group.bundles.Values))
            if (saved.rewards.Exists(IsLost) && configBundles.TryGetValue(saved.id, out var offer))
                bundleServerDataController.RegenerateRewards(saved.UniqueId, BundleData.RollRewards(offer.RewardId));

        static bool IsLost(RewardSaveData reward) =>
            RewardFactory.TryCreateExistingReward(reward.type.ToString(), reward.id, reward.quantity, out _) == null;
    }

    public void UpdateActualGroups()
    {
        // In these cases the last snapshot stands. Without the first two checks a nested or early
        // pass could end or start the same groups twice.
        if (_isUpdating || _requestsInProgress > 0 || !Constants.bundle_window_show_unlocked || ProfileHandler.IsStopped)
            return;
        _isUpdating = true; // conditions of offers may themselves ask for offers
        try
        {
            // Stays null until a group ends or starts, so a pass without changes sends nothing.
            ProfileUpdateData? action = null;
            // Endings go first, because CanStart refuses a type that the profile still holds.
            var successors = EndGroups(ref action);
            StartGroups(successors, ref action);
            // Rebuilt before sending, so that a callback that runs during Send finds the new
            // groups.
            _lastGroups = Rebuild();
            if (action != null)
                Send(action);
        }
        finally
        {
            // Without this reset after an exception, later calls would stop at the first check.
            _isUpdating = false;
        }
    }

    public bool ShouldShowBundlesPimp(bool checkActivitiesBundles, IReadOnlyList<string>? actionIds = null)
    {
        // When actionIds is given it decides alone and checkActivitiesBundles is ignored; an empty
        // list matches nothing and gives false.
        var groups = GroupsForShow.Values
            .Where(group =>
                actionIds?.Contains(group.StaticData.Action_ID) ?? group.StaticData.isActivitiesBundle == checkActivitiesBundles).ToList();
        return groups.Exists(group =>
            !group.StaticData.isBattlePassBundle && bundleServerDataController.BundleGroupNotShown(group.StaticData.Id))
            || groups.Exists(group => group.BundlesForShow.Exists(bundle => BundleUtils.IsFreeToTake(group, bundle)));
    }

    public bool BundleCreationIsSyncingWithServer(string uid) => FindSyncing(uid) != null;

    public void AddBundleSyncingCallback(string uid, Action? completeCallback)
    {
        if (completeCallback == null)
            return;
        // For an offer that is in no open creation, also an unknown one, the callback runs before
        // this method returns.
        if (FindSyncing(uid) is { } action)
            action.AddCompleteCallback(completeCallback);
        else
            completeCallback();
    }

    public bool HasNextGroupsInChain(int bundleGroupId) => bundleNextBundleGroupResolver.HasNextGroupsInChain(bundleGroupId);

    private ProfileUpdateData? FindSyncing(string uid) => _bundlesInSyncing.FirstOrDefault(creation => creation.Value.Contains(uid)).Key;

    /// <summary>Ends the groups that are over. Returns those that follow them.</summary>
    private List<TriggeredGroupData> EndGroups(ref ProfileUpdateData? action)
    {
        var (ended, triggered, lostTypes, reasons) =
            (new List<BundleGroupSaveData>(), new List<TriggeredGroupData>(), new List<string>(), new List<string>());
        foreach (var (type, saved) in bundleServerDataController.ActualBundleGroups)
        {
            var group = configBundleGroups.GetValueOrDefault(saved.id);
            if (group == null || group.Type != type || IsOutdated(group, saved))
            {
                // A missing row alone does not make its type lost; configBundleTypes must lack the
                // type as well.
                if (!configBundleTypes.Contains(type))
                    lostTypes.Add(type);
                reasons.Add($"{(group == null ? "configs no" : "type changes")} {type} {saved.id}");
            }
            else if (bundleEndTriggersResolver.TriggeredTrigger(group, saved) is { } trigger)
            {
                // Only groups ended by a trigger can have successors; outdated ones and those
                // without a row are not passed to the resolver.
                triggered.Add(new(group, trigger, saved));
                reasons.Add($"triggeredTrigger {trigger.GetType().Name} {saved.id}");
            }
            else
            {
                continue;
            }
            ended.Add(saved);
        }
        if (ended.Count == 0)
            return [];
        Log.Info($"[RemoveNotActualBundleGroups] ServerTime {BundleEndTriggersFabric.Text(dateTimeModule.ServerNow)} | {string.Join(" | ", reasons)}");
        var successors = bundleNextBundleGroupResolver.GetNextBundleGroups(triggered);
        Remove(ended, lostTypes, action ??= Profile.InitAction(UpdateActionType.GenerateBundleGroups));
        return successors;
    }

    /// <summary>
    /// With a date of 10 May, a group begun on 8 May stays on 9 May and ends on 11 May; one begun
    /// on 11 May stays. A row without a date has DateTime.MinValue, which no start precedes.
    /// </summary>
    private bool IsOutdated(IBundleGroupStaticData group, BundleGroupSaveData saved) =>
        saved.started_at < group.ForceRegenerateDate && group.ForceRegenerateDate < dateTimeModule.ServerNow;

    private void Remove(List<BundleGroupSaveData> groups, List<string> lostTypes, ProfileUpdateData action) =>
        bundleServerDataController.RemoveNotActual(groups, lostTypes, AwaitAnswer(action), action);

    private void StartGroups(List<TriggeredGroupData> successors, ref ProfileUpdateData? action)
    {
        var now = dateTimeModule.ServerNow;
        var started = new OrderedDictionary<string, IBundleGroupData>();
        // Successors come before the other rows and so take their type first. With a delay of 3600
        // seconds at 12:00, started_at is 13:00: the type is taken at once, but CanShowGroup hides
        // the group until then, unless its visual type is always shown.
        foreach (var successor in successors)
            TryStart(successor.group, now.AddSeconds(BundleUtils.GenerateChainAppearDelay(successor, now)));
        foreach (var group in configBundleGroups.Values)
            TryStart(group, now);
        if (started.Count == 0)
            return;
        var creation = action ??= Profile.InitAction(UpdateActionType.GenerateBundleGroups);
        _bundlesInSyncing[creation] = [.. started.Values.SelectMany(group => group.SaveData.bundles.Keys)];
        bundleServerDataController.AddNewActual(started, AwaitAnswer(creation), creation);
        creation.AddCompleteCallback(() => _bundlesInSyncing.Remove(creation));

        void TryStart(IBundleGroupStaticData group, DateTime start)
        {
            // Offers and rewards are drawn only after the type is found free and the group
            // allowed. The draft then faces its own end triggers: with BattlePassEnded and no
            // current pass the end is DateTime.MinValue, so the group is not started.
            if (!started.ContainsKey(group.Type) && CanStart(group, now) && Generate(group, start) is { bundles.Count: > 0 } saved
                && bundleEndTriggersResolver.TriggeredTrigger(group, saved) == null) // otherwise it would start and end endlessly
                started.Add(group.Type, MakeGroup(group, saved));
        }
    }

    /// <summary>
    /// An activity's group needs a known end that has not passed; an end equal to now still counts.
    /// </summary>
    private bool CanStart(IBundleGroupStaticData group, DateTime now) =>
        !bundleServerDataController.ActualBundleGroups.ContainsKey(group.Type)
        && (!group.isActivitiesBundle || (ActivitiesFinishDate.TryGetValue(group.Action_ID, out var end) && end >= now))
        && group.IsUnlocked;

    /// <summary>Draws a group's offers and their contents. An offer that is drawn twice is there once.</summary>
    private static BundleGroupSaveData Generate(IBundleGroupStaticData group, DateTime start)
    {
        var bundles = new Dictionary<string, BundleSaveData>();
        // The first one stays, so a fixed offer wins over the same one drawn. Two would hand
        // MakeUniqueId the same values, and Add throws on an equal key.
        foreach (var bundle in group.BundlesForAddToGroup.Concat(group.GetRandomBundles()).DistinctBy(bundle => bundle.Id))
        {
            var uid = BundleUtils.MakeUniqueId(bundle.Id, group.Type, bundle.Price, start);
            bundles.Add(uid, new(bundle.Id, uid, BundleData.RollRewards(bundle.RewardId)));
        }
        // The league and the pass start of this moment are what BundleEndTriggerLeagueChanged and
        // BundleEndTriggerBattlePassEnded need later for their comparison.
        var league = Locator.GetService<ILeagueModule>()?.CurLeagueNum ?? 0;
        return new(
            group.Id, start, bundles, league, Locator.GetService<IBattlePassController>()?.GetUserData().startTime ?? DateTime.MinValue);
    }

    /// <summary>The groups as the profile has them. One that the tables no longer have ends with the next update.</summary>
    private OrderedDictionary<string, IBundleGroupData> Rebuild()
    {
        var groups = new OrderedDictionary<string, IBundleGroupData>();
        foreach (var (type, saved) in bundleServerDataController.ActualBundleGroups)
            if (configBundleGroups.TryGetValue(saved.id, out var group))
                groups[type] = MakeGroup(group, saved);
        return groups;
    }

    private BundleGroupData MakeGroup(IBundleGroupStaticData group, BundleGroupSaveData saved)
    {
        var bundles = new List<IBundleData>();
        foreach (var bundle in saved.bundles.Values)
        {
            // A new BundleData carries the saved state, so the shared offer from the tables is not
            // marked with one group's purchases.
            if (configBundles.TryGetValue(bundle.id, out var offer))
                bundles.Add(new BundleData(offer) { SaveData = bundle, BundleGroupType = group.Type });
            else
                MyUtil.ThrowExceptionOnDevOrLogError($"[BundleGroupsController] Exception! Have no bundle {bundle.id} in config");
        }
        return new(group, saved, bundles);
    }

    private void Send(ProfileUpdateData action)
    {
        _cachedFrame = -1;
        Profile.SyncBundles(action);
        Profile.FinishAction(action);
    }

    /// <summary>Until the returned callback has run the groups stay as they are. An action that never leaves ends the wait, too.</summary>
    private Action AwaitAnswer(ProfileUpdateData action)
    {
        // Counts changes, not actions: a pass that both ends and starts groups adds 2, and readers
        // wait for both.
        _requestsInProgress++;
        action.AddRemoveCallback(RequestCompleted);
        return RequestCompleted;
    }

    private void RequestCompleted()
    {
        if (--_requestsInProgress > 0 || GroupsChanged == null)
            return;
        // This may send further changes; listeners then get the snapshot with them already in it,
        // and are called again after the answer.
        UpdateActualGroups();
        GroupsChanged?.Invoke(_lastGroups);
    }
}
