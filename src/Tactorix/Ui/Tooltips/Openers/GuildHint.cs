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

    public void ShowHint() => (_shown = HintUtil.ShowTitleTextHint(Widget != null ? Widget.Owner : Owner, Title, Description)).Done(() => _shown = null);

    public void HideHint()
    {
        if (_shown != null)
            HintBubble.HideAll();
    }

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(this, ShowHint);
}
