using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Events.Views;

// The tabs of the window's sections.
public sealed partial class MiniEventsOpenPageService
{
    // From the blueprint: at least one, from which further ones are copied. Those that aren't needed are switched off.
    private List<MiniEventSectionButton> _miniEventsSectionButton = [];

    public IReadOnlyList<MiniEventSectionButton> GetSectionButtons() => _miniEventsSectionButton;

    public List<MiniEventSectionButton> GetActiveSectionButtons() => _miniEventsSectionButton.FindAll(tab => tab.Owner.ActiveSelf);

    public MiniEventSectionButton? GetSectionButtonWithCurrentType(string buttonType) =>
        GetActiveSectionButtons().Find(tab => tab.SectionType == buttonType);

    public string GetFirstSectionButtonSectionType() => _miniEventsSectionButton[0].SectionType;

    /// <summary>Shows so many tabs.</summary>
    public void SetSectionButtonsCount(int count) => _miniEventsSectionButton.GrowTo(count).ShowFirst(count);

    public void AnimateSectionButtons() => GetActiveSectionButtons().ForEach(tab => tab.AnimateShow());

    /// <summary>Updates the notification dots of the list's tabs, and of the section to which they belong.</summary>
    public void UpdateSectionPimp(MiniEventSectionButton? sectionButton, IReadOnlyList<MiniEventPageButton> activeEventButtons)
    {
        foreach (var tab in activeEventButtons)
            tab.Live()?.UpdatePimp();
        sectionButton.Live()?.UpdatePimp(activeEventButtons.Any(tab => tab != null && tab.PimpIsShown));
    }
}
