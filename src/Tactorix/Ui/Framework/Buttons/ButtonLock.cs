namespace Tactorix.Ui.Framework.Buttons;

/// <summary>Stops all buttons except its exceptions. Opening it clears the exceptions.</summary>
internal sealed class ButtonLock<TButton>
{
    private bool _isOpen = true;

    public HashSet<TButton> Exceptions { get; } = [];

    public bool IsOpen
    {
        get => _isOpen;
        set
        {
            _isOpen = value;
            if (value)
                Exceptions.Clear();
        }
    }

    public bool LetsThrough(TButton button) => _isOpen || Exceptions.Contains(button);
}
