using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework.SmallControls;

/// <summary>A box that a click on it or its label ticks and clears. It begins cleared.</summary>
public sealed class CheckMarkWithLabel : SceneNodeExt
{
    // From the blueprint.
    private SceneItem checkButton = null!;
    private SpriteWidget checkMark = null!;

    private Action? _pressedAction;

    public bool Checked { get; private set; }

    /// <param name="action">Runs after each change.</param>
    public void SetAction(Action? action) => _pressedAction = action;

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(checkButton, Toggle);

    private void Toggle()
    {
        Checked = !Checked;
        checkMark.Owner.SetActive(Checked);
        _pressedAction?.Invoke();
    }
}
