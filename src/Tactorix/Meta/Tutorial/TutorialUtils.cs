using System.Globalization;
using Tactorix.Config.GameConstants;
using Tactorix.Match;

namespace Tactorix.Meta.Tutorial;

public static partial class TutorialUtils
{
    public static bool IsMainTutorialCompleted() => Constants.LastMainTutorial;

    /// <summary>What conditions may ask about the slots of a match.</summary>
    public static Dictionary<string, string> GetBuySlotConditions(
        IParticipantsContainer participants, IModeDataProvider modeDataProvider, ITurnController turnController)
    {
        var local = participants.GetLocalParticipantController();
        var player = local?.GetParticipant();
        var mostSlots = participants.GetParticipantControllers().Select(other => other.GetParticipant().CurrentSlotsCount).DefaultIfEmpty().Max();
        return new()
        {
            ["mode_id"] = Text(modeDataProvider.GetId()),
            ["can_buy_slot"] = Text(local is { CanBuySlot: true }),
            ["not_empty_hand"] = Text(player?.GetHand().Count > 0),
            ["has_max_slots"] = Text(local is { HasMaxSlots: true }),
            ["round"] = Text(turnController.GetCurrentRound()?.GetRoundNumber() ?? 0),
            ["player_has_less_slots_then_enemy"] = Text(player?.CurrentSlotsCount < mostSlots),
        };
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static string Text(bool condition) => condition ? "true" : "false";
}
