/*
 * Decides when the daily and weekly quests are due and has the quest module replace them.
 * CheckRefresh compares each period's end with the server time it is given, renews what has run
 * out and reports which metatypes changed. QuestRefreshTimer calls it regularly and raises the
 * events. The same end times feed the refresh notifications.
 */
using Tactorix.Config.GameConstants;
using Tactorix.Config.Notifications;
using Tactorix.Meta.Hub;

namespace Tactorix.Meta.Quests.Refresh;

/// <summary>Renews the daily and weekly quests when their period is over.</summary>
public interface IQuestRefreshHandler : IService
{
    /// <summary>Never raised; listen to <see cref="IQuestRefreshTimer.QuestRefreshed"/>.</summary>
    event Action<QuestMetatype>? QuestsUpdated;

    /// <param name="refreshedMetatypes">Reused by the next call.</param>
    bool CheckRefresh(DateTime serverNow, out IReadOnlyList<QuestMetatype> refreshedMetatypes);

    /// <summary>When the current period ends.</summary>
    DateTime GetUpdateTime(QuestMetatype metatype);
}

public sealed class QuestRefreshHandler : IQuestRefreshHandler
{
    private static readonly QuestMetatype[] _periodicalQuestMetatypes = [QuestMetatype.Daily, QuestMetatype.Weekly];

    private readonly IQuestModule _questModule;
    private readonly IConstants _constants;
    private readonly List<QuestMetatype> _refreshedMetatypes = [];

    public QuestRefreshHandler(IQuestModule questModule, IConstants constants)
    {
        _questModule = questModule;
        _constants = constants;
        // The handler works without notifications; only their registration is skipped. The fields
        // are set first because the callbacks read them later.
        if (!Engine.IsPlaying || Locator.GetService<INotificationManager>() is not { } notifications)
            return;
        notifications.AddNotificationFunction(
            NotificationsName.daily_quests_refresh, horizon => RefreshesBefore(horizon, QuestMetatype.Daily));
        notifications.AddNotificationFunction(
            NotificationsName.weekly_quests_refresh, horizon => RefreshesBefore(horizon, QuestMetatype.Weekly));
    }

    /// <summary>
    /// The empty accessors satisfy the interface without keeping hold of any subscriber.
    /// </summary>
    public event Action<QuestMetatype>? QuestsUpdated
    {
        add { }
        remove { }
    }

    /// <summary>
    /// Worked out anew on each call, so it follows the module's last update time as that moves on.
    /// </summary>
    public DateTime GetUpdateTime(QuestMetatype metatype) =>
        QuestUtils.GetQuestsEndTime(metatype, _questModule.GetLastUpdateTime(metatype), _constants);

    public bool CheckRefresh(DateTime serverNow, out IReadOnlyList<QuestMetatype> refreshedMetatypes)
    {
        _refreshedMetatypes.Clear();
        foreach (var metatype in _periodicalQuestMetatypes)
            if (GetUpdateTime(metatype) < serverNow)
                Renew(metatype);
        refreshedMetatypes = _refreshedMetatypes;
        return _refreshedMetatypes.Count > 0;
    }

    private void Renew(QuestMetatype metatype)
    {
        _questModule.ResetQuestPoints(metatype); // first: the renewal's listeners count the chests that are ready
        // The old quests are copied into a list first, so changes to CurrentQuests during the
        // renewal cannot disturb the query.
        _questModule.RenewQuests(metatype, [.. _questModule.CurrentQuests.Where(quest => quest.MetaType == metatype)]);
        _refreshedMetatypes.Add(metatype);
    }

    /// <summary>
    /// Gives one date at most, the end of the current period, and none if that is at or after the
    /// horizon.
    /// </summary>
    private List<DateTime> RefreshesBefore(DateTime horizon, QuestMetatype metatype) =>
        GetUpdateTime(metatype) is var end && end < horizon ? [end] : [];
}
