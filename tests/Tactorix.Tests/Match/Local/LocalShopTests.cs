/*
 * Checks which row a player's shop shows after a refresh, and which monsters go back to the pool.
 * Show sets a known row and clears Returned; the test then locks, scripts or queues offers,
 * refreshes, and compares Row.
 */
namespace Tactorix.Tests.Match.Local;

public sealed class LocalShopTests : LocalMatchTest
{
    public LocalShopTests() => Begin();

    private string Row => string.Join(' ', Shop.GetPlayer(Me)!.monsters);

    [Fact]
    public void A_locked_shop_keeps_what_was_not_bought()
    {
        Show(3, 2, 1);
        Shop.BuyUnit(Me, 1);
        Offers.Enqueue([1, 3, 2]);

        // The kept 3 and 1 stay in place and the bought place takes the 3 drawn for the same
        // index. The unused 1 and 2 go back.
        Shop.RefreshLockedShop(Me, 2, new());

        Assert.Equal("3 3 1", Row);
        Assert.Equal([1, 2], Returned);
    }

    [Fact]
    public void The_tutorial_replaces_a_row_once()
    {
        Show(2, 2, 2);
        // Despite its name, ExcludeMonsters holds the very row that will be shown.
        Shop.ReplaceShopUnits(Me, new() { ExcludeMonsters = [3, 3, -1] });
        Assert.Equal("2 2 2", Row); // not before the next refresh

        Shop.RefreshShop(Me);
        Assert.Equal("3 3 -1", Row);
        Assert.Equal(3, Returned.Count);

        Shop.RefreshShop(Me);
        Assert.Equal("1 1 1", Row);
        Assert.Equal([2, 2, 2], Returned); // the scripted row was never in the pool
    }

    [Fact]
    public void Queued_offers_come_first_and_never_cost_the_pool_a_copy()
    {
        Show(2, 2, 2);
        Shop.ReplaceShopUnits(Me, new() { ExcludeMonsters = [3, 3, 3] });
        Shop.AddMonstersToQueue(Me, [3, 2, 3, 2]);

        // Queued monsters are used up first, with the pool filling the second row, and the
        // scripted row waits until the queue is empty. Queued monsters go back to the pool on the
        // next refresh, scripted ones do not.
        Assert.Equal(["3 2 3", "2 1 1", "3 3 3", "1 1 1"], Enumerable.Range(0, 4).Select(_ =>
        {
            Shop.RefreshShop(Me);
            return Row;
        }));
        Assert.Equal([2, 2, 2, 3, 2, 3, 2, 1, 1], Returned);
    }

    [Fact]
    public void A_forgotten_replacement_does_not_come_any_more()
    {
        Show(2, 2, 2);
        Shop.ReplaceShopUnits(Me, new() { ExcludeMonsters = [3, 3, 3] });
        Shop.RemoveUnitsReplace(Me);

        Shop.RefreshShop(Me);

        Assert.Equal("1 1 1", Row);
        Assert.Equal([2, 2, 2], Returned);
    }

    private void Show(params int[] row)
    {
        // Clearing comes last, because the refresh itself returns the row shown before.
        Offers.Enqueue([.. row]);
        Shop.RefreshShop(Me, 1, new());
        Returned.Clear();
    }
}
