/*
 * Reports presses with its own page and shows one of three looks. Init wires the press and sets
 * the first state; later SetActive switches between active and inactive as the selection moves.
 */
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Meta.Heroes;

/// <summary>A tab of a friend's page. A locked one can be pressed too, to learn why it is locked.</summary>
public sealed class MonsterInfoTabButton : SceneNode
{
    // From the blueprint.
    private CNVSButtonListener buttonListener = null!;
    private SceneItem lockedVisual = null!, activeVisual = null!, inactiveVisual = null!;
    private MonsterInfoPage pageType;

    public enum MonsterInfoPage
    {
        Equipment = 0,
        MagicEquip = 1,
        Story = 2,
    }

    public enum ButtonState
    {
        Locked = 0,
        Inactive = 1,
        Active = 2,
        None = 3,
    }

    public MonsterInfoPage Page => pageType;

    /// <summary>
    /// None until Init, and in that state SetState shows none of the three visuals.
    /// </summary>
    public ButtonState State { get; private set; } = ButtonState.None;

    public void Init(ButtonState state, Action<MonsterInfoPage> onPressed)
    {
        ButtonEventListener.SetFunctionToButton(buttonListener, () => onPressed(pageType));
        SetState(state);
    }

    public void SetState(ButtonState state)
    {
        State = state;
        activeVisual.SetActive(state == ButtonState.Active);
        inactiveVisual.SetActive(state == ButtonState.Inactive);
        lockedVisual.SetActive(state == ButtonState.Locked);
    }

    /// <summary>
    /// A locked tab ignores selection, so callers may run this over all tabs. Only Init or SetState
    /// can unlock it.
    /// </summary>
    public void SetActive(bool isActive)
    {
        if (State != ButtonState.Locked)
            SetState(isActive ? ButtonState.Active : ButtonState.Inactive);
    }
}
