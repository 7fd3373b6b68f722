/*
 * Implements interface members explicitly by forwarding them to this class's own properties, so a
 * caller that holds only an interface gets the same values as one that uses the accessors
 * directly. Conversion and caching stay in those properties, and nothing is stored here.
 */
using Tactorix.Config.Unlocks;
using Tactorix.Meta.Quests;

namespace Tactorix.Config.GameConstants;

/// <summary>Members that the interfaces declare under other names.</summary>
public sealed partial class Constants
    : IConstants, IExchangeRewardsConstants, IMiniEventConstants, IActivitiesConstants, IBattlePassPremiumConstants
{
    int IRateUsConstants.NewAttemptRefreshTime => rateus_time_new_attempt;

    int IRateUsConstants.AfterFeedbackRefreshTime => rateus_time_after_feedback;

    /// <summary>
    /// The static property of the same name cannot implement an instance member, so this forwards
    /// to it.
    /// </summary>
    List<QuestType> IConstants.QuestTypesPriority => QuestTypesPriority;

    // Both follow the feature, not the constant "events_window_show_lock".
    bool IMiniEventConstants.EventsWindowUnlocked => ActivitiesFeature;

    bool IActivitiesConstants.ActivitiesUnlocked => ActivitiesFeature;

    /// <summary>
    /// Asked again at each call and not cached here, so the answer can change while the constants
    /// object stays the same.
    /// </summary>
    private static bool ActivitiesFeature => FeaturesUnlockUtils.FeatureIsUnlocked(FeatureUnlockData.FeatureType.activities);

    int IMiniEventConstants.NewsRefreshRate => NewsRefreshRate;

    int IMiniEventConstants.MaxNewsCount => MaxNewsCount;

    int IActivitiesConstants.ActivitiesUpdateTime => activities_update_time;

    int IBattlePassPremiumConstants.BattlePassMaxWindowPushPerSession => BattlePassMaxWindowPushPerSession;

    bool IBattlePassPremiumConstants.BattlePassPushWindowUnlock => BattlePassPushWindowUnlock;
}
