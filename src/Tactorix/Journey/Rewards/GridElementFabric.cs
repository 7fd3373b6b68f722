/*
 * Makes grid elements from blueprints, fills them with data and keeps a list of them until HideAll
 * gives them back. CreateElement makes and fills in one call, while CreateEmptyElement leaves the
 * filling to a later UpdateData. JourneyRewardFabric binds the same logic to reward elements.
 */
using System.Numerics;
using Tactorix.Journey.Services;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.Rewards;

public interface IGridElementFabric<T, in D>
{
    T CreateElement(Transform spawnTransform, D data, VisualOptions options);

    void UpdateData(T spawned, D data, VisualOptions options);

    /// <summary>Removes all elements that it has made.</summary>
    void HideAll();

    /// <summary>For the elements that are made from now on.</summary>
    void SetSize(Vector2 size);

    /// <summary>In the order of their creation.</summary>
    IReadOnlyList<T> GetAllElements();
}

/// <summary>Makes the elements of a grid, and remembers them.</summary>
public class GridElementFabric<T, D, TAssets>(
    IJourneyBlueprintFabric blueprintFabric, TAssets assetManager, IGridElementEventReceiver<D>? eventReceiver)
    : IGridElementFabric<T, D>
    where T : SpritedGridElement<D, TAssets>
{
    private readonly List<T> _elements = [];
    private Vector2 _elementSize;

    public T CreateElement(Transform spawnTransform, D data, VisualOptions options)
    {
        var element = CreateEmptyElement(spawnTransform);
        element.Init(data, assetManager, eventReceiver, options);
        // Zero stands for no size set, and the element then keeps the one it has.
        if (_elementSize != Vector2.Zero)
            element.SetSize(_elementSize);
        return element;
    }

    public T CreateEmptyElement(Transform spawnTransform)
    {
        var element = blueprintFabric.CreateGridElement<T>(spawnTransform);
        // Listed before it is filled, so HideAll also takes back elements that were left empty.
        _elements.Add(element);
        return element;
    }

    public void UpdateData(T spawned, D data, VisualOptions options)
    {
        // Fills an element that is already listed, so it is not added again; the stored size is
        // not applied here.
        spawned.Init(data, assetManager, eventReceiver, options);
        spawned.Show();
    }

    public void HideAll()
    {
        // Entries that have become null are skipped, since there is nothing left to give back.
        foreach (var element in _elements.Where(element => element != null))
        {
            element.ReturnCards();
            blueprintFabric.Push(element);
        }
        // Otherwise the next HideAll would push the same elements a second time.
        _elements.Clear();
    }

    public void SetSize(Vector2 size) => _elementSize = size;

    /// <summary>
    /// This is the live list and not a copy: a later HideAll empties it for whoever holds it.
    /// </summary>
    public IReadOnlyList<T> GetAllElements() => _elements;
}

public sealed class JourneyRewardFabric<TElement>(
    IJourneyBlueprintFabric blueprintFabric, IJourneyAssetManager assetManager, IGridElementEventReceiver<IRewardInfo>? eventReceiver)
    : GridElementFabric<TElement, IRewardInfo, IJourneyAssetManager>(blueprintFabric, assetManager, eventReceiver)
    where TElement : AbstractRewardElement;
