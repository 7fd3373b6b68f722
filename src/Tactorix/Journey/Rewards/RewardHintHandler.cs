/*
 * Puts the title and description of a reward into its tooltip. SetProvider gives the hint source a
 * function instead of finished text, so Describe reads the wallet and the localization when the
 * source calls it, not when the cell is set up. Describe picks the texts by the kind of reward and
 * sends resources to its overload, which fills in the amounts.
 */
using System.Globalization;
using Tactorix.Config.Currencies;
using Tactorix.Config.Texts;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Journey.Rewards;

/// <summary>The tooltip of the elements that the campaign draws itself.</summary>
public sealed class RewardHintHandler : SceneNode
{
    private HintSource _source = null!; // from the blueprint

    public void SetProvider(AbstractRewardInfo? info) =>
        _source.SetModelProvider<HintResourceView, HintTitleTextModel>(() => Describe(info));

    public void EnableHint(bool isEnable) => _source.Enabled = isEnable;

    /// <summary>
    /// Null info has no type and lands in the last arm, as other kinds do, with two empty texts.
    /// </summary>
    internal static HintTitleTextModel Describe(AbstractRewardInfo? info) => info?.RewardAbstractType switch
    {
        AbstractRewardType.Rank => new(Text("#journey_resource_hint_title_exp"), Text("#journey_resource_hint_descr_exp")),
        AbstractRewardType.Resource => Describe(info.Reward.ResourceType),
        AbstractRewardType.Monster => new(
            Text($"#journey_monster_reward_hint_title_{info.AbstractRarity}"),
            Text($"#journey_monster_reward_hint_description_{info.AbstractRarity}")),
        _ => new("", ""),
    };

    private static HintTitleTextModel Describe(ResourceType resource)
    {
        var wallet = UserResourceModule.instance;
        var text = Text($"#journey_resource_hint_descr_{resource}").Replace(
            "%val%", wallet.GetResourceCount(resource).ToString(CultureInfo.InvariantCulture));
        // The limit is looked up only for texts that mention it.
        if (text.Contains("%max%"))
        {
            var most = wallet.GetMaxResourceCount(resource);
            text = text.Replace("%max%", resource == ResourceType.gold
                ? UserResourcesUtil.GetResourceStringNoIcon(resource, most, full: true)
                : UserResourcesUtil.GetResourceString(resource, most, full: false));
        }
        return new(Text($"#journey_resource_hint_title_{resource}"), text);
    }

    /// <summary>
    /// Enum names go into the keys as they are spelled in code, so the whole key is lowered here
    /// and their capitals do not matter.
    /// </summary>
    private static string Text(string key) => Localization.Localize(key.ToLowerInvariant());
}
