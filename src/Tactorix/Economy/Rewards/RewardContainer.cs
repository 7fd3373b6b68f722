/*
 * Reads one row of the rewards table and hands out its contents on request. The constructor parses
 * the guaranteed rewards and the ones with a chance, and picks a selector by the row's type.
 * GetRewards then clones the guaranteed ones, lets the selector draw from the others, has Arrange
 * order both, and randomizes the result in that order.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Rewards;

/// <summary>A bundle of rewards without a chest around it, and the base of those with one.</summary>
public class RewardContainer : IRewardContainer
{
    private readonly List<IReward> _guaranteed;
    private readonly IRewardSelector _selector;

    public RewardContainer(RewardConfigData table, int i)
    {
        Id = table.reward_id[i];
        var rewards = RewardUtils.ParseRewards(table.rew_type[i], table.rew_id[i], table.rew_qty[i]);
        var chances = MyUtil.StringToStringList(table.rew_chance[i]).ConvertAll(Chance);
        // Rewards and chances are paired by position below, so a row with unequal counts is
        // refused as a whole.
        if (rewards.Count != chances.Count)
            throw new ArgumentException($"Rewards count {rewards.Count} != {chances.Count} chance count!");
        RewardItems = [.. rewards.Select((reward, k) => new RewardItem(chances[k], reward))];
        _guaranteed = RewardUtils.ParseRewards(table.guaranteed_type[i], table.guaranteed_id[i], table.guaranteed_qty[i]);
        _selector = SelectorFabric.CreateSelector(table.reward_type[i], _guaranteed.Count);
        VisualInfo = new(table.chest_image[i], table.chest_animation[i]);
        Rarity = MonsterDataUtils.GetRarityByFullName(table.rarity[i]);
    }

    public string Id { get; }
    public Rarity Rarity { get; }
    public ChestVisualInfo VisualInfo { get; }
    public virtual ContainerType ContainerType => ContainerType.RewardContainer;
    public IReadOnlyList<RewardItem> RewardItems { get; }

    public IReadOnlyList<IReward> GetGuaranteedRewards() => _guaranteed;

    public List<IReward> GetRewards(string? occasion = null)
    {
        // The guaranteed rewards are cloned because Randomize changes them, and the container's
        // own list must serve the next opening too.
        var rewards = Arrange(_guaranteed.ConvertAll(reward => reward.Clone()), _selector.SelectRewards(RewardItems, occasion));
        // The occasion has to be set before Randomize, whose draws depend on it. The place is part
        // of it, so two equal rewards in one chest draw separately; with the occasion "x" the
        // second gets "x 1". Changing the order in Arrange therefore changes what is promised.
        foreach (var (place, reward) in rewards.Index())
            (occasion == null ? reward : reward.PromisedFor($"{occasion} {place}")).Randomize();
        return rewards;
    }

    public string GetName() => "placeholder name";

    /// <summary>Puts the guaranteed and the drawn rewards into the order in which they come.</summary>
    protected virtual List<IReward> Arrange(List<IReward> guaranteed, List<IReward> drawn) => [.. guaranteed, .. drawn];

    /// <summary>
    /// "25%" gives 25 / 100 = 0.25, and "0.25" without a sign gives the same. Text after the sign
    /// is ignored.
    /// </summary>
    private static float Chance(string text) =>
        text.IndexOf('%') is >= 0 and var end ? MyUtil.SafeParseFloat(text[..end], 0) / 100 : MyUtil.SafeParseFloat(text, 0);
}

/// <summary>A regular chest.</summary>
public sealed class ChestData(RewardConfigData table, int i) : RewardContainer(table, i)
{
    public override ContainerType ContainerType => ContainerType.RegularChest;
}

/// <summary>
/// Type names are matched exactly, in lower case; an empty cell means a plain bundle.
/// </summary>
public static class RewardContainerFabric
{
    /// <summary>Makes the container of one row of the table "Rewards". Throws for an unknown type and for bad cells.</summary>
    public static IRewardContainer CreateRewardContainer(RewardConfigData table, string? type, int index) => type switch
    {
        null or "" => new RewardContainer(table, index),
        "chest" => new ChestData(table, index),
        "multichest" => new MultichestData(table, index),
        _ => throw new NotSupportedException($"Container type {type} not supported!"),
    };
}
