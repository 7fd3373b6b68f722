namespace Tactorix.Meta.Results;

internal static class RowOfCopies
{
    /// <summary>Shows so many of a row's cells and hides the rest. Missing ones are copied from the first, and kept.</summary>
    public static void ShowFirst<T>(this List<T> cells, int count, Transform? parent = null)
        where T : SceneNode
    {
        while (cells.Count < count)
            cells.Add(Blueprint.Clone(cells[0], parent.Live() ?? cells[0].Transform.Parent));
        for (var i = 0; i < cells.Count; i++)
            cells[i].Owner.SetActive(i < count);
    }
}
