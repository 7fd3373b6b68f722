using System.Numerics;

namespace Enginekit;

/// <summary>A text that the player types: one line, or several.</summary>
public sealed class CanvasInput : UiBehaviour, IPointerDown, ITextField
{
    private readonly TextEditor _editor = new();
    [Data] private string _text = "";
    private CanvasImage? _caret;

    /// <summary>Shows what has been typed.</summary>
    [field: Data] public CanvasText? Label { get; set; }

    /// <summary>Seen while the field is empty.</summary>
    [field: Data] public Graphic? Placeholder { get; set; }

    /// <summary>Setting it raises <see cref="ValueChanged"/> as typing does, and asks no validator.</summary>
    public string Text
    {
        get => _text;
        set
        {
            value ??= "";
            if (_text == value)
                return;
            _text = _editor.Text = value;
            Show();
            ValueChanged?.Invoke(value);
        }
    }

    /// <summary>0 for none.</summary>
    [field: Data] public int CharacterLimit { get; set; }

    /// <summary>Wraps the text, and the Return key begins a new line. A clip cuts what has no room.</summary>
    [field: Data] public bool MultiLine { get; set; }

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
            _editor.Text = _text;
            Show();
        }
    }

    public event Action<string>? ValueChanged;

    /// <summary>The Return key was pressed.</summary>
    public event Action<string>? Submitted;

    public void OnPointerDown(PointerEventData e)
    {
        if (EventSystem.Current is { } events)
            events.Selected = Owner;
        IsSelected = true;
        if (Label.Live() is { } label && _text.Length > 0 && e.PressCamera.Live() is { } camera)
            _editor.Cursor = _editor.First + label.Block.IndexAt(camera.PointOn(label.Transform, e.Position) - label.Rect.Rect.Min);
        Show();
    }

    void ITextField.Type(string text, IReadOnlyList<int> keys)
    {
        _editor.Limit = CharacterLimit;
        _editor.Validator = Validator;
        _editor.MultiLine = MultiLine;
        var done = _editor.Take(text, keys);
        if ((done & TextEdits.Changed) != 0)
            _text = _editor.Text;
        if ((done & (TextEdits.Changed | TextEdits.Moved)) != 0)
            Show();
        if ((done & TextEdits.Changed) != 0)
            ValueChanged?.Invoke(_text);
        if ((done & TextEdits.Submitted) != 0)
            Submitted?.Invoke(_text);
        if ((done & TextEdits.Submitted) != 0 && Button.Live() is { } button)
            CanvasPointer.Instance.Click(button);
        else if ((done & (TextEdits.Submitted | TextEdits.Left)) != 0)
            IsSelected = false;
    }

    void ITextField.LoseFocus()
    {
        if (!IsDestroyed)
            Show();
    }

    protected override void OnStarted() => Show();

    protected override void OnDisabled() => IsSelected = false;

    protected override void OnFrame()
    {
        if (_caret.Live() is { } caret)
            caret.Enabled = IsSelected && _editor.IsCaretLit;
    }

    private void Show()
    {
        if (Placeholder.Live() is { } placeholder)
            placeholder.Enabled = _text.Length == 0 && !IsSelected;
        if (Label.Live() is not { } label)
            return;
        label.RichText = false;
        label.Wrap = MultiLine;
        label.Text = _text;
        if (MultiLine)
            ShowLines(label);
        else
            label.Text = _editor.Cut(_text, label.Block, label.Rect.Rect.Width, IsSelected);
        if (IsSelected)
            PlaceCaret(label);
    }

    /// <summary>Lines beyond the label's edges come into view with the cursor.</summary>
    private void ShowLines(CanvasText label)
    {
        var (at, line, room) = (label.Block.CaretAt(_editor.Cursor).Y, label.FontSize * 1.2f, label.Rect.Rect.Height);
        var up = -label.Margins.Y + (at < 0 ? -at : MathF.Min(0, room - at - line));
        label.Margins = new(0, -MathF.Max(0, up), 0, 0);
    }

    private void PlaceCaret(CanvasText label)
    {
        if (_caret == null)
        {
            _caret = new SceneItem("Caret", label.Owner).Add<CanvasImage>();
            _caret.RaycastTarget = false;
            _caret.Rect.Pivot = Vector2.Zero;
        }
        var place = _editor.PlaceCaret(label.Block, label.FontSize);
        _caret.Color = _editor.CaretColor(label.Color);
        _caret.Rect.SizeDelta = place.Size;
        _caret.Transform.LocalPosition = new(label.Rect.Rect.Min + place.Min, 0);
    }
}
