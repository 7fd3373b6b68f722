using Tactorix.Meta.Equipment;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Meta.Heroes;

/// <summary>The cells of an equipment page. They are made when they are first needed, and kept.</summary>
public sealed class EquipGrid(MonsterInfoEquipPageView view)
{
    private readonly List<EquipItem> _items = [];
    private readonly List<SceneItem> _emptyElements = [];

    /// <summary>A live list, with the cells that are hidden at the moment.</summary>
    public IReadOnlyList<EquipItem> Items => _items;

    /// <summary>Shows a cell for each stack, followed by empty ones up to the page's least number of rows.</summary>
    public void Show(IReadOnlyList<IEquipData> stacks, Action<EquipItem, IEquipData> fill)
    {
        var hasNewCells = _items.Count < stacks.Count;
        while (_items.Count < stacks.Count)
            _items.Add(view.GetNewEquipItem());
        for (var i = 0; i < _items.Count; i++)
        {
            if (i < stacks.Count)
                fill(_items[i], stacks[i]);
            _items[i].Owner.SetActive(i < stacks.Count);
        }
        view.SetScrollable(stacks.Count >= view.MinItemCountToBeScrollable);
        ShowEmptyCells(view.MinRows * view.ItemsInARow - stacks.Count, moveToEnd: hasNewCells);
    }

    private void ShowEmptyCells(int count, bool moveToEnd)
    {
        if (moveToEnd)
            foreach (var cell in _emptyElements)
                cell.Transform.SiblingIndex = cell.Transform.Parent!.ChildCount - 1;
        while (_emptyElements.Count < count)
            _emptyElements.Add(view.GetNewEmptyCell());
        _emptyElements.ShowFirst(count);
    }
}
