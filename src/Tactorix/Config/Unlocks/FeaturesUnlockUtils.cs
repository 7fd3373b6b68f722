using Tactorix.Player;
using Tactorix.Ui.Effects.Texts;
using static Tactorix.Config.Unlocks.FeatureUnlockData;

namespace Tactorix.Config.Unlocks;

/// <summary>Tells which of the hub's features are open.</summary>
public static class FeaturesUnlockUtils
{
    /// <summary>
    /// Whether a feature is open. The first time that its conditions are met, this records the opening on the server and gives its
    /// reward. An opened feature stays open; one that the table doesn't list is open.
    /// </summary>
    public static bool FeatureIsUnlocked(FeatureType type)
    {
        if (FeatureDataHelper.GetCastle(type) is not { } feature)
        {
            if (type != FeatureType.no)
                MyUtil.ThrowExceptionOnDevOrLogError($"Exception! Have no FeatureType {type} in configs");
            return true;
        }
        if (feature.HasComingSoonLock)
            return false;
        var player = Locator.GetService<IPlayerProgress>();
        var recorded = player?.FeatureIsUnlocked(type.ToString()) == true;
        var met = feature.Unlocked();
        if (met && !recorded && !FeatureIsUnlockedWithBuildingsWindow(type))
            player?.UnlockFeature(type);
        return recorded || met;
    }

    /// <summary>The window of new buildings records the opening of these itself.</summary>
    public static bool FeatureIsUnlockedWithBuildingsWindow(FeatureType featureType) =>
        featureType is FeatureType.journey or FeatureType.forge;

    /// <summary>Shows a rising text over a closed building that says why it is closed.</summary>
    public static void MakeBuildingLockedFlyText(SceneNode parent, FeatureType type, int customDepthModifier, string iconName) =>
        Locator.GetService<IFlyTexts>()
            ?.MakeFlyingText(parent, FeatureDataHelper.GetCastle(type)!.FirstLockDescr(), customDepthModifier, iconName);
}
