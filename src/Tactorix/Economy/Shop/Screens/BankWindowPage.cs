using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens;

/// <summary>
/// Base of the bank's page views. A view is switched on while its page is open; its parts come in by their own
/// <see cref="Ui.Framework.Appearing.Entrance"/> nodes.
/// </summary>
public abstract class BankWindowPage : SceneNode
{
    private const float ScreenHeight = 648;

    private BankModule? _bank;
    private float _arrivesAt = float.MinValue;
    private float? _partY;
    private float? _rowWidth;

    /// <summary>Whether the page's cards still slide in.</summary>
    public bool AnimInProgress => Owner.ActiveInHierarchy && Time.Now < _arrivesAt;

    protected BankLotVisualHelper Presets { get; private set; } = null!;

    protected Page Page { get; private set; }

    /// <summary>Refreshes the window's tabs and their badges.</summary>
    protected Action? updatePageButtonsAction { get; private set; }

    /// <summary>The override calls the base first, and fills the page.</summary>
    public virtual void OnOpen(BankLotVisualHelper bankLotVisualHelper, Page page, Action? updatePageButtonsAction)
    {
        Presets = bankLotVisualHelper;
        Page = page;
        this.updatePageButtonsAction = updatePageButtonsAction;
        Owner.SetActive(true);
    }

    public void OnClose() => Owner.SetActive(false);

    /// <summary>Called after each opening, and when the screen changes its shape.</summary>
    public virtual void Resize(float currentRatio)
    {
    }

    /// <summary>A lot has been bought.</summary>
    public abstract void OnUpdate();

    /// <summary>Moves one part of the page up or down: by the whole offset at 4:3, not at all at 16:9.</summary>
    protected void MoveByRatio(Transform part, float ratio, float offset4x3)
    {
        _partY ??= part.LocalPosition.Y;
        part.LocalPosition = part.LocalPosition with { Y = _partY.Value + GetValueByScreenRatioAverage(ratio, new(offset4x3, _16x9: 0)) };
    }

    /// <summary>Widens a row of cards by what a wide screen has more than 16:9, and returns that.</summary>
    protected float Widen(WidgetScrollView cards, float ratio)
    {
        var panel = cards.Get<Panel>()!;
        var clip = panel.ClipRegion!.Value;
        _rowWidth ??= clip.Z;
        var more = MathF.Max(0, ratio - _16x9clear) * ScreenHeight;
        panel.ClipRegion = clip with { Z = _rowWidth.Value + more };
        cards.GoToStart();
        return more;
    }

    /// <summary>The cards can't be scrolled before they have arrived.</summary>
    protected void SlideIn(WidgetScrollView cards, float seconds)
    {
        _arrivesAt = Time.Now + seconds;
        cards.GoToStart();
        cards.Enabled = false;
        Initializer.WaitForSeconds(seconds, () => cards.Live()?.Enabled = true);
    }

    protected override void OnEnabled()
    {
        _bank = BankModule.instance;
        _bank.AppliedLot += OnUpdate;
    }

    protected override void OnDisabled() => _bank?.AppliedLot -= OnUpdate;
}
