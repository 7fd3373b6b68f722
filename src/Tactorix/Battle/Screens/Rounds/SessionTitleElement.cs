/*
 * Writes the result of a battle as a title and shows at most one streak element below it. Init
 * hides the streak elements first, then activates the one for the participant's streak tier,
 * unless the result is a draw or there is no streak. HasStreak reads that outcome back, so it is
 * meaningful after Init.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Rounds;

/// <summary>Shows the result of the battle and the current streak.</summary>
public sealed class SessionTitleElement : SceneNode
{
    // From the blueprint; the streaks by their tiers.
    public LabelWidget sessionResultTitle = null!;
    public List<SessionStreakElement> streakElements = [];

    public bool HasStreak => streakElements.Exists(element => element.Owner.ActiveSelf);

    public void Init(BattleResultEnum result, IParticipantController participantController)
    {
        sessionResultTitle.Text = result switch
        {
            BattleResultEnum.WIN => Localization.Localize("#session_victory"),
            BattleResultEnum.LOSE => Localization.Localize("#session_defeat"),
            BattleResultEnum.DRAW => Localization.Localize("#session_draw"),
            _ => "",
        };
        // Hidden before the early return below, so that a streak of an earlier round does not
        // remain.
        foreach (var element in streakElements)
            element.Owner.SetActive(false);
        var (count, tier) =
            (participantController.GetParticipant().GetStreakSeries().GetStreakCount, participantController.GetStreakUpgradeStep());
        if (result == BattleResultEnum.DRAW || count < 1 || tier < 1 || streakElements.Count == 0)
            return;
        // Tiers count from 1. With three elements, tier 2 takes index 1, and tier 5 is capped to
        // index 2.
        var streak = streakElements[Math.Min(tier, streakElements.Count) - 1];
        streak.Owner.SetActive(true);
        streak.Init(result, count);
    }
}
