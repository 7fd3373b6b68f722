using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Meta.Guilds.Screens;

/// <summary>A guild's badge. The name of its template is what the guild keeps of it.</summary>
public sealed class GuildBadge : SceneNodeExt
{
    private bool _showAllMode;
    private Action<string>? onSelect;

    // From the blueprint.
    private SpriteWidget? BG;
    private ChangeStateButton SelectButton = null!;
    private List<Widget> WidgetChildren = [];

    /// <summary>Whether it is the selected one.</summary>
    public bool Select { get; set; }

    /// <summary>Whether it is one of several to choose from, with a background and a button.</summary>
    public bool ShowAllMode
    {
        get => _showAllMode;
        set
        {
            _showAllMode = value;
            if (BG != null)
                BG.Owner.SetActive(value);
            SelectButton.SetEnabled(value);
        }
    }

    /// <param name="onSelectAction">Gets the badge's name when the player taps it.</param>
    public void Init(bool select, bool showAllMode, Action<string>? onSelectAction)
    {
        Select = select;
        ShowAllMode = showAllMode;
        onSelect = onSelectAction;
    }

    public override void SetIgnoreWidgetBoundsInChildren() => WidgetChildren.ForEach(widget => widget.IgnoreBounds = true);

    protected override void OnStarted() => ButtonEventListener.AddFunctionToButton(SelectButton, OnSelectButtonClick);

    private void OnSelectButtonClick()
    {
        if (_showAllMode)
            onSelect?.Invoke(Name);
    }
}
