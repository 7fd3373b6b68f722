/*
 * Forwards the campaign's events to the tutorial controller as text triggers, and its requests for
 * dialogs to the dialog system. Both are looked up at each call, so they may appear or go while
 * this service lives.
 */
using Tactorix.Journey.Story;
using Tactorix.Meta.Tutorial;

namespace Tactorix.Journey.Services;

/// <summary>The campaign's way to the tutorial and to the story's dialogs.</summary>
public interface ITutorialService
{
    bool IsTutorialCompleted { get; }

    bool IsTutorialActive { get; }

    bool IsTrophyScreenClaimActive();

    /// <summary>The host's pin has arrived on the cell.</summary>
    void TriggerCellReaching(Cell cellData);

    void TriggerCloudAnimationEnd();

    /// <param name="onDialogClose">Runs at once when there is no such dialog.</param>
    void ShowDialogue(int id, Action? onDialogClose);

    void SectorShown(Cell cellData);

    void ReceiveTrigger(string trigger, IReadOnlyDictionary<string, string>? parameters = null);
}

/// <inheritdoc/>
public sealed class JourneyTutorialService : ITutorialService
{
    public bool IsTutorialCompleted => false;

    public bool IsTutorialActive => false;

    public bool IsTrophyScreenClaimActive() => false;

    /// <summary>
    /// The cell's text form is part of the trigger's name, so changing how a Cell is written as
    /// text changes the triggers sent here and in SectorShown.
    /// </summary>
    public void TriggerCellReaching(Cell cellData) => ReceiveTrigger($"{TutorialTriggers.JourneyBossReached}{cellData}");

    public void TriggerCloudAnimationEnd()
    {
    }

    /// <summary>
    /// Without a dialog system the callback runs before this method returns, so that a caller
    /// waiting for the close still goes on.
    /// </summary>
    public void ShowDialogue(int id, Action? onDialogClose)
    {
        if (Locator.GetService<IJourneyDialogSystem>() is { } dialogs)
            dialogs.ShowDialog(id, onDialogClose);
        else
            onDialogClose?.Invoke();
    }

    public void SectorShown(Cell cellData) => ReceiveTrigger($"journey_sector_shown_{cellData}");

    /// <summary>
    /// A trigger sent while there is no controller is dropped, not kept for later.
    /// </summary>
    public void ReceiveTrigger(string trigger, IReadOnlyDictionary<string, string>? parameters = null) =>
        Locator.GetService<ITutorialController>()?.ReceiveTrigger(trigger, parameters);
}
