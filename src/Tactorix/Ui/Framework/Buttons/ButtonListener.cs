using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Meta.Tutorial;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Ui.Framework.Buttons;

/// <summary>
/// Turns an item with a collider into a button: it handles clicks, presses and releases unless it or all buttons are locked.
/// Features bind their actions through <see cref="ButtonEventListener"/>; while none is bound, the components of its receiver
/// get "ButtonClick", "ButtonDown" and "ButtonUp" with the button's item.
/// </summary>
public sealed partial class ButtonListener : SceneNodeExt, IPress, IClick, ITutorialButtonClickListener
{
    private const float ClickSlop = 50; // pixels

    private readonly ButtonTriggers _tutorialTriggers = new();
    private readonly Action?[] _bound = new Action?[Messages.Length];
    private bool _interactive = true;
    private bool _clickFlag;
    private bool _isMasked; // the press began where a lesson allows none
    private Vector2 _mouseDownPos;

    internal enum Kind
    {
        Click,
        Up,
        Down,
    }

    private static readonly string[] Messages = ["ButtonClick", "ButtonUp", "ButtonDown"];

    public bool playSound { get; set; } = true;

    /// <summary>Counts a release as a click only if the pointer has hardly moved. For buttons in lists that scroll.</summary>
    public bool modulateByDistance { get; set; }

    /// <summary>Counts every release as a click.</summary>
    public bool modulateByClick { get; set; }

    /// <summary>The button's own item unless the blueprint names another one.</summary>
    public SceneItem? receiver { get; set; }

    /// <summary>Switches this button alone.</summary>
    public void SetClickEnabled(bool value) => _interactive = value;

    /// <summary>As if the player had clicked; locks count.</summary>
    public void FakeClick() => ClickAction();

    public void AddTutorialTrigger(string triggerName) => _tutorialTriggers.Add(triggerName);

    public void RemoveTutorialTrigger(string triggerName) => _tutorialTriggers.Remove(triggerName);

    public void OnPress(bool down)
    {
        if (down)
            _isMasked = RaycastMask.Blocks(Input.Pointer);
        if (_isMasked)
            return;
        if (down && playSound)
            AudioLibrary.TechUiSounds.Click(); // also for a locked button
        if (IsAccepted())
            Tell(down ? Kind.Down : Kind.Up);
        if (!down && modulateByDistance && Vector2.Distance(Input.Pointer, _mouseDownPos) < ClickSlop)
            ClickAction();
        if (!down && modulateByClick && _clickFlag)
            ClickAction();
        _clickFlag = down;
        if (down)
            _mouseDownPos = Input.Pointer;
    }

    public void OnClick()
    {
        if (!_isMasked && !modulateByDistance && !modulateByClick)
            ClickAction();
    }

    internal void Bind(Kind kind, Action? callBack) => _bound[(int)kind] = callBack;

    private void ClickAction()
    {
        if (!IsAccepted())
            return;
        _tutorialTriggers.Raise();
        Tell(Kind.Click);
    }

    private bool IsAccepted()
    {
        if (!IsLetThrough(Owner))
            return false;
        if (!_interactive)
            Log.Warning($"{Name} Is Not Interactive. _Interactive == {_interactive}");
        return _interactive;
    }

    private void Tell(Kind kind)
    {
        if (_bound[(int)kind] is { } action)
            action();
        else if (Array.TrueForAll(_bound, bound => bound == null))
            (receiver != null ? receiver : Owner).Send(Messages[(int)kind], Owner);
    }
}
