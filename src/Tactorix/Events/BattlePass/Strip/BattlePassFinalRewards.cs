/*
 * Builds the scene object that stands for a final reward and fills it. Create loads the settings
 * asset, clones the template for the reward's type under the given parent and returns it behind
 * IBattlePassFinalReward. BattlePassFinalRewardWdgt then calls InitReward, again for each later
 * reward of the same type, and DisposeReward before it changes to another type.
 */
using Tactorix.Battle.Data.Warlords;
using Tactorix.Economy.Rewards;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Customization.Screens.Fields;
using Tactorix.Meta.Customization.Screens.Warlords;

namespace Tactorix.Events.BattlePass.Strip;

/// <summary>Shows what a final reward gives.</summary>
public interface IBattlePassFinalReward
{
    void InitReward(IReward reward);

    /// <summary>
    /// Destroys the scene object, so the caller has to drop its reference afterwards.
    /// </summary>
    void DisposeReward();
}

/// <summary>The templates of both kinds.</summary>
public sealed class BattlePassFinalRewards : SettingsAsset
{
    private FinalRewardWarlord Warlord = null!;
    private FinalRewardArena Arena = null!;

    /// <returns>Null for rewards of any other type.</returns>
    public static IBattlePassFinalReward? Create(RewardType type, Transform parent)
    {
        var templates = Resources.Load<BattlePassFinalRewards>("Presets/FinalRewards")!;
        return type switch
        {
            RewardType.avatar => Blueprint.Clone(templates.Warlord, parent),
            RewardType.arena => Blueprint.Clone(templates.Arena, parent),
            _ => null,
        };
    }
}

/// <summary>A host on a podium.</summary>
public sealed class FinalRewardWarlord : SceneNode, IBattlePassFinalReward
{
    private WarlordFigure _figure = null!; // from the blueprint

    /// <summary>
    /// The second argument is built from the ID: a reward with ID 7 gives "7_final_reward".
    /// </summary>
    public void InitReward(IReward reward) =>
        _figure.Init(WarlordsDataHelper.GetWarlordById(reward.GetID()), reward.GetID() + "_final_reward");

    public void DisposeReward() => Destroy(Owner);
}

/// <summary>An arena's card.</summary>
public sealed class FinalRewardArena : SceneNode, IBattlePassFinalReward
{
    private FieldPreviewElement _card = null!; // from the blueprint

    /// <summary>
    /// The cast throws for a reward that isn't a CustomizationReward.
    /// </summary>
    public void InitReward(IReward reward) => _card.Init((CustomizationReward)reward, Locator.GetService<ICustomizationModule>());

    public void DisposeReward() => Destroy(Owner);
}
