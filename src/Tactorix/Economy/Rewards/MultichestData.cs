using System.Globalization;
using System.Runtime.CompilerServices;
using Tactorix.Config.GameConstants;
using Tactorix.Player.Identity;
using Tactorix.Serialization.Tables;

namespace Tactorix.Economy.Rewards;

/// <summary>
/// A chest that opens as a row of cards. Its guaranteed rewards lie at places of their own, or among the others: the likelier, the more
/// ordinary cards the player has had since the last one.
/// </summary>
public sealed class MultichestData(RewardConfigData table, int i) : RewardContainer(table, i)
{
    private readonly Dictionary<int, int> _guaranteedRewardOrders = MyUtil.StringToStringList(table.guaranteed_order[i])
        .Select(pair => pair.Split(':'))
        .ToDictionary(pair => int.Parse(pair[0], CultureInfo.InvariantCulture), pair => int.Parse(pair[1], CultureInfo.InvariantCulture));

    public override ContainerType ContainerType => ContainerType.Multichest;

    /// <summary>Guaranteed reward to card, both counted from 1.</summary>
    public IReadOnlyDictionary<int, int> GetRewardOrders() => _guaranteedRewardOrders;

    protected override List<IReward> Arrange(List<IReward> guaranteed, List<IReward> drawn)
    {
        var cards = new IReward?[guaranteed.Count + drawn.Count];
        foreach (var (reward, place) in _guaranteedRewardOrders.Where(order => order.Key <= cards.Length))
        {
            if (cards[place - 1] != null)
                throw new ArgumentException($"Two guaranteed rewards of {Id} lie on card {place}");
            cards[place - 1] = MultichestGuaranteedMarking.MarkAsGuaranteed(guaranteed[reward - 1]);
        }
        guaranteed.RemoveAll(cards.Contains);
        var ordinaryInARow = AttributeModule.instance.ChestRandomCount;
        for (var card = 0; card < cards.Length; card++)
        {
            if (cards[card] != null)
                continue;
            var isGuaranteed = drawn.Count == 0 || (guaranteed.Count > 0 && IsGuaranteed(ordinaryInARow));
            ordinaryInARow = isGuaranteed ? 0 : ordinaryInARow + 1;
            cards[card] = isGuaranteed ? MultichestGuaranteedMarking.MarkAsGuaranteed(TakeAny(guaranteed)) : TakeAny(drawn);
        }
        AttributeModule.instance.ChestRandomCount = ordinaryInARow;
        return [.. cards.OfType<IReward>()];
    }

    private static bool IsGuaranteed(int ordinaryInARow)
    {
        var weight = MultichestConstantsDataHelper.multichestGuaranteedChance
            + MultichestConstantsDataHelper.multichestGuaranteedIncrease * ordinaryInARow;
        return EngineRandom.Float(0, weight + MultichestConstantsDataHelper.multichestRandomChance) <= weight;
    }

    private static IReward TakeAny(List<IReward> rewards)
    {
        var taken = rewards[EngineRandom.Int(0, rewards.Count)];
        rewards.Remove(taken);
        return taken;
    }
}

/// <summary>Remembers which cards were certain to be in their chest, for the window to show.</summary>
public static class MultichestGuaranteedMarking
{
    private static readonly ConditionalWeakTable<IReward, object> Marked = [];

    public static bool IsGuaranteed(IReward reward) => Marked.TryGetValue(reward, out _);

    public static void ClearReward(IReward reward) => Marked.Remove(reward);

    internal static IReward MarkAsGuaranteed(IReward reward)
    {
        Marked.AddOrUpdate(reward, reward);
        return reward;
    }
}
