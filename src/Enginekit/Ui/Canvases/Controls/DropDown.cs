namespace Enginekit;

/// <summary>Shows the chosen one of several texts, and all of them in a list while it is open.</summary>
public sealed class DropDown : UiBehaviour, IPointerClick
{
    private readonly List<SceneItem> _rows = [];
    [Data] private List<string> _options = [];
    [Data] private int _value;

    /// <summary>After a change call <see cref="Refresh"/>.</summary>
    public List<string> Options
    {
        get => _options;
        set
        {
            _options = value ?? [];
            Refresh();
        }
    }

    /// <summary>The number of the chosen option.</summary>
    public int Value
    {
        get => _value;
        set
        {
            value = Math.Clamp(value, 0, Math.Max(0, _options.Count - 1));
            if (_value == value)
                return;
            _value = value;
            Refresh();
            ValueChanged?.Invoke(value);
        }
    }

    /// <summary>Shows the chosen option.</summary>
    [field: Data] public CanvasText? Caption { get; set; }

    /// <summary>Enabled while the options can be chosen; it arranges its rows itself.</summary>
    [field: Data] public RectTransform? List { get; set; }

    /// <summary>Template of an option, with a text in it. It is inside the list and stays disabled.</summary>
    [field: Data] public RectTransform? Row { get; set; }

    public bool IsExpanded => List is { Owner.ActiveSelf: true };

    /// <summary>Raised for changes by code too.</summary>
    public event Action<int>? ValueChanged;

    /// <summary>Shows the options, and the chosen one, as they are now.</summary>
    public void Refresh()
    {
        if (Caption.Live() is { } caption)
            caption.Text = _options.Count > 0 ? _options[Math.Min(_value, _options.Count - 1)] : "";
        if (IsExpanded)
            FillRows();
    }

    public void OnPointerClick(PointerEventData e)
    {
        if (IsExpanded)
            Hide();
        else
            Show();
    }

    /// <summary>Opens the list.</summary>
    public void Show()
    {
        if (IsExpanded || List.Live() is not { } list)
            return;
        FillRows();
        list.Owner.SetActive(true);
    }

    public void Hide()
    {
        if (List.Live() is { } list)
            list.Owner.SetActive(false);
    }

    protected override void OnStarted()
    {
        Hide();
        Refresh();
    }

    protected override void OnDisabled() => Hide();

    /// <summary>A press anywhere else closes the list.</summary>
    protected override void OnFrame()
    {
        if (IsExpanded && Input.PrimaryDown && !ReferenceEquals(EventSystem.HandlerOf<DropDown>(CanvasPointer.Instance.Over), Item))
            Hide();
    }

    private void FillRows()
    {
        if (Row.Live() is not { } row)
            return;
        row.Owner.SetActive(false);
        for (var i = 0; i < Math.Max(_options.Count, _rows.Count); i++)
        {
            if (i == _rows.Count)
                _rows.Add(Copy(row, i));
            _rows[i].SetActive(i < _options.Count);
            if (i < _options.Count && _rows[i].GetInChildren<CanvasText>(inactive: true) is { } text)
                text.Text = _options[i];
        }
    }

    private SceneItem Copy(RectTransform row, int number)
    {
        var copy = Blueprint.Clone(row.Owner, List);
        var choice = copy.Add<DropDownRow>();
        choice.Of = this;
        choice.Number = number;
        return copy;
    }
}

/// <summary>Chooses an option when it is clicked.</summary>
internal sealed class DropDownRow : UiBehaviour, IPointerClick
{
    public DropDown Of { get; set; } = null!;
    public int Number { get; set; }

    public void OnPointerClick(PointerEventData e)
    {
        Of.Hide();
        Of.Value = Number;
    }
}
