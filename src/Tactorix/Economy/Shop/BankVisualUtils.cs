namespace Tactorix.Economy.Shop;

public static partial class BankVisualUtils
{
    /// <summary>The pages of the bank window.</summary>
    public enum Page
    {
        Gold = 0,
        Gems = 1,
        SummonMonsters = 2,
        SummonEquip = 3,
        Inbox = 4,
        MajorSummon = 5,
        Subscription = 6,
    }

    // TODO: no page has anything waiting until the bank's modules are there.
    /// <summary>Whether the page's tab, and the hub's shop, wear a badge.</summary>
    public static bool PageNeedsPimp(Page page) => false;
}
