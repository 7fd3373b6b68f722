using Tactorix.Config.Unlocks;
using Tactorix.Events;
using Tactorix.Events.BattlePass;
using Tactorix.Journey;
using Tactorix.Meta.Quests;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Meta.Hub;

/// <summary>
/// Tells which of the hub's features exist in this game. The buttons of the others are hidden, and their buildings closed.
/// </summary>
public static class HubFeatures
{
    public static bool IsPresent(FeatureType type) => type switch
    {
        FeatureType.journey => Locator.HasService<IJourneyModule>(),
        FeatureType.quests => Locator.HasService<IQuestModule>(),
        FeatureType.activities => Locator.HasService<IMiniEventModule>(),
        FeatureType.battle_pass => Locator.HasService<IBattlePassController>(),
        _ => true,
    };

    /// <summary>Present, and unlocked for the player.</summary>
    public static bool IsOpen(FeatureType type) => IsPresent(type) && FeaturesUnlockUtils.FeatureIsUnlocked(type);
}
