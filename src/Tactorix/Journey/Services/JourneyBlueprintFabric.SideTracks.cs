/*
 * Creates the elements of the campaign's side tracks, which are trophies, the gem fund and the
 * idle chest, and takes trophies and gem fund steps back. The Create methods tie an element type
 * to a blueprint path, and each Push overload here hands over a whole collection one element at a
 * time. The three small interfaces let each track see only its own methods.
 */
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey.Services;

public interface IAnimatedIdleChestBlueprintFabric
{
    IdleChestAnimatedElement CreateAnimatedElement(AnimatedIdleChestFillState chestFillState, Transform chestSpawnTransform);
}

public interface ITrophyElementFabric
{
    TrophyVerticalGroupElement CreateVerticalGroupElement(Transform parent, string? name = null);

    ResourceTrophy CreateResourceTrophyElement(Transform elementSpawnTransform, string? name = null);

    void Push(IReadOnlyDictionary<int, ResourceTrophy> elementsList);

    void Push(IReadOnlyDictionary<int, TrophyVerticalGroupElement> verticalGroupElements);
}

public interface IGemFundElementFabric
{
    GemFundElement CreateGemFundElement(Transform parent, string? name = null);

    void Push(IEnumerable<GemFundElement> gemFundElements);
}

public partial interface IJourneyBlueprintFabric : IAnimatedIdleChestBlueprintFabric, ITrophyElementFabric, IGemFundElementFabric
{
    IdleChestRewardUpgradeNotifier CreateIdleChestRewardUpgradeNotifier(Transform parent);
}

public sealed partial class JourneyBlueprintFabric
{
    /// <summary>
    /// The fill state's name is the last part of the path, so each state shown needs a blueprint of
    /// the same name.
    /// </summary>
    public IdleChestAnimatedElement CreateAnimatedElement(AnimatedIdleChestFillState chestFillState, Transform chestSpawnTransform) =>
        Create<IdleChestAnimatedElement>($"IdleChests/{chestFillState}", chestSpawnTransform);

    public IdleChestRewardUpgradeNotifier CreateIdleChestRewardUpgradeNotifier(Transform parent) =>
        Create<IdleChestRewardUpgradeNotifier>("IdleChests/RateTexts", parent);

    public TrophyVerticalGroupElement CreateVerticalGroupElement(Transform parent, string? name = null) =>
        Create<TrophyVerticalGroupElement>("Trophies/VerticalGroup", parent, name);

    public ResourceTrophy CreateResourceTrophyElement(Transform elementSpawnTransform, string? name = null) =>
        Create<ResourceTrophy>("Trophies/ResourceElement", elementSpawnTransform, name);

    public GemFundElement CreateGemFundElement(Transform parent, string? name = null) =>
        Create<GemFundElement>("GemFund/Step", parent, name);

    /// <summary>
    /// The keys play no part. The dictionary is read-only here and keeps its entries, so the caller
    /// must stop using them after the push.
    /// </summary>
    public void Push(IReadOnlyDictionary<int, ResourceTrophy> elementsList)
    {
        foreach (var card in elementsList.Values)
        {
            // Has to come before the push, while the card is still the caller's.
            card.ReturnCards();
            Push(card);
        }
    }

    public void Push(IReadOnlyDictionary<int, TrophyVerticalGroupElement> verticalGroupElements)
    {
        foreach (var column in verticalGroupElements.Values)
            Push(column);
    }

    /// <summary>
    /// The sequence is still being read while its elements are pushed, so it must not be one that
    /// pushing changes.
    /// </summary>
    public void Push(IEnumerable<GemFundElement> gemFundElements)
    {
        foreach (var element in gemFundElements)
            Push(element);
    }
}
