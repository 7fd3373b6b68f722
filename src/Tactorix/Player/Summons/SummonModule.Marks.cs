using Tactorix.Analytics;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Tutorial;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Player.Summons;

// The summons that the bank marks because the player can pay for them with collected resources.
public sealed partial class SummonModule
{
    /// <summary>Whether the lot's price is shown in what is paid instead of money.</summary>
    public static bool IsEssencePrice(ISummonLot lot) => lot.HaveEssenceForBuy || lot.CanBuyOnlyWithEssense;

    /// <summary>For the lot of many summons: marked until the player has seen it.</summary>
    public static bool IsNeedShowPimpForUpdateX10(ISummonLot lot) => !lot.IsVisited && (lot.HaveEssenceForBuy || lot.HaveGemsForBuy);

    public static bool IsNeedShowPimpForMonsterSummon(Page page) =>
        GetCurrentSummons(page).Exists(lot => lot.HaveEssenceForBuy || IsNeedShowPimpForUpdateX10(lot.GetMultipliedLot()));

    public static bool IsNeedShowPimpForEquipSummon(Page page) =>
        GetCurrentSummons(page).Exists(lot => lot.HaveEssenceForBuy || lot.GetMultipliedLot().HaveEssenceForBuy);

    public static bool IsNeedShowPimpLot(Page page, ISummonLot lot)
    {
        switch (page)
        {
            case Page.Gold or Page.Gems:
                return lot.ShowPimp && TutorialUtils.IsMainTutorialCompleted();
            case Page.SummonMonsters or Page.MajorSummon when lot.IsMultiplied:
                return IsNeedShowPimpForUpdateX10(lot);
            case Page.SummonMonsters or Page.MajorSummon or Page.SummonEquip:
                return lot.HaveEssenceForBuy;
            default:
                ExceptionDirectiveSolver.GenerateException(new NotSupportedException($"The page {page} has no lots to mark"));
                return false;
        }
    }

    /// <summary>The player has seen the page.</summary>
    public static void SetVisitedPage(Page page)
    {
        foreach (var lot in GetCurrentSummons(page))
        {
            if (IsNeedShowPimpLot(page, lot.GetMultipliedLot()))
                lot.GetMultipliedLot().SetVisited();
            lot.SetVisited();
        }
    }
}
