using System.Numerics;

namespace Enginekit;

/// <summary>Marks the component of a cell that the list's source is given.</summary>
public interface IRecyclingCell;

/// <summary>What a <see cref="RecyclingList"/> shows.</summary>
public interface IRecyclingSource
{
    int GetItemCount();

    /// <param name="isInit">Whether it is the cell's first item since the list was rebuilt: owners collect their cells by it.</param>
    void SetCell(SceneNode cell, int index, bool isInit);

    /// <summary>Of the cells, against the one in the list's blueprint.</summary>
    Vector2 GetScale() => Vector2.One;
}
