using Tactorix.Config.Texts;

namespace Tactorix.Ui.Framework.Buttons;

/// <summary>One of the ways on from a finished level.</summary>
/// <remarks>Not used yet. For a window after a campaign fight with several ways on.</remarks>
public sealed class LevelCompletedButton : SceneNodeExt
{
    private LabelWidget buttonText = null!; // from the blueprint
    private Action<State>? _onClick;

    public enum State
    {
        Map = 0,
        Castle = 1,
        Retry = 2,
        Next = 3,
    }

    public State state { get; set; }

    public void Init(Action<State>? onClick)
    {
        _onClick = onClick;
        SetText();
    }

    /// <summary>For code that has changed <see cref="state"/>.</summary>
    public void UpdateVisual() => SetText();

    public void SetText() => Localization.Localize(buttonText, $"#level_completed_{state.ToString().ToLowerInvariant()}_button");

    public void SetCustomLocals() => Localization.Localize(buttonText, "#level_completed_custom_button");

    public void OnButtonClicked() => _onClick?.Invoke(state);

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(this, OnButtonClicked);
}
