using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Player.Wallet;

namespace Tactorix.Tools.Players;

/// <summary>Finds the free cards refilled, and turns those of each match over.</summary>
internal sealed class CardsRoutine : DailyRoutine
{
    private const int SpareGems = 150;

    public override TimeOfVisit When => TimeOfVisit.Gifts;

    private static IMultichestCounter Counter => Locator.Require<IMultichestCounter>();

    /// <summary>Turns the free cards over, one by one or all at once, and now and then buys one more.</summary>
    public static void Turn(IMatchRewardController? cards, Random chance)
    {
        if (cards == null)
            return;
        for (var left = chance.Next(cards.FreeRewardsRemaining + 1); left > 0; left--)
            cards.ApplyNext(out _);
        cards.ApplyAll();
        if (UserResourceModule.instance[ResourceType.gems] > SpareGems && chance.Next(4) == 0)
            cards.ApplyNext(out _);
    }

    public override string Standing() => $"{Counter.GetCurrentCounter()} cards";

    protected override void Live()
    {
        Game.Check(
            Counter.GetCurrentCounter() >= Counter.GetConstants().MultichestCounterMax, "The free cards have not been refilled overnight");
        Game.CheckAgreement();
    }
}
