/*
 * Plays the shop window through its own buttons and checks the offers on show and the requests
 * that reach the match side. Open tells the hand and coins first, then the offers, and shows the
 * window last. A test then presses, sends new offers or lets frames pass, and reads the slots and
 * Side.Requests. The window is reached through its single instance, so Open has to come before any
 * use of Window.
 */
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Screens.UnitInfo;

namespace Tactorix.Tests.Battle.Screens;

/// <summary>The hand has four places. Friends cost 1, the slayer 5; new offers cost 2.</summary>
public sealed class ShopWindowTests : MatchScreenTest
{
    private static BattleShopWindow Window => BattleShopWindow.instance;

    /// <summary>The offers as one can see them; "-" is an empty place, "?" one that waits.</summary>
    private static string Shown => string.Join(
        ' ',
        Window.ShopMonsters.Select(slot => slot.Data?.Monster.monsterId.ToString() ?? (slot.loadingText.Owner.ActiveSelf ? "?" : "-")));

    /// <summary>
    /// The offers are 1 3 2 2 2, so place 0 costs 1 and place 1, the slayer, 5: 4 coins are one too
    /// few. Coins count before the hand, so a full hand without coins is told about the gold. In
    /// the last row the two equal cards in the hand merge with the bought one.
    /// </summary>
    [Theory]
    [InlineData("", 1, 0, "")]
    [InlineData("", 0, 0, "#notification_not_gold")]
    [InlineData("", 4, 1, "#notification_not_gold")]
    [InlineData("", 5, 1, "")]
    [InlineData("0@2:1 1@2:2 2@3:1 3@3:2", 9, 0, "#notification_full_hand")]
    [InlineData("0@2:1 1@2:2 2@3:1 3@3:2", 0, 0, "#notification_not_gold")]
    [InlineData("0@1:1 1@1:1 2@3:1 3@3:2", 9, 0, "")] // it makes room by merging
    public void A_purchase_happens_at_once_or_says_why_not(string hand, int coins, int place, string refusal)
    {
        Open(hand, coins, 1, 3, 2, 2, 2);
        Press(place);
        Assert.Equal(refusal, string.Join(' ', Told));
        var bought = refusal.Length == 0;
        // No new offers have come yet: the window itself has to empty the place at once.
        Assert.Equal(bought, Window.ShopMonsters[place].Data == null);
        Assert.Equal(bought ? 1 : 0, Side.Requests.Count(request => request.StartsWith("BuyUnit")));
        Press(place);
        Assert.Equal(bought ? 1 : 0, Side.Requests.Count(request => request.StartsWith("BuyUnit"))); // a hasty second press buys nothing
    }

    [Fact]
    public void A_bought_card_flies_off()
    {
        Open("", 9, 1, 1, 1, 1, 1);
        var card = Window.ShopMonsters[0].MonsterUnlockedContainer;
        Press(0);
        // The answer, with -1 for the empty place, must not cut the flight short: nine frames
        // later the card is still up.
        Offer(-1, 1, 1, 1, 1);
        Frames(9);
        Assert.True(card.ActiveSelf);
        Assert.True(card.Transform.LocalPosition.Y > 50);
        Frames(15);
        Assert.False(card.ActiveSelf);
        // The same card object serves the next offer, so it must come back at height 0 and not
        // where its flight ended.
        Offer(2, 2, 2, 2, 2);
        Frames(2);
        Assert.True(card.ActiveSelf);
        Assert.Equal(0, card.Transform.LocalPosition.Y);
    }

    [Fact]
    public void New_offers_are_asked_for_once()
    {
        Open("", 9, 1, 1, 1, 1, 1);
        Window.RefreshClick();
        Window.RefreshClick();
        Frames(30);
        Window.RefreshClick();
        Assert.Equal("? ? ? ? ?", Shown);
        Assert.Equal(1, Refreshes);
        Side.Tell(Record(Me, coins: 8));
        Assert.Equal("? ? ? ? ?", Shown); // the old offers don't come back for a moment
        Offer(2, 2, -1, 3, 1);
        Frames(2);
        Assert.Equal("2 2 - 3 1", Shown);
        Window.RefreshClick();
        Assert.Equal(2, Refreshes);
    }

    [Fact]
    public void A_lost_answer_does_not_close_the_shop()
    {
        Open("", 9, 1, 2, 1, 2, 1);
        Window.RefreshClick();
        // No offers arrive in all these frames, so the window gives up waiting, shows the old ones
        // again and lets the player ask anew.
        Frames(360);
        ExpectLogged("have not come");
        Assert.Equal("1 2 1 2 1", Shown);
        Window.RefreshClick();
        Assert.Equal(2, Refreshes);
    }

    [Fact]
    public void Holding_a_shop_card_shows_its_info_and_buys_nothing()
    {
        Open("", 9, 1, 1, 1, 1, 1);
        var button = Window.ShopMonsters[0].ButtonListener;
        button.onPress!(true);
        Frames(60);
        Assert.True(BattleMonsterInfo.IsInstantiatedAndShown());
        button.onPress(false);
        // The click that comes with letting go after a long hold must not buy; a press two frames
        // later does.
        button.onClick!();
        Assert.True(Window.ShopMonsters[0].HaveMonster);
        Frames(2);
        Press(0);
        Assert.False(Window.ShopMonsters[0].HaveMonster);
    }

    [Fact]
    public void Shop_changes_during_a_battles_end_are_shown_afterwards()
    {
        Open("", 9, 1, 1, 1, 1, 1);
        Window.SetLockedByAnimation(true);
        Offer(2, 2, 2, 2, 2);
        // Of two changes under the lock, the later one must be on show after it.
        Offer(3, 3, 3, 3, 3);
        Assert.Equal("1 1 1 1 1", Shown);
        Window.SetLockedByAnimation(false);
        Assert.Equal("3 3 3 3 3", Shown);
    }

    private int Refreshes => Side.Requests.Count(request => request == "RefreshShop");

    private void Open(string hand, int coins, params int[] offers)
    {
        Side.Tell(Record(Me, hand: hand, coins: coins));
        Offer(offers);
        BattleShopWindow.ShowBattleShopWindow(Shop, Battles, Player, Mode, null);
        Frames(30);
        Assert.True(BattleShopWindow.IsInstantiatedAndShown());
    }

    private static void Press(int place) => Window.ShopMonsters[place].ButtonListener.onClick!();
}
