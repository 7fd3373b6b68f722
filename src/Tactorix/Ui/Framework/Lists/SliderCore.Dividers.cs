using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Ui.Framework.Lists;

// The headings of sections, and the one above the list that names the section which is being passed.
public abstract partial class SliderCore<T, D>
{
    protected const string DIVIDER_POSTFIX = "_divider";

    /// <summary>By the index of the entry before them.</summary>
    private readonly Dictionary<int, SliderDivider> _dividers = [];

    private SliderDivider? _section;
    private bool _isSectionNamed;

    /// <summary>Lists with sections need one.</summary>
    public SceneItem? customDividerPref { get; set; }

    /// <summary>If it is set, each divider is shown by a double below it, outside the list's clip.</summary>
    public Transform? CustomDividerParent { get; set; }

    /// <summary>Stays fixed above the list. Dividers that reach it are hidden, and it shows their text.</summary>
    public SliderDivider? fixedDivider { get; set; }

    public void UpdateDividersPos()
    {
        foreach (var divider in _dividers.Values)
            divider.UpdateDependentDividerPosition();
        UpdateFixedDivider();
    }

    protected virtual bool NeedInsertDivider(D prevItem, D nextItem) => false;

    protected virtual bool NeedInsertFirstDivider(List<D> itemsData) => false;

    /// <summary>The text of <see cref="fixedDivider"/> before any divider has reached it.</summary>
    protected virtual string GetFirstDividerDescr(List<D> itemsData) => "";

    /// <param name="newData">The first entry of its section.</param>
    protected virtual void InitDivider(SliderDivider divider, D newData)
    {
    }

    protected virtual SliderDivider CreateDivider(D newItem, string sceneItemName)
    {
        var divider = customDividerPref != null
            ? CopyDivider(grid.Transform, sceneItemName)
            : BlueprintCreator.CreateDefault<SliderDivider>(grid, sceneItemName, usePool: true)!;
        InitDivider(divider, newItem);
        if (CustomDividerParent == null)
            return divider;
        var shown = CopyDivider(CustomDividerParent, sceneItemName);
        shown.Init(divider.GetText);
        shown.IncreasePanelDepth();
        divider.SetDependentDivider(shown);
        return divider;
    }

    /// <summary>An order for <see cref="ItemSortFunction"/>: each divider before its section.</summary>
    protected int WithDividersBetween(Transform item1, Transform item2)
    {
        return PlaceOf(item1.Name).CompareTo(PlaceOf(item2.Name));

        (int Index, bool IsDivider) PlaceOf(ReadOnlySpan<char> name) =>
            name.EndsWith(DIVIDER_POSTFIX) ? (IndexIn(name[..^DIVIDER_POSTFIX.Length]), true) : (IndexIn(name), false);
    }

    private void WireDividers()
    {
        // Otherwise the rows would jump.
        grid.KeepsPlace = child => child.Get<SliderDivider>() is { } divider && _dividers.ContainsValue(divider);
        grid.OnReposition += UpdateDividersPos;
        if (scrollView != null)
            scrollView.OnMove += UpdateDividersPos;
    }

    private SliderDivider CopyDivider(Transform parent, string name)
    {
        var copy = Blueprint.Clone(customDividerPref!, parent);
        copy.Name = name;
        copy.SetActive(true);
        return copy.Get<SliderDivider>()!;
    }

    private void TryInserDivider(int index)
    {
        var (key, entry) = (index - 1, itemData[index]);
        if (!(index == 0 ? NeedInsertFirstDivider(itemData) : NeedInsertDivider(itemData[key], entry)))
            RemoveDivider(key);
        else if (_dividers.TryGetValue(key, out var divider))
            InitDivider(divider, entry);
        else
            _dividers[key] = CreateDivider(entry, NameOf(key) + DIVIDER_POSTFIX);
    }

    private void RemoveUnusedDividers()
    {
        _isSectionNamed = false;
        foreach (var key in _dividers.Keys.Where(key => key >= itemData.Count - 1).ToList())
            RemoveDivider(key);
    }

    private void ClearDividers() => _dividers.Keys.ToList().ForEach(RemoveDivider);

    private void RemoveDivider(int key)
    {
        if (_dividers.Remove(key, out var divider))
            Discard(divider.Owner);
    }

    private void UpdateFixedDivider()
    {
        if (fixedDivider == null)
            return;
        var line = fixedDivider.Transform.Position.Y - fixedDivider.GetDragOffset;
        var (section, lowest) = (default(SliderDivider), float.MaxValue);
        foreach (var divider in _dividers.Values)
        {
            var y = divider.Transform.Position.Y;
            divider.SetIsActiveState(y < line);
            if (y >= line && y < lowest)
            {
                section = divider;
                lowest = y;
            }
        }
        if (_isSectionNamed && ReferenceEquals(section, _section))
            return; // this runs with every step of a scroll
        _section = section;
        _isSectionNamed = true;
        fixedDivider.SetText(section != null ? section.GetText : GetFirstDividerDescr(itemData));
    }
}
