namespace Tactorix.Ui.Framework.Lists;

/// <summary>Fills lists of cells that show as many things as there are.</summary>
internal static class CellRows
{
    /// <summary>Copies the first cell until there are enough. The copies are kept.</summary>
    /// <param name="parent">By default that of the first cell.</param>
    public static List<T> GrowTo<T>(this List<T> cells, int count, Transform? parent = null)
        where T : SceneNode
    {
        while (cells.Count < count)
            cells.Add(Blueprint.Clone(cells[0], parent.Live() ?? cells[0].Transform.Parent));
        return cells;
    }

    /// <summary>Shows a cell for each item and hides the rest. Items for which there is no cell are left out.</summary>
    public static void Fill<TCell, TItem>(this List<TCell> cells, IReadOnlyList<TItem> items, Action<TCell, TItem> init)
        where TCell : SceneNode
    {
        cells.ShowFirst(items.Count);
        for (var i = 0; i < cells.Count && i < items.Count; i++)
            init(cells[i], items[i]);
    }

    public static void ShowFirst<T>(this List<T> cells, int count)
        where T : SceneNode
    {
        for (var i = 0; i < cells.Count; i++)
            cells[i].Owner.SetActive(i < count);
    }

    public static void ShowFirst(this List<SceneItem> items, int count)
    {
        for (var i = 0; i < items.Count; i++)
            items[i].SetActive(i < count);
    }
}
