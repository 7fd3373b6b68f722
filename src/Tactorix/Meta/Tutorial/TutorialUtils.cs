/*
 * Gathers helpers for lessons: a check of the main tutorial's constant, error logs that name the
 * active lesson and step, and a match's state as text for conditions. The shorter log overload
 * looks up the registered controller and passes null if there is none or it has another type, so a
 * fault can be logged before lessons are set up. The match's state is a new dictionary on each
 * call, and later changes in the match don't reach it.
 */
using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Match;
using Tactorix.Meta.Tutorial.Engine;

namespace Tactorix.Meta.Tutorial;

public static partial class TutorialUtils
{
    public static bool IsMainTutorialCompleted() => Constants.LastMainTutorial;

    /// <summary>Logs a fault of a lesson, and at which step of which lesson it was.</summary>
    /// <param name="controller">Null before there is one.</param>
    public static void LogTutorErrorMessage(string mainInfo, TutorialController? controller) => Log.Error(
        $"{mainInfo} tutorId {controller?.ActiveTutorial?.Id} curStepEndTrigger {controller?.TutorialFlowController.CurrentStep?.EndTrigger}");

    /// <inheritdoc cref="LogTutorErrorMessage(string, TutorialController?)"/>
    public static void LogTutorErrorMessage(string mainInfo) =>
        LogTutorErrorMessage(mainInfo, Locator.GetService<ITutorialController>() as TutorialController);

    /// <summary>What conditions may ask about the slots of a match.</summary>
    public static Dictionary<string, string> GetBuySlotConditions(
        IParticipantsContainer participants, IModeDataProvider modeDataProvider, ITurnController turnController)
    {
        var local = participants.GetLocalParticipantController();
        var player = local?.GetParticipant();
        // Max throws on an empty sequence of numbers, so DefaultIfEmpty supplies 0 when there are
        // no participants.
        var mostSlots =
            participants.GetParticipantControllers().Select(other => other.GetParticipant().CurrentSlotsCount).DefaultIfEmpty().Max();
        // Without a local player the comparisons with null are false, so those flags become
        // "false" rather than missing. With 3 slots against a maximum of 5 the last flag is
        // "true", with 5 against 5 "false".
        return new()
        {
            [TutorialStartConditions.ModeId] = Text(modeDataProvider.GetId()),
            [TutorialStartConditions.CanBuySlot] = Text(modeDataProvider.CanBuySlot && local is { CanBuySlot: true }),
            [TutorialStartConditions.NotEmptyHand] = Text(player?.GetHand().Count > 0),
            [TutorialStartConditions.HasMaxSlots] = Text(local is { HasMaxSlots: true }),
            [TutorialStartConditions.RoundNumber] = Text(turnController.GetCurrentRound()?.GetRoundNumber() ?? 0),
            [TutorialStartConditions.PlayerHasLessSlotsThenEnemy] = Text(player?.CurrentSlotsCount < mostSlots),
        };
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Lower case, unlike bool.ToString(), which gives "True" and "False".
    /// </summary>
    private static string Text(bool condition) => condition ? "true" : "false";
}
