/*
 * Checks the collection window: its filters, the freshness of its cards, which friends count as
 * seen, and how the cards fill the screen. Shown gives the listed friends in order, and Everybody
 * is the number to expect when no filter narrows them. The tests share one headless host with
 * their game, so they can change the size of the screen while it runs.
 */
using Enginekit.Platform.Headless;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Heroes.Collection;
using Tactorix.Meta.Heroes.Info;
using Tactorix.Player.Army;
using Tactorix.Player.Identity;
using Tactorix.Tools.Tours;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Screens.Tests.Friends;

public class CollectionTests : ScreenTest
{
    private readonly HeadlessHost _host = new();

    /// <summary>
    /// Field initialisers run before this body, so _host exists by the time the game is made with
    /// it. The game is needed early because some tests start with static helpers.
    /// </summary>
    public CollectionTests() => _ = Game;

    private static int Everybody => MonsterDataHelper.MonstersCanCollect.Count;

    private static IEnumerable<int> Shown => MetaWindow.instance.ShownMonsters.Select(monster => monster.monsterId);

    [Fact]
    public void Filters_combine_refuse_what_nobody_fits_and_outlast_a_page_but_not_the_window()
    {
        // The same rows serve whichever filter is open, which is why Choose and the click further
        // down can both use them.
        var rows = Game.OpenCollection().Top.GetMetaDropList().Rows;
        Assert.Equal(Everybody, Shown.Count());
        Choose("Race", 0);
        // The expected list is worked out from the race of friend 1, and the comparison covers the
        // order as well.
        var relatives = MonsterDataHelper.MonstersCanCollect
            .Where(monster => monster.race == MonsterDataHelper.GetMonsterById(1)!.race)
            .Select(monster => monster.monsterId).ToList();
        Assert.Equal(relatives, Shown);

        Choose("Class", 2); // the Empire has no thief
        Assert.True(FlyText.IsActive);
        Assert.Equal(relatives, Shown);
        // The refused choice leaves the list open, so another row can be clicked without tapping
        // the filter again. Race and class together leave friend 1 alone.
        Game.Click(rows[0]);
        Game.Rest();
        Assert.Equal([1], Shown);

        Game.OpenFriend(1);
        Game.Tap("Back");
        Assert.Equal([1], Shown);
        Game.Tap("TopLeft/Back");
        Game.OpenCollection();
        Assert.Equal(Everybody, Shown.Count());

        void Choose(string filter, int row)
        {
            Game.Tap("Filters/" + filter);
            Game.Click(rows[row]);
            Game.Rest(0.3f);
        }
    }

    [Fact]
    public void The_equipment_filter_lists_friends_with_better_pieces_available()
    {
        MetaWindow.ShowMetaWindow(filters: new(equipState: EquipState.EquipBest));
        Game.Rest();
        // Without equipment the filter fits nobody, and the window then shows everybody instead of
        // an empty list.
        Assert.Equal(Everybody, Shown.Count());
        Game.Tap("TopLeft/Back");

        Game.GrantEquipment("paper_hat_1");
        MetaWindow.ShowMetaWindow(filters: new(equipState: EquipState.EquipBest));
        Game.Rest();
        // Both sides are sorted, so this compares who is listed and not in which order.
        Assert.Equal(UserArmyModule.instance.GetAvailableToPromoteMonsters().Select(monster => monster.monsterId).Order(), Shown.Order());
        Game.OpenFriend(1);
        // Friend 1 puts on the one hat there is, so nobody has a better piece waiting and
        // everybody is shown again.
        Game.Tap("Sheet/Drawer/Best");
        Game.Tap("Back");
        Assert.Equal(Everybody, Shown.Count());
        Game.CheckAgreement();
    }

    [Fact]
    public void The_cards_are_up_to_date_when_a_page_gives_them_free()
    {
        var card = Game.OpenCollection().Cards.visualAdapters[0];
        Game.OpenFriend(1);
        var before = card.Data;
        Game.Click("Back");
        // One step is enough for new data while the page is still closing. After the animation it
        // must be the same object, so the card does not change a second time in view.
        Game.Step();
        var now = card.Data;
        Assert.NotSame(before, now);
        Assert.True(MonsterInfoWindow.instance.isAnimating);
        Game.Rest();
        Assert.Same(now, card.Data);
    }

    [Fact]
    public void The_cards_are_up_to_date_after_a_visit_to_the_shop()
    {
        var cards = Game.OpenCollection().Cards;
        WindowSwitcher.GoToBank(BankVisualUtils.Page.SummonMonsters);
        Game.Rest(2);
        // The souls arrive while the shop covers the collection, so the card has to catch up on
        // the way back.
        Game.Receive("monster 1 40");
        Game.Back();
        Game.Rest();
        var count = cards.visualAdapters
            .First(card => card.Data.monterData.monsterId == 1).VisualElement!.Transform
            .Child("Foot/Face/PromoteBar/Count")!;
        // The label starts with the souls owned: 40 of them would read "40/" and then the rest.
        Assert.StartsWith($"{UserArmyModule.instance.GetMonster(1)!.souls}/", count.Get<LabelWidget>()!.Text);
    }

    [Fact]
    public void A_new_friend_counts_as_seen_only_when_his_card_has_been_in_view()
    {
        // Makes every collectable friend new, so that the first, in view, and the last, out of
        // view, differ by that alone.
        UserArmyModule.instance.EnableToPromote([.. MonsterDataHelper.MonstersCanCollect.Select(monster => monster.monsterId)]);
        Game.OpenCollection();
        Game.Rest(4);
        Assert.True(AttributeModule.instance.MonstersInfoShown(Shown.First()));
        Assert.False(AttributeModule.instance.MonstersInfoShown(Shown.Last()));

        var cards = MetaWindow.instance.Cards;
        Game.Hand.Wheel(cards.Transform, -3); // between the shelves
        Game.Rest();
        Assert.True(cards.scroll.DragAmount.X > 0);
        Game.CheckAgreement();
    }

    [Fact]
    public void The_cards_fill_a_wide_window_from_its_edge()
    {
        // The second round repeats the check in a reopened window, which starts at the wide shape
        // left by the first.
        for (var opening = 0; opening < 2; opening++)
        {
            var cards = Game.OpenCollection().Cards;
            _host.Width = _host.Height * 2;
            Game.Rest();
            var shown = CountFromTheEdge();
            _host.Width = _host.Height * 3;
            Game.Rest();
            Assert.True(CountFromTheEdge() > shown);
            Game.Tap("TopLeft/Back");

            // Counts the cards that have a visual object, after making sure that the list has not
            // been scrolled off its start. A wider screen must give more of them.
            int CountFromTheEdge()
            {
                Assert.Equal(0, cards.scroll.DragAmount.X, 0.001f);
                return cards.visualAdapters.Count(card => card.HaveVisualObject);
            }
        }
    }

    private protected override ServedGame NewGame() => new() { Host = _host };
}
