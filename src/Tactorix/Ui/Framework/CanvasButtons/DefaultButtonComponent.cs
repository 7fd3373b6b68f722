using Tactorix.Analytics;

namespace Tactorix.Ui.Framework.CanvasButtons;

/// <summary>
/// The look of a canvas button: a background and a text colour for each state, and a colour for prices that the player can't pay.
/// </summary>
public sealed class DefaultButtonComponent : SceneNode
{
    // From the blueprint.
    private readonly BackgroundButtonStatesSceneItemDictionary _bgStates = [];
    private readonly BackgroundButtonStatesColorDictionary _textColors = [];
    private readonly List<CanvasText> _labels = [];
    private readonly List<CanvasText> _labelsNotEnough = [];
    private readonly Color _notEnoughColor = Color.White;

    public bool IsNotEnough { get; private set; }

    public BackgroundButtonStates CurrentBgState { get; private set; }

    /// <summary>A state that the button doesn't have is reported and changes nothing.</summary>
    public void SetBgState(BackgroundButtonStates state)
    {
        if (!_bgStates.ContainsKey(state) || !_textColors.TryGetValue(state, out var color))
        {
            ExceptionDirectiveSolver.GenerateException(new KeyNotFoundException($"BackgroundButtonStates {state} Not Found!"), Name);
            return;
        }
        CurrentBgState = state;
        SwitchBgState(state);
        SetTextColor(color);
    }

    /// <summary>Marks the price as more than the player has.</summary>
    public void SetNotEnoughColor(bool isActive)
    {
        IsNotEnough = isActive;
        SetTextColor(_textColors[CurrentBgState]);
    }

    public void SetTextColor(Color color)
    {
        foreach (var label in _labels)
            label.Color = color;
        if (!IsNotEnough)
            return;
        foreach (var label in _labelsNotEnough)
            label.Color = _notEnoughColor;
    }

    /// <summary>Changes the background alone.</summary>
    public void SwitchBgState(BackgroundButtonStates states)
    {
        foreach (var (_, background) in _bgStates)
            background.SetActive(false);
        _bgStates[states].SetActive(true); // two states may share one
    }
}

public sealed class BackgroundButtonStatesSceneItemDictionary : EnginekitSerializeDictionary<BackgroundButtonStates, SceneItem>;

public sealed class BackgroundButtonStatesColorDictionary : EnginekitSerializeDictionary<BackgroundButtonStates, Color>;
