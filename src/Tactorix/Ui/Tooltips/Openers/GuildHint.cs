using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Tooltips.Openers;

/// <summary>Opens a tooltip with texts that its screen gives it, when the button on its item is clicked.</summary>
public sealed class GuildHint : SceneNodeExt
{
    private IPromise? _shown;

    public string Title { get; set; } = "";
    public string Description { get; set; } = "";

    /// <summary>What the tooltip points at; its own item without one.</summary>
    public Widget? Widget { get; set; }

    /// <summary>The tooltip's side that touches it; in the centre for wherever there is room.</summary>
    public Pivot Orientation { get; set; } = Pivot.Center;

    /// <summary>Widens the tooltip by <see cref="ExtendedTitleSize"/>.</summary>
    public bool ExtendTitle { get; set; }

    public int ExtendedTitleSize { get; set; } = 200;

    private HintArrowDirection? Arrow => Orientation switch
    {
        Pivot.Center => null,
        Pivot.Left => HintArrowDirection.Left,
        Pivot.Right => HintArrowDirection.Right,
        Pivot.TopLeft or Pivot.Top or Pivot.TopRight => HintArrowDirection.Top,
        _ => HintArrowDirection.Bottom,
    };

    public void ShowHint()
    {
        _shown = HintUtil.Show(Widget != null ? Widget.Owner : Owner, new(Title, Description) { ExtraWidth = ExtendTitle ? ExtendedTitleSize : 0 }, Arrow);
        _shown.Done(() => _shown = null);
    }

    public void HideHint()
    {
        if (_shown != null)
            HintBubble.HideAll();
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(this, ShowHint);
}
