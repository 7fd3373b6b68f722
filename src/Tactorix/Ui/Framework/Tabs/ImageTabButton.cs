namespace Tactorix.Ui.Framework.Tabs;

/// <summary>A tab that shows its states in ways of its own.</summary>
public class ImageTabButton : SceneNodeExt, IPress
{
    private BoxCollider? _buttonCollider;

    /// <summary>The first sprite on the item or below it unless the blueprint names one.</summary>
    public SpriteWidget? target { get; set; }

    public string normalSprite { get; set; } = "";

    public bool isEnabled { get; private set; }

    public BoxCollider buttonCollider => _buttonCollider != null ? _buttonCollider : _buttonCollider = Get<BoxCollider>()!;

    public void OnPress(bool down) => SetPressed(down);

    public void SetPressed(bool pressed)
    {
        if (pressed)
            SetPressedView();
        else
            SetUnpressedView();
    }

    /// <summary>Whether the tab takes taps; its look stays.</summary>
    public void SetEnabled(bool is_enabled) => buttonCollider.Enabled = isEnabled = is_enabled;

    public virtual void SetNormalView()
    {
    }

    public virtual void SetDisabledView()
    {
    }

    public virtual void SetPressedView()
    {
    }

    public virtual void SetUnpressedView()
    {
    }

    protected override void OnCreated()
    {
        if (target == null)
            target = GetInChildren<SpriteWidget>();
    }
}

/// <summary>Shows another sprite for each state.</summary>
/// <remarks>Not used yet. For tabs whose picture changes, not only its colour.</remarks>
public sealed class SwitchImageTabButton : ImageTabButton
{
    public string pressedSprite { get; set; } = "";
    public string disabledSprite { get; set; } = "";

    public override void SetNormalView() => Show(normalSprite);

    public override void SetDisabledView() => Show(disabledSprite);

    public override void SetPressedView() => Show(pressedSprite);

    public override void SetUnpressedView() => Show(normalSprite);

    private void Show(string sprite)
    {
        if (target == null)
            return;
        target.SpriteName = sprite;
        target.MakePixelPerfect();
    }
}
