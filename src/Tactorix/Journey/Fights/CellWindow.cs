/*
 * Joins the common controls of a window shown before play to its presenter: two buttons, the focus
 * event, four labels and the reward grid. A derived window passes its receiver to Init and its
 * texts to InitLabelData. The presenter reads the grid and the item size from here and fills the
 * grid itself.
 */
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Journey.Rewards;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Journey.Fights;

/// <summary>What the windows before a fight and before a puzzle have in common.</summary>
public abstract class CellWindow<T> : JourneyWindow<T>
    where T : CellWindow<T>
{
    // From the blueprint.
    private CNVSButtonListener _closeButton = null!, _startFightButton = null!;
    private CanvasText _levelLabel = null!, _titleProgressLabel = null!, _rewardLabel = null!, _startFightButtonLabel = null!;
    private GridInfo _rewardGrid = null!;
    /// <summary>
    /// Stays at 100 by 100 unless the blueprint sets another size.
    /// </summary>
    private Vector2 _rewardItemSize = new(100, 100);

    /// <summary>
    /// Null until Init has run, so a focus that comes earlier is not reported.
    /// </summary>
    private Action? _onFocused;

    public Vector2 RewardItemSize => _rewardItemSize;

    public GridInfo GetRewardGridCollection() => _rewardGrid;

    public abstract void InitLevelHint(string title, string description);

    public override void OnFocus()
    {
        base.OnFocus();
        _onFocused?.Invoke();
    }

    /// <summary>
    /// A later call replaces the focus callback, so only the latest receiver hears of the focus.
    /// </summary>
    protected void Init(ICellWindowEventReceiver receiver)
    {
        _onFocused = receiver.OnWindowFocused;
        ButtonEventListener.SetFunctionToButton(_closeButton, receiver.OnCloseAction);
        ButtonEventListener.SetFunctionToButton(_startFightButton, receiver.OnStartFightAction);
    }

    protected void InitLabelData(string landName, string titleProgress, string rewardLabel, string startFightLabel)
    {
        Localization.Localize(_levelLabel, landName);
        Localization.Localize(_titleProgressLabel, titleProgress);
        Localization.Localize(_rewardLabel, rewardLabel);
        Localization.Localize(_startFightButtonLabel, startFightLabel);
    }
}

public interface ICellWindowEventReceiver
{
    void OnCloseAction();

    void OnStartFightAction();

    void OnWindowFocused();
}
