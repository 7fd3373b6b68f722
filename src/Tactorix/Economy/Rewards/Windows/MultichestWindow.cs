using Tactorix.Economy.Shop;
using Tactorix.Meta.Quests;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Economy.Rewards.Windows;

/// <summary>
/// The cards after a match: the player turns the free ones over, and may buy more. Title and buttons are a canvas, the rest is widgets.
/// However the window ends, the free cards are granted.
/// </summary>
public sealed partial class MultichestWindow : WindowScriptCore<MultichestWindow>
{
    private readonly List<IReward> _revealed = [];

    // From the blueprint.
    private Canvas canvas = null!;
    private CanvasText titleLabel = null!;
    private CNVSButtonListener openCardsButton = null!;
    private CNVSButtonListener closeButton = null!;
    private SceneItem gemsContainer = null!;
    private CounterElement multichestCounter = null!;

    private IMultichestInputProvider _provider = new DefaultMultichestInputProvider();
    private IMatchRewardController? _controller; // null once the last chest is closed
    private Action<List<IReward>>? _onClose;
    private Deferred? _closed;
    private int _cardCount = -1;
    private int _freeCount = -1;
    private int _actualCount = -1;

    public override WindowType UIType => WindowType.All;

    private int FreeRemaining => _controller?.FreeRewardsRemaining ?? 0;

    /// <param name="controller">Its first chest has been started.</param>
    /// <param name="onClose">Is given the rewards that the player has turned over.</param>
    /// <returns>Resolves when the last chest is closed, or the window has gone in any other way.</returns>
    public static IPromise ShowMultichestWindow(
        IMultichestInputProvider provider, IMatchRewardController controller,
        int firstChestRewardCount, Action<List<IReward>>? onClose = null)
    {
        var window = instance;
        window.Finish();
        var closed = window._closed = new();
        window._provider = provider;
        window._controller = controller;
        window._onClose = onClose;
        window._cardCount = firstChestRewardCount;
        window._actualCount = window._freeCount = controller.FreeCount;
        window.multichestCounter.SetOffset(controller.FreeCount);
        Locator.GetService<IQuestPopUps>()?.SetAnotherProcess(true);
        WindowManager.ShowWindow(NAME).Fail(() =>
        {
            if (window._closed == closed)
                window.Finish();
        });
        return closed;
    }

    public override void Show(Action? onAnimation, Action? onHideAction = null)
    {
        OnHide -= OnWindowHidden; // a fade-out that is cut short must not end this showing
        base.Show(onAnimation, onHideAction);
        OnHide += OnWindowHidden;
        titleLabel.Text = _provider.GetLocalizedTitle();
        ResetButtons();
        _revealed.Clear();
        if (_controller != null)
            Deal(_controller);
    }

    public override void OnFocus()
    {
        base.OnFocus();
        canvas.Owner.SetActive(true);
        guaranteedRewardsElements.ForEach(entry => entry.UpdatePimps());
        UpdateVisual(); // what happened under another window has not been shown yet
    }

    public override void OnUnfocus()
    {
        base.OnUnfocus();
        canvas.Owner.SetActive(false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        canvas.WorldCamera = WindowManager.instance.windowCamera;
        SetUpGrid();
        ButtonEventListener.SetFunctionToButton(closeButton, () =>
        {
            if (!_pauseBeforeLeaving.Swallows())
                OnClose();
        });
        ButtonEventListener.SetFunctionToButton(openCardsButton, OnOpenAll);
    }

    private void OnClose()
    {
        if (_controller is not { } controller)
            return;
        controller.ApplyAll();
        if (controller.HasNextChest)
        {
            _cardCount = controller.StartChest();
            _actualCount = controller.FreeCount;
            multichestCounter.SetOffset(controller.FreeCount);
            Deal(controller);
            return;
        }
        closeButton.Owner.SetActive(false);
        WindowManager.HideWindow(NAME, showFade: true);
        Finish();
    }

    private void OnWindowHidden()
    {
        OnHide -= OnWindowHidden;
        elements.ForEach(card => card.RewardItemVisual.PushToPool());
        guaranteedRewardsElements.ForEach(entry => entry.PushToPool());
        Finish();
    }

    /// <summary>
    /// Grants the free cards that are left, which also opens the profile's synchronisation lock, and lets the caller go on.
    /// </summary>
    private void Finish()
    {
        if (_controller is not { } controller)
            return;
        _controller = null;
        _deal++;
        do
            controller.ApplyAll();
        while (controller.HasNextChest && controller.StartChest() >= 0);
        Locator.GetService<IQuestPopUps>()?.SetAnotherProcess(false);
        var closed = _closed!;
        _onClose?.Invoke([.. _revealed]);
        closed.Resolve();
    }
}
