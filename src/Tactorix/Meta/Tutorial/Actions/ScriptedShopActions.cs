using Tactorix.Match;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Tutorial;

namespace Tactorix.Meta.Tutorial.Actions;

// What the shops of a tutorial match offer, and what the computer players take. It holds until it is used up or changed by another action.

internal static class TutorialSeats
{
    private static IParticipantsContainer Participants =>
        Locator.GetService<IBattleController>()?.GetCurrentMatch()?.GetParticipants()
        ?? throw new InvalidOperationException("There is no match");

    public static string LocalPlayer => Participants.GetLocalParticipantController()!.GetParticipant().GetUid();

    public static List<string> Opponents =>
        [.. Participants.GetParticipantControllers().Where(player => !player.IsLocal()).Select(player => player.GetParticipant().GetUid())];
}

/// <summary>The player's next shop offers only these monsters.</summary>
public sealed class ReplaceUserShopAction(string attributes, ITutorialMatchController matchController)
    : TutorialAction<ReplaceUserShopAction.Attributes>(TutorialActionType.ReplaceUserShop, attributes)
{
    public sealed class Attributes
    {
        /// <summary>Monsters, one for each place.</summary>
        public List<int> Units { get; set; } = [];
    }

    public override void Execute() =>
        matchController.GetShopController()!.ReplaceShopUnits(TutorialSeats.LocalPlayer, new() { ExcludeMonsters = [.. Data.Units] });
}

/// <summary>The player's next shops begin with these.</summary>
public sealed class UserShopQueueAction(string attributes, ITutorialMatchController matchController)
    : TutorialAction<UserShopQueueAction.Attributes>(TutorialActionType.UserShopQueue, attributes)
{
    public sealed class Attributes
    {
        public List<int> Units { get; set; } = [];
    }

    public override void Execute() => matchController.GetShopController()!.AddMonstersToQueue(TutorialSeats.LocalPlayer, Data.Units);
}

/// <summary>The next shop of every computer player offers these monsters, and the computer player buys them.</summary>
public sealed class GiveEnemyUnit(string attributes, ITutorialMatchController matchController)
    : TutorialAction<GiveEnemyUnit.Attributes>(TutorialActionType.GiveEnemyUnit, attributes)
{
    private const int ShopSize = 4;

    public sealed class Attributes
    {
        /// <summary>One for each place; an empty place is <see cref="LocalShopController.EmptyPlace"/>.</summary>
        public List<int> UnitIds { get; set; } = [];
    }

    public override void Execute()
    {
        var (shop, ai) = (matchController.GetShopController()!, matchController.GetAiController()
            ?? throw new InvalidOperationException("Nobody else buys in this match"));
        while (Data.UnitIds.Count < ShopSize)
            Data.UnitIds.Add(LocalShopController.EmptyPlace);
        foreach (var opponent in TutorialSeats.Opponents)
        {
            shop.ReplaceShopUnits(opponent, new() { ExcludeMonsters = [.. Data.UnitIds] }); // a copy: what is bought leaves the row
            for (var place = 0; place < Data.UnitIds.Count; place++)
                if (Data.UnitIds[place] != LocalShopController.EmptyPlace)
                    ai.InjectDecision(
                        opponent,
                        new() { decisionType = AiDecision.DecisionType.BuyUnit, unitToBuy = Data.UnitIds[place], positionInShop = place });
        }
    }
}

/// <summary>Computer players take the shop as it comes.</summary>
public sealed class DisableEnemyShopRefresh(ITutorialMatchController matchController)
    : TutorialAction(TutorialActionType.DisableEnemyShopRefresh)
{
    public override void Execute() => matchController.GetAiController()!.SetRefreshShopLocked(true);
}

public sealed class EnableEnemyShopRefresh(ITutorialMatchController matchController)
    : TutorialAction(TutorialActionType.EnableEnemyShopRefresh)
{
    public override void Execute() => matchController.GetAiController()!.SetRefreshShopLocked(false);
}
