namespace Tactorix.Journey;

/// <summary>Puts resources after all other rewards, the most important first. A resource that the map lacks weighs 0.</summary>
public sealed class JourneyComparer(IReadOnlyDictionary<AbstractResource, int> importanceMap)
    : ImportanceComparer(AbstractRewardType.Resource, info => importanceMap.GetValueOrDefault(info.AbstractResource));

/// <summary>Puts monsters after all other rewards, the most important rarity first.</summary>
/// <remarks>Not used yet. For lists of rewards with monsters among them.</remarks>
public sealed class JourneyRarityComparer(IReadOnlyDictionary<AbstractRarity, int> importanceMap)
    : ImportanceComparer(AbstractRewardType.Monster, info => importanceMap.GetValueOrDefault(info.AbstractRarity));

public abstract class ImportanceComparer(AbstractRewardType lastKind, Func<AbstractRewardInfo, int> importance) : IComparer<IRewardInfo>
{
    public int Compare(IRewardInfo? x, IRewardInfo? y)
    {
        if (x == null || y == null)
            return 0;
        if (x.RewardAbstractType != lastKind || y.RewardAbstractType != lastKind)
            return (x.RewardAbstractType == lastKind).CompareTo(y.RewardAbstractType == lastKind);
        return x is AbstractRewardInfo first && y is AbstractRewardInfo second ? importance(second).CompareTo(importance(first)) : 0;
    }
}
