namespace Enginekit;

/// <summary>Changes between on and off with each click.</summary>
public sealed class WidgetToggle : SceneNode, IClick
{
    [Data] private bool _value;

    public bool Value
    {
        get => _value;
        set
        {
            if (_value == value)
                return;
            _value = value;
            ShowMark();
            OnChange?.Invoke();
        }
    }

    /// <summary>Shown while the toggle is on.</summary>
    [field: Data] public Widget? Mark { get; set; }

    public event Action? OnChange;

    public void OnClick() => Value = !Value;

    protected override void OnEnabled() => ShowMark();

    private void ShowMark()
    {
        if (Mark.Live() is { } mark)
            mark.Enabled = _value;
    }
}
