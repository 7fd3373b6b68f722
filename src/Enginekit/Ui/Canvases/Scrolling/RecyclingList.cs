using System.Numerics;

namespace Enginekit;

/// <summary>
/// A list of any length in which only the visible cells exist: cells that leave the view are reused. It scrolls along one axis,
/// the vertical one if both are on.
/// </summary>
public sealed class RecyclingList : ScrollRect
{
    private static readonly List<RecyclingList> Waiting = [];

    private readonly List<Slot> _slots = [];
    private readonly Stack<Slot> _spare = new(); // cells that a shorter list has left over
    private (Action? Cleared, Action? Filled, int Start)? _wanted;
    private Vector2 _scale;
    private float _lead; // free space before the first cell
    private int _count, _first;

    /// <summary>The cell to copy. It lies inside the content and stays switched off.</summary>
    [field: Data] public RectTransform? Cell { get; set; }

    /// <summary>Between two cells.</summary>
    [field: Data] public float Spacing { get; set; }

    /// <summary>Free space before the first cell and behind the last one.</summary>
    [field: Data] public float Padding { get; set; }

    /// <summary>After the last item comes the first one again.</summary>
    [field: Data] public bool Looping { get; set; }

    /// <summary>A list that is shorter than the view is centred in it.</summary>
    [field: Data] public bool Centered { get; set; }

    public IRecyclingSource? Source { get; set; }

    private bool Down => Vertical || !Horizontal;
    private float CellLength => Down ? Cell!.Rect.Height * _scale.Y : Cell!.Rect.Width * _scale.X;
    private float Step => MathF.Max(1, CellLength + Spacing);
    private float CellsLength => _count * Step - (_count > 0 ? Spacing : 0);
    private float ViewLength => Down ? View.Rect.Height : View.Rect.Width;

    /// <summary>How far the content has been moved past its beginning.</summary>
    private float Passed => Down ? Content!.AnchoredPosition.Y : -Content!.AnchoredPosition.X;

    /// <summary>
    /// Reloads everything from the source and shows the item <paramref name="start"/> first. While the list is inactive, this waits
    /// until it is active again.
    /// </summary>
    /// <param name="cleared">Runs before the source is called.</param>
    /// <param name="filled">Runs when all visible cells have their items.</param>
    public void Rebuild(Action? cleared = null, Action? filled = null, int start = 0)
    {
        _wanted = (cleared, filled, start);
        if (Running)
            Build();
        else if (!Waiting.Contains(this))
            Waiting.Add(this);
    }

    /// <summary>Fills cells beyond one end of the view, at the cost of the other end: for code that is about to move there.</summary>
    /// <param name="cells">Above 0 towards the end of the list.</param>
    public void Swing(int cells) => Fill(_first + cells);

    /// <summary>Phase 14: updates lists that were requested while inactive and are active now.</summary>
    internal static void FillWaiting()
    {
        for (var i = Waiting.Count - 1; i >= 0; i--)
        {
            var list = Waiting[i];
            if (!list.Running && !list.IsDestroyed)
                continue;
            Waiting.RemoveAt(i);
            if (list.Running)
                list.Call(static l => ((RecyclingList)l).Build());
        }
    }

    internal static void Reset() => Waiting.Clear();

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (_slots.Count == 0)
            return;
        if (_slots.Count < SlotsNeeded())
            Grow(); // the window has got larger
        if (MathF.Abs(LeadNeeded() - _lead) > 0.5f)
            Recentre();
        FollowView();
    }

    private void Build()
    {
        if (_wanted is not { } wanted || Source is not { } source)
            return;
        if (Cell == null || Content == null)
            throw new InvalidOperationException($"{Describe()} needs a content and a cell to copy.");
        _wanted = null;
        LayoutPass.Run(); // the view's size may still depend on one
        wanted.Cleared?.Invoke();
        _scale = source.GetScale();
        _count = Math.Max(0, source.GetItemCount());
        SetContent();
        MakeSlots();
        Show(wanted.Start);
        wanted.Filled?.Invoke();
    }

    private void SetContent()
    {
        if (Looping)
            MovementType = MovementType.Unrestricted;
        var content = Content!;
        _lead = LeadNeeded();
        var length = 2 * _lead + CellsLength;
        // It begins at the view's upper or left edge and is as broad as the view.
        content.AnchorMin = Down ? Vector2.UnitY : Vector2.Zero;
        content.AnchorMax = Down ? Vector2.One : Vector2.UnitY;
        content.Pivot = Down ? new(0.5f, 1) : new(0, 0.5f);
        content.OffsetMin = Down ? new(0, -length) : Vector2.Zero;
        content.OffsetMax = Down ? Vector2.Zero : new(length, 0);
    }

    private float LeadNeeded() => Centered && !Looping ? MathF.Max(Padding, (ViewLength - CellsLength) / 2) : Padding;

    /// <summary>One more cell than can be seen at once, so that a place between two cells is covered too.</summary>
    private int SlotsNeeded()
    {
        var seen = (int)MathF.Ceiling(ViewLength / Step);
        return _count == 0 ? 0 : Looping ? seen + 3 : Math.Min(seen + 1, _count);
    }

    private void AddSlots(int needed)
    {
        while (_slots.Count < needed)
        {
            var slot = _spare.TryPop(out var spare) ? spare : new(Blueprint.Clone(Cell!, Content));
            slot.IsNew = true;
            slot.Place.LocalScale = new(_scale, 1);
            _slots.Add(slot);
        }
    }

    private void Grow()
    {
        AddSlots(SlotsNeeded());
        foreach (var slot in _slots)
            slot.Item = null; // which cell shows an item follows from their number
        Fill(_first);
    }

    /// <summary>The window has got another size. What the player has scrolled to stays in view.</summary>
    private void Recentre()
    {
        var passed = Passed - _lead;
        SetContent();
        MoveTo(passed + _lead);
        foreach (var slot in _slots)
        {
            if (slot.Item is { } item)
                Put(slot.Place, item);
        }
    }

    private void MakeSlots()
    {
        Cell!.Owner.SetActive(false);
        var needed = SlotsNeeded();
        AddSlots(needed);
        foreach (var slot in _slots)
        {
            slot.Item = null;
            slot.IsNew = true;
            slot.Place.LocalScale = new(_scale, 1);
            slot.Place.Owner.SetActive(false);
        }
        for (; _slots.Count > needed; _slots.RemoveAt(_slots.Count - 1))
            _spare.Push(_slots[^1]);
    }

    private void Show(int start)
    {
        MoveTo(start <= 0 ? 0 : _lead + start * Step);
        if (_slots.Count > 0)
            Fill((int)MathF.Floor((Passed - _lead) / Step));
    }

    private void MoveTo(float passed)
    {
        var content = Content!;
        if (!Looping)
            passed = Math.Clamp(passed, 0, MathF.Max(0, (Down ? content.Rect.Height : content.Rect.Width) - ViewLength));
        content.AnchoredPosition = Down ? new(content.AnchoredPosition.X, passed) : new(-passed, content.AnchoredPosition.Y);
        Velocity = Vector2.Zero;
    }

    /// <summary>Keeps the cells that exist as long as they cover the view.</summary>
    private void FollowView()
    {
        var first = (int)MathF.Floor((Passed - _lead + Spacing) / Step);
        var last = (int)MathF.Floor((Passed - _lead + ViewLength) / Step);
        if (first < _first)
            Fill(first);
        else if (last >= _first + _slots.Count)
            Fill(last - _slots.Count + 1);
    }

    private void Fill(int first)
    {
        _first = Looping ? first : Math.Clamp(first, 0, Math.Max(0, _count - _slots.Count));
        for (var i = _first; i < _first + _slots.Count; i++)
        {
            var slot = _slots[(i % _slots.Count + _slots.Count) % _slots.Count];
            if (slot.Item != i)
                Fill(slot, i);
        }
    }

    /// <summary>
    /// Activates a new cell before its owner fills it, so that the owner can hide it. Reused cells are activated afterwards.
    /// </summary>
    private void Fill(Slot slot, int item)
    {
        slot.Item = item;
        Put(slot.Place, item);
        var isInit = slot.IsNew;
        slot.IsNew = false;
        if (isInit)
            slot.Place.Owner.SetActive(true);
        try
        {
            Source!.SetCell(slot.Cell, (item % _count + _count) % _count, isInit);
        }
        catch (Exception e)
        {
            Log.Exception(e, slot.Cell); // one bad row must not empty the list
        }
        if (!isInit)
            slot.Place.Owner.SetActive(true);
    }

    private void Put(RectTransform cell, int item)
    {
        var at = _lead + item * Step;
        if (Down)
        {
            cell.AnchorMin = new(cell.AnchorMin.X, 1);
            cell.AnchorMax = new(cell.AnchorMax.X, 1);
            cell.AnchoredPosition = new(cell.AnchoredPosition.X, -at - (1 - cell.Pivot.Y) * CellLength);
        }
        else
        {
            cell.AnchorMin = new(0, cell.AnchorMin.Y);
            cell.AnchorMax = new(0, cell.AnchorMax.Y);
            cell.AnchoredPosition = new(at + cell.Pivot.X * CellLength, cell.AnchoredPosition.Y);
        }
    }

    private sealed class Slot(RectTransform place)
    {
        public RectTransform Place => place;

        /// <summary>What the source is given.</summary>
        public SceneNode Cell { get; } = place.Owner.Get<IRecyclingCell>() is SceneNode cell ? cell : place;

        /// <summary>Beyond the list's ends where it loops.</summary>
        public int? Item { get; set; }

        public bool IsNew { get; set; }
    }
}
