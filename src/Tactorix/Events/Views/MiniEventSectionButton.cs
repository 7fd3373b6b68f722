/*
 * Draws one section tab with two sets of looks, highlighted and normal, of which exactly one is on
 * after each change of selection. Initialize fills both sets with the same title and icon, so
 * selecting only switches objects and loads nothing. The tab doesn't select itself when clicked:
 * the window sets the click handler and calls SetSelectionState.
 */
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.EventLooks;
using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Events.Views;

/// <summary>A tab above the list of the events' window: a group of events, or the news.</summary>
public sealed class MiniEventSectionButton : SceneNode
{
    // From the blueprint.
    private CanvasText highlightedTitleText = null!;
    private CanvasText normalTitleText = null!;
    private CNVSButtonListener button = null!;
    private SceneItem highlightedBackground = null!;
    private SceneItem normalBackground = null!;
    private CanvasImage pimp = null!;
    private Animator _animator = null!;
    private CanvasImage iconSelected = null!;
    private CanvasImage iconUnselected = null!;
    [Data] private CnvsSpriteLoader? _iconSelectedLoader;
    [Data] private CnvsSpriteLoader? _iconUnselectedLoader;

    private FadingBadge? _badge;

    /// <summary>The group of events, or "redeem" or "news".</summary>
    public string SectionType { get; set; } = "";

    /// <summary>
    /// Made at first use, since it wraps pimp, which gets its value from the blueprint.
    /// </summary>
    private FadingBadge Badge => _badge ??= new(pimp);

    public void Initialize(string titleKey, bool showPimp, string iconId, string sectionType, IMiniEventIconsPreset iconsPreset)
    {
        Localization.Localize(highlightedTitleText, titleKey);
        Localization.Localize(normalTitleText, titleKey);
        // Initializing a tab again drops its selection, so the window has to select its section
        // afterwards.
        SetSelectionState(false);
        Badge.Set(showPimp);
        EventIcons.Set(iconSelected, _iconSelectedLoader, iconId, iconsPreset);
        EventIcons.Set(iconUnselected, _iconUnselectedLoader, iconId, iconsPreset);
        SectionType = sectionType;
    }

    public void SetSelectionState(bool isSelected)
    {
        highlightedBackground.SetActive(isSelected);
        highlightedTitleText.Owner.SetActive(isSelected);
        normalBackground.SetActive(!isSelected);
        normalTitleText.Owner.SetActive(!isSelected);
    }

    public void SetOnClickEvent(Action action) => ButtonEventListener.SetFunctionToButton(button, action);

    /// <summary>
    /// Runs the button's own click handler, so a forced opening takes the same path as a tap;
    /// without a handler nothing happens.
    /// </summary>
    public void ForceToOpen() => button.onClick?.Invoke();

    public void UpdatePimp(bool showPimp) => Badge.Show(showPimp);

    public void AnimateShow() => _animator.SetTrigger("ShowTrigger");

    public void Dispose()
    {
        // Icons are loaded through two loaders, so both have to be released; either may be absent.
        _iconSelectedLoader.Live()?.UnloadSprite();
        _iconUnselectedLoader.Live()?.UnloadSprite();
    }
}
