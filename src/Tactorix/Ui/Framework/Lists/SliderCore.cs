using System.Globalization;
using System.Numerics;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Ui.Framework.Lists;

/// <summary>
/// A list with a view for each of its entries, laid out by a grid or a table, if need be in sections. Each list is a class of its own that
/// says how to sort and divide. Where there are many entries of one size,
/// <see cref="Carousel{TObj, TAdapter, TData, TClipper}"/> is cheaper.
/// </summary>
public abstract partial class SliderCore<T, D> : SceneNodeExt
    where T : SliderElementCore<D>
    where D : notnull
{
    private readonly List<T> sliderItems = [];
    private bool inited, _isWired;

    /// <summary>Arranges the views.</summary>
    public WidgetLayout grid { get; set; } = null!;

    public WidgetScrollView? scrollView { get; set; }

    /// <summary>The template for views; without one they come from the pool of their class.</summary>
    public SceneItem? customPref { get; set; }

    /// <summary>Takes views from the pool although there is a <see cref="customPref"/>, save when binding by identity.</summary>
    public bool usePool { get; set; }

    /// <summary>Sorts the caller's list by <see cref="SortFunction"/>.</summary>
    public bool useSorting { get; set; }

    /// <summary>From the second binding on, views stay with their data and move with it. Otherwise they stay in their places.</summary>
    public bool useUpdate { get; set; }

    public bool useScale { get; set; }
    public Vector3 customScale { get; set; } = Vector3.One;

    /// <summary>A view that the blueprint contains; it becomes the first one.</summary>
    public SceneItem? sampleElement { get; set; }

    /// <summary>Passed to every view when it is bound.</summary>
    public Action? OnUpdate { get; set; }

    /// <summary>The views, in the order of their data.</summary>
    public IReadOnlyList<T> Items => sliderItems;

    protected List<D> itemData { get; private set; } = [];

    /// <summary>Views are named with this prefix and their index; the layout sorts them by name.</summary>
    protected virtual string ELEMENT_NAME_PREFIX => "slider_element_";

    /// <param name="data">Kept, not copied.</param>
    public virtual void Init(List<D> data)
    {
        itemData = data;
        Wire();
        if (inited && useUpdate)
            InitUpdate();
        else
            FirstInit();
        this.NextFrame(() =>
        {
            UpdateFixedDivider();
            Initializer.WaitForCondition(HasSettled, () => scrollView.Live()?.FitToContent());
        });
    }

    public void RemoveAllItems()
    {
        Init([]);
        ClearDividers();
    }

    /// <summary>Arranges the views at once, and again at the end of the frame.</summary>
    public void Reposition()
    {
        grid.Reposition();
        grid.RepositionNext = true;
    }

    /// <summary>While it is locked, the views of a grid jump to their new places instead of gliding.</summary>
    public void LockAnim(bool locked)
    {
        if (grid is WidgetGrid cells)
            cells.Smooth = !locked;
    }

    /// <summary>Scrolls to the beginning of the current content.</summary>
    public virtual void ResetDrag()
    {
        if (scrollView == null)
            return;
        scrollView.ResetPosition();
        this.NextFrame(scrollView.RecalculateBounds);
    }

    /// <summary>From the next frame on, brings a view as near to the middle as the list's ends allow.</summary>
    /// <param name="onFinished">Runs in any case, also when the player takes hold of the list on the way.</param>
    public void CenterOnElement(T element, bool animated, Action? onFinished = null) => Initializer.WaitForOneFrame(() =>
    {
        if (scrollView != null && element != null)
            scrollView.CenterWithinBounds(element.Transform, animated, onFinished);
        else
            onFinished?.Invoke();
    });

    public void GoToStart() => scrollView.Live()?.GoToStart();

    protected virtual int SortFunction(D d1, D d2) => 0;

    /// <summary>
    /// The order of the layout: by index, and dividers last. Lists that have dividers use <see cref="WithDividersBetween"/>.
    /// </summary>
    protected virtual int ItemSortFunction(Transform item1, Transform item2) => IndexIn(item1.Name).CompareTo(IndexIn(item2.Name));

    protected virtual void OnItemInited(T item)
    {
    }

    /// <summary>For lists that need a separate step of preparation; the base never calls it.</summary>
    protected virtual void PrepareForInit()
    {
    }

    protected virtual void AfterInit()
    {
        foreach (var item in sliderItems)
            item.OnUpdate = OnUpdate;
    }

    protected override void OnStarted()
    {
        Wire();
        if (customPref != null)
            customPref.SetActive(false);
        this.NextFrame(Reposition);
    }

    /// <summary>Binds by index.</summary>
    protected virtual void FirstInit()
    {
        var pooled = customPref == null || usePool;
        SortData();
        AdoptSample();
        while (sliderItems.Count < itemData.Count)
            AddView(pooled).UpdatePanels();
        for (var i = 0; i < itemData.Count; i++)
        {
            Bind(sliderItems[i], itemData[i]);
            Place(i);
        }
        LayOut(pooled);
        inited = true;
        AfterInit();
    }

    /// <summary>
    /// Binds by identity: a view keeps its data, or gets equal data; only the remaining views are bound to something else.
    /// </summary>
    protected virtual void InitUpdate()
    {
        var pooled = customPref == null;
        SortData();
        var views = new T?[itemData.Count];
        var spare = new HashSet<T>(sliderItems);
        if (!typeof(D).IsValueType)
            Match(views, spare, (IEqualityComparer<D>)(object)ReferenceEqualityComparer.Instance);
        Match(views, spare, EqualityComparer<D>.Default);
        var free = new Queue<T>(sliderItems.Where(spare.Contains));
        for (var i = 0; i < views.Length; i++)
        {
            if (views[i].Live() is { } kept && (typeof(D).IsValueType || ReferenceEquals(kept.GetData(), itemData[i])))
            {
                kept.UpdateVisual(initial: false);
                kept.UpdatePanels();
                continue;
            }
            if (views[i] == null)
                views[i] = free.Count > 0 ? free.Dequeue() : AddView(pooled);
            Bind(views[i]!, itemData[i]);
        }
        sliderItems.Clear();
        sliderItems.AddRange(views.OfType<T>().Concat(free));
        for (var i = 0; i < views.Length; i++)
            Place(i);
        LayOut(pooled);
        AfterInit();
    }

    /// <summary>Disables the view at once, so that this frame's layout skips it.</summary>
    private static void Discard(SceneItem item)
    {
        item.SetActive(false);
        Destroy(item);
    }

    /// <summary>Gives each entry without a view one of the spare views that shows it already.</summary>
    private void Match(T?[] views, HashSet<T> spare, IEqualityComparer<D> same)
    {
        var showing = sliderItems.Where(spare.Contains).ToLookup(view => view.GetData()!, same);
        for (var i = 0; i < views.Length; i++)
        {
            if (views[i] == null)
                views[i] = showing[itemData[i]].FirstOrDefault(spare.Remove);
        }
    }

    /// <summary>A list may be filled before it starts.</summary>
    private void Wire()
    {
        if (_isWired)
            return;
        _isWired = true;
        grid.CustomOrder = ItemSortFunction;
        WireDividers();
    }

    /// <summary>Equal entries keep their order.</summary>
    private void SortData()
    {
        if (!useSorting)
            return;
        var sorted = itemData.Order(Comparer<D>.Create(SortFunction)).ToList();
        itemData.Clear();
        itemData.AddRange(sorted);
    }

    private void AdoptSample()
    {
        if (sampleElement == null)
            return;
        if (sampleElement.Get<T>() is { } view)
            sliderItems.Add(view);
        else
            Discard(sampleElement);
        sampleElement = null;
    }

    private T AddView(bool pooled)
    {
        var view =
            (pooled ? BlueprintCreator.CreateDefault<T>(grid, usePool: true) : Blueprint.Clone(customPref!, grid.Transform).Get<T>()).Live()
            ?? throw new InvalidOperationException($"The list {Transform.GetHierarchyPath()} has no template for {typeof(T).Name}");
        view.Owner.SetActive(true);
        view.Transform.LocalPosition = Vector3.Zero;
        if (useScale)
            view.Transform.LocalScale = customScale;
        if (scrollView != null)
            view.SetScrollView(scrollView);
        sliderItems.Add(view);
        return view;
    }

    private void Bind(T view, D data)
    {
        view.Init(data);
        OnItemInited(view);
    }

    private void Place(int index)
    {
        sliderItems[index].Name = NameOf(index);
        TryInserDivider(index);
    }

    /// <summary>Releases the unused views and dividers, and places the others.</summary>
    private void LayOut(bool pooled)
    {
        RemoveUnusedDividers();
        for (var i = sliderItems.Count - 1; i >= itemData.Count; i--)
        {
            var view = sliderItems[i];
            sliderItems.RemoveAt(i);
            if (!pooled)
            {
                Discard(view.Owner);
                continue;
            }
            view.Owner.SetActive(false); // a full pool destroys it only at the end of the frame
            InstantiateHelper.Push(view);
        }
        Reposition();
        UpdateDividersPos();
    }

    /// <summary>Only then its size can be measured.</summary>
    private bool HasSettled() => this == null || Owner.ActiveInHierarchy && grid.Live() is not WidgetGrid { IsGliding: true };

    private string NameOf(int index) => ELEMENT_NAME_PREFIX + index.ToString(CultureInfo.InvariantCulture);

    /// <summary>Names without a number go to the end.</summary>
    private int IndexIn(ReadOnlySpan<char> name)
    {
        var digits = name.StartsWith(ELEMENT_NAME_PREFIX) ? name[ELEMENT_NAME_PREFIX.Length..] : name;
        return int.TryParse(digits, CultureInfo.InvariantCulture, out var index) ? index : int.MaxValue;
    }
}
