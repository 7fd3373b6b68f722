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

    /// <summary>Has no effect: the tooltip grows with its title.</summary>
    public bool ExtendTitle { get; set; }

    public int ExtendedTitleSize { get; set; } = 200;

    public void ShowHint()
    {
        var origin = Widget != null ? Widget.Owner : Owner;
        if (Orientation != Pivot.Center)
            Hint.ApplyCustomArrowState(
                Orientation is Pivot.Left or Pivot.Right ? Orientation : Orientation < Pivot.Left ? Pivot.Top : Pivot.Bottom);
        _shown = HintUtil.ShowTitleTextHint(origin, Title, Description);
        _shown.Done(() => _shown = null);
    }

    public void HideHint()
    {
        if (_shown != null)
            Hint.Hide();
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(this, ShowHint);
}
