/*
 * Fills one row or several with elements, replacing those that the fabric made before. Both
 * controllers go through Filling.Fill and differ in how they pick the parent for each item. The
 * one for several rows relies on counters in GridInfoCollection, which run on from one filling to
 * the next until Reset is called. The promotion variant fills the grid first and then starts the
 * bars.
 */
using System.Numerics;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Journey.Rewards;

/// <summary>Fills a grid with an element for each item, in place of those before.</summary>
public interface ICollectionInfoController<in D>
{
    void Init(IReadOnlyList<D> initializeData, VisualOptions options);

    /// <summary>For items that are a part, from <paramref name="startIndex"/> on, of a whole that is spread over two rows.</summary>
    void InitWithCarry(int totalCount, int startIndex, IReadOnlyList<D> initializeData, VisualOptions options);

    void Hide();

    void Show();

    /// <summary>The next filling begins in the first row.</summary>
    void Reset();

    void SetItemsSize(Vector2 size);
}

/// <inheritdoc cref="ICollectionInfoController{D}"/>
public sealed class GridElementsController<T, D>(GridInfo info, IGridElementFabric<T, D> fabric) : ICollectionInfoController<D>
{
    public void Init(IReadOnlyList<D> initializeData, VisualOptions options) =>
        fabric.Fill(initializeData, _ => info.ObjectSpawnTransform, options);

    /// <summary>
    /// A single row has nothing to spread, so the total and the start do not matter.
    /// </summary>
    public void InitWithCarry(int totalCount, int startIndex, IReadOnlyList<D> initializeData, VisualOptions options) =>
        Init(initializeData, options);

    public void Hide() => info.Hide();

    public void Show() => info.Show();

    public void Reset()
    {
    }

    public void SetItemsSize(Vector2 size) => fabric.SetSize(size);
}

/// <inheritdoc cref="ICollectionInfoController{D}"/>
public class GridCollectionElementsController<T, D>(GridInfoCollection gridCollection, IGridElementFabric<T, D> fabric)
    : ICollectionInfoController<D>
{
    /// <summary>
    /// Each item is counted as its row is chosen. With limits of 3 and 3, items 0 to 2 go to the
    /// first row and 3 to 5 to the second; another filling without Reset goes on from there.
    /// </summary>
    public virtual void Init(IReadOnlyList<D> initializeData, VisualOptions options) =>
        fabric.Fill(initializeData, _ => gridCollection.GetObjectSpawnTransform(shouldIncrease: true), options);

    /// <summary>
    /// The row depends on the place in the whole. With a total of 7 and a start of 3, item 0 has
    /// index 3 and lands in the first row, item 1 has index 4 and lands in the second.
    /// </summary>
    public void InitWithCarry(int totalCount, int startIndex, IReadOnlyList<D> initializeData, VisualOptions options) =>
        fabric.Fill(initializeData, i => gridCollection.GetObjectSpawnTransformWithCarry(totalCount, startIndex + i), options);

    public void Hide() => gridCollection.HideAll();

    public void Show() => gridCollection.ShowAll();

    public void Reset() => gridCollection.ResetAll();

    public void SetItemsSize(Vector2 size) => fabric.SetSize(size);

    public IReadOnlyList<T> GetAllElements() => fabric.GetAllElements();
}

/// <summary>A grid of monster rewards whose promotion bars run up.</summary>
public sealed class PromoteGridCollectionController(
    GridInfoCollection gridCollection, IGridElementFabric<MonsterRewardElement, IRewardInfo> fabric)
    : GridCollectionElementsController<MonsterRewardElement, IRewardInfo>(gridCollection, fabric)
{
    public override void Init(IReadOnlyList<IRewardInfo> initializeData, VisualOptions options)
    {
        base.Init(initializeData, options);
        // Pairing by position works because the filling has just emptied the list and made one
        // element for each item, in order.
        foreach (var (element, reward) in GetAllElements().Zip(initializeData))
            element.AnimatePromoteData(reward);
    }
}

file static class Filling
{
    public static void Fill<T, D>(
        this IGridElementFabric<T, D> fabric, IReadOnlyList<D> items, Func<int, Transform> parentOf, VisualOptions options)
    {
        // Runs for an empty list too, so filling with no items clears the grid.
        fabric.HideAll();
        // Parents are asked for in item order, which the counting rows depend on.
        for (var i = 0; i < items.Count; i++)
            fabric.CreateElement(parentOf(i), items[i], options);
    }
}
