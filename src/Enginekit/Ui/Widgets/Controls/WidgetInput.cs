namespace Enginekit;

/// <summary>A line of text that the player types. Its label shows the text, the default text while there is none, and the cursor.</summary>
public sealed class WidgetInput : SceneNode, IPress, ITextField
{
    private readonly TextEditor _editor = new();
    [Data] private string _value = "";
    [Data] private string _defaultText = "";
    private TextureWidget? _caret;

    [field: Data] public LabelWidget? Label { get; set; }

    /// <summary>What has been typed. Setting it raises <see cref="OnChange"/> as typing does, and asks no validator.</summary>
    public string Value
    {
        get => _value;
        set
        {
            value ??= "";
            if (_value == value)
                return;
            _value = _editor.Text = value;
            UpdateLabel();
            OnChange?.Invoke();
        }
    }

    /// <summary>Shown while the field is empty.</summary>
    public string DefaultText
    {
        get => _defaultText;
        set
        {
            _defaultText = value ?? "";
            UpdateLabel();
        }
    }

    /// <summary>0 for none.</summary>
    [field: Data] public int CharacterLimit { get; set; }

    /// <summary>Shows dots for letters.</summary>
    [field: Data] public bool Password { get; set; }

    [field: Data] public Color TextColor { get; set; } = Color.White;

    [field: Data] public Color DefaultTextColor { get; set; } = Color.Gray;

    [field: Data] public Color CaretColor { get; set; } = Color.White;

    /// <summary>The Return key clicks it.</summary>
    [field: Data] public SceneItem? Button { get; set; }

    /// <summary>Gets text, position and character; returns the character to insert, or '\0' to refuse it.</summary>
    public Func<string, int, char, char>? Validator { get; set; }

    /// <summary>Whether the field receives typed text. Only an active field can be selected.</summary>
    public bool IsSelected
    {
        get => ReferenceEquals(TextFocus.Current, this);
        set
        {
            if (value == IsSelected || value && !Running)
                return;
            TextFocus.Current = value ? this : null;
            if (!value)
                return;
            _editor.Text = _value;
            UpdateLabel();
            OnSelect?.Invoke(true);
        }
    }

    public event Action? OnChange, OnSubmit;

    /// <summary>Selected or no longer selected.</summary>
    public event Action<bool>? OnSelect;

    /// <summary>Selects the whole text, so that typing replaces it.</summary>
    public void SelectAll()
    {
        IsSelected = true;
        _editor.IsAllSelected = IsSelected;
        UpdateLabel();
    }

    /// <summary>Ends the typing as the Return key does.</summary>
    public void Submit()
    {
        OnSubmit?.Invoke();
        IsSelected = false;
    }

    public void OnPress(bool down)
    {
        if (!down)
            return;
        IsSelected = true;
        if (Label.Live() is { } label && _value.Length > 0 && WidgetPointer.Instance.PlaceOn(label.Transform) is { } at)
            _editor.Cursor = _editor.First + label.Block.IndexAt(at - label.LocalRect.Min);
        UpdateLabel();
    }

    /// <summary>For code that has changed the label's text or look.</summary>
    public void UpdateLabel()
    {
        if (Label.Live() is not { } label)
            return;
        var empty = _value.Length == 0;
        label.UseMarkup = false;
        label.Wrap = false;
        label.Overflow = LabelOverflow.Clip;
        label.Color = empty ? DefaultTextColor : TextColor;
        if (empty)
            label.Text = IsSelected ? "" : _defaultText;
        else
            ShowValue(label);
        PlaceCaret(label);
    }

    void ITextField.Type(string text, IReadOnlyList<int> keys)
    {
        _editor.Limit = CharacterLimit;
        _editor.Validator = Validator;
        var done = _editor.Take(text, keys);
        if ((done & TextEdits.Changed) != 0)
        {
            _value = _editor.Text;
            UpdateLabel();
            OnChange?.Invoke();
        }
        else if ((done & TextEdits.Moved) != 0)
        {
            UpdateLabel();
        }
        if ((done & TextEdits.Submitted) != 0 && Button.Live() is { } button)
            WidgetPointer.Instance.Click(button);
        else if ((done & TextEdits.Submitted) != 0)
            Submit();
        else if ((done & TextEdits.Left) != 0)
            IsSelected = false;
    }

    void ITextField.LoseFocus()
    {
        if (IsDestroyed)
            return;
        UpdateLabel();
        OnSelect?.Invoke(false);
    }

    protected override void OnStarted() => UpdateLabel();

    protected override void OnDisabled() => IsSelected = false;

    protected override void OnFrame()
    {
        if (_caret.Live() is { } caret)
            caret.Enabled = IsSelected && _editor.IsCaretLit;
    }

    private void ShowValue(LabelWidget label)
    {
        var line = Password ? new string('•', _value.Length) : _value;
        label.Text = line;
        label.Text = _editor.Cut(line, label.Block, label.Width, IsSelected);
    }

    private void PlaceCaret(LabelWidget label)
    {
        if (!IsSelected)
            return;
        if (_caret == null)
        {
            _caret = WidgetTools.AddChild<TextureWidget>(label.Owner);
            _caret.Pivot = Pivot.BottomLeft;
            _caret.IgnoreBounds = true;
        }
        var place = _editor.PlaceCaret(label.Block, label.FontSize);
        _caret.Color = _editor.CaretColor(CaretColor);
        _caret.Depth = label.Depth + 1;
        (_caret.Width, _caret.Height) = ((int)place.Width, (int)place.Height);
        _caret.Transform.LocalPosition = new(place.Min + label.LocalRect.Min, 0);
    }
}
