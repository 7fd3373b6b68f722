using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Meta.Heroes;

/// <summary>Lies over a <see cref="MonsterSlot"/>, takes its taps, and shows whether there is something better to wear.</summary>
public sealed class SwapToRecommendedButton : SceneNode
{
    // From the blueprint.
    private CNVSButtonListener _buttonListener = null!;
    private CanvasGroup _canvasGroup = null!;
    private float _fadeTime = 0.2f;
    private SceneItem _icon = null!;
    private SceneItem _iconSmall = null!;
    private SceneItem? _border;

    public enum State
    {
        Disabled = 0,

        /// <summary>The slot is empty.</summary>
        Full = 1,

        /// <summary>The slot holds another item.</summary>
        Small = 2,
    }

    public State GetState { get; private set; }

    public void Init(State state)
    {
        GetState = state;
        if (state != State.Disabled)
            Owner.SetActive(true);
        _icon.SetActive(state == State.Full);
        _iconSmall.SetActive(state == State.Small);
        _border.Live()?.SetActive(state == State.Full);
    }

    public void SetOnSetRecommendedAction(Action callback) => ButtonEventListener.SetFunctionToButton(_buttonListener, callback);

    public void Fade(bool isEnabled) => _canvasGroup.FadeTo(isEnabled ? 1 : 0, _fadeTime);
}
