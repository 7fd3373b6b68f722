/*
 * Redeems a code on day 1 only, then marks the active articles that qualify as seen and claims
 * their rewards. Without a NewsDataController the articles are skipped, but the code has been
 * tried by then.
 */
using Tactorix.Events;
using Tactorix.Events.News;
using Tactorix.Tools.Tours;

namespace Tactorix.Tools.Players;

/// <summary>Reads the almanac's letters, and tries the code that every new server knows.</summary>
internal sealed class LettersRoutine : DailyRoutine
{
    public override TimeOfVisit When => TimeOfVisit.Gifts;

    protected override void Live()
    {
        if (Day == 1)
            Redeem("PICNIC");
        if (Locator.GetService<INewsDataController>() is not NewsDataController news)
            return;
        foreach (var letter in news.ActiveNewsArticles.Where(letter => letter.ShowPimp))
        {
            news.MarkArticleAsSeen(letter.Id);
            news.ClaimNewsRewards(letter);
            Did("almanac");
        }
    }

    private void Redeem(string code)
    {
        var isAnswered = false;
        Locator.Require<IExchangeRewardsController>().ApplyExchangeReward(code, () => isAnswered = true);
        // The answer arrives through the callback, so the rewards are dismissed only after it has
        // set the flag.
        Game.Until(() => isAnswered);
        Game.DismissRewards();
        Did("code");
    }
}
