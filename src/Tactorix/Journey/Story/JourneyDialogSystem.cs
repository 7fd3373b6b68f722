/*
 * Looks a dialog up by its id and hands it to the window controller, which also receives the
 * services from Initialize.
 */
using Tactorix.Journey.Services;

namespace Tactorix.Journey.Story;

/// <inheritdoc/>
public sealed class JourneyDialogSystem(IJourneyDialogsStaticDataProvider dataProvider, IJourneyDialogWindowController windowController)
    : IJourneyDialogSystem
{
    public void Initialize(
        ILocalizationService localization, IDelayedActionService delayedActionService, ITutorialService tutorialService) =>
        windowController.Initialize(localization, delayedActionService, tutorialService);

    public void ShowDialog(int id, Action? onDialogClose)
    {
        // An unknown id still runs the callback, so a caller that waits for the dialog's end goes
        // on.
        if (dataProvider.GetDialogById(id) is { } dialog)
            windowController.ShowDialog(dialog, onDialogClose);
        else
            onDialogClose?.Invoke();
    }
}
