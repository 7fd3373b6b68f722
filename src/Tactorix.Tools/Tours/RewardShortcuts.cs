using Tactorix.Battle.Data.Modes;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Heroes;
using Tactorix.Meta.Heroes.Keepsakes;
using Tactorix.Net;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Tours;

/// <summary>Short ways to the moments in which the player receives something.</summary>
internal static class RewardShortcuts
{
    /// <summary>Grants rewards in one action, each written as "resource gold 500", and returns them.</summary>
    public static List<IReward> Receive(this ServedGame game, params string[] rewards)
    {
        var granted = rewards
            .Select(reward => reward.Split(' '))
            .Select(words => RewardFactory.CreateReward(words[0], words[1], words[2])).ToList();
        game.Change(UpdateActionType.UseItem, action => granted.ForEach(reward => reward.ApplyReward(action)));
        return granted;
    }

    /// <summary>Taps the reward window as soon as it listens, after the new friends that it presents.</summary>
    public static void ClaimRewards(this ServedGame game, bool untilGone = true)
    {
        game.Until(() => BankRewardWindow.IsInstantiatedAndShown() || MagicItemUnlockWindow.IsInstantiatedAndShown());
        game.Rest(1.3f); // new friends come a second after the window
        game.UntilWindowsStand(); // a window that is still coming doesn't count as shown
        game.MeetNewKeepsakes();
        game.MeetNewFriends();
        game.MeetNewKeepsakes(); // those that waited for the friends
        game.Click(BankRewardWindow.instance.Transform.Child("Title")!);
        if (untilGone)
            game.UntilGone<BankRewardWindow>();
    }

    /// <summary>Goes from each new keepsake to its owner's page, and closes that.</summary>
    public static void MeetNewKeepsakes(this ServedGame game)
    {
        while (MagicItemUnlockWindow.IsInstantiatedAndShown())
        {
            game.Tap("Activate");
            game.Click("Back");
            game.Rest(3);
        }
    }

    /// <summary>Closes the windows of new friends, one after the other.</summary>
    public static void MeetNewFriends(this ServedGame game)
    {
        while (UnlockMonsterWindow.IsInstantiatedAndShown())
        {
            WindowManager.HideWindow(UnlockMonsterWindow.NAME);
            game.Rest(2);
        }
    }

    /// <summary>Opens the cards that a place in a Ranked match is worth, and waits until they lie.</summary>
    public static MultichestWindow DealCards(this ServedGame game, int place, Action? onClosed = null)
    {
        var league = LeagueModule.instance.GetCurrentLeague()!;
        var chest = league.GetMatchReward(ModeType.Ranked, -1)!;
        game.Change(UpdateActionType.UseItem, chest.ApplyReward);
        var input = new MatchRewardInputProvider(place, league);
        var cards = Locator.Require<IMatchRewards>().CreateMultichest(chest, input.GetFreeCount());
        MultichestWindow.ShowMultichestWindow(input, cards, cards.StartChest()).Done(() => onClosed?.Invoke());
        var window = game.UntilShown<MultichestWindow>();
        game.Rest(2);
        return window;
    }

    private static void UntilWindowsStand(this ServedGame game) =>
        game.Until(
            () => !WindowManager.instance.windows.Values.Any(window => window.isAnimating && window.Owner.ActiveInHierarchy), patience: 10);

    public static void UntilGone<T>(this ServedGame game)
        where T : WindowScriptCore<T> => game.Until(() => !WindowScriptCore<T>.instance.Owner.ActiveSelf, patience: 10);
}
