using Tactorix.Config.Unlocks;
using Tactorix.Journey;
using Tactorix.Net;
using Tactorix.Player.SaveBits;

namespace Tactorix.Player;

/// <summary>The name under which <see cref="PveActivityServerDataController"/> is found in the <see cref="Locator"/>.</summary>
public interface IPveActivityModule;

/// <summary>Which of the hub's features the player has opened.</summary>
public sealed class PveActivityServerDataController : PlayerModule<PveActivityServerDataController>, IPveActivityModule
{
    private readonly PveActivityBit _bit = new();

    public bool FeatureIsUnlocked(string featureId) => _bit.UnlockedFeatures.Contains(featureId);

    /// <summary>Opens a feature for good, with its reward.</summary>
    public void UnlockFeature(FeatureUnlockData.FeatureType featureId)
    {
        var feature = featureId.ToString();
        if (FeatureIsUnlocked(feature))
        {
            MyUtil.ThrowExceptionOnDevOrLogError($"Feature with id {feature} already unlocked");
            return;
        }
        if (featureId == FeatureUnlockData.FeatureType.journey)
            Locator.GetService<IJourneyModule>()?.UnlockJourney();
        _bit.UnlockedFeatures.Add(feature);
        var action = Profile.InitAction(UpdateActionType.UnlockFeature);
        Profile.AddData(action, "feature", feature);
        foreach (var reward in FeatureDataHelper.GetRewardsForUnlock(featureId))
            reward.ApplyReward(action);
        Profile.FinishAction(action);
    }

    protected override void Init() => _bit.Load();
}
