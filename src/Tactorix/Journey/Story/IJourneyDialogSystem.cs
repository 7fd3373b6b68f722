using Tactorix.Journey.Services;

namespace Tactorix.Journey.Story;

/// <summary>Shows the dialogs of the campaign's story.</summary>
public interface IJourneyDialogSystem : IService
{
    /// <summary>Called once, while the campaign is assembled.</summary>
    void Initialize(ILocalizationService localization, IDelayedActionService delayedActionService, ITutorialService tutorialService);

    /// <param name="onDialogClose">Runs when the dialog ends; at once when there is none of that id.</param>
    void ShowDialog(int id, Action? onDialogClose);
}
