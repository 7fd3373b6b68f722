/*
 * Builds the shop's services and publishes them through Locator, where features find them by
 * interface. One BankModule instance serves three of those interfaces, so they share its records,
 * while the subscription modules are constructed here around a single save record.
 * InitializeSubscriptionModule needs the subscription table to be registered beforehand and throws
 * without it.
 */
using Tactorix.Economy.Shop.Payments;
using Tactorix.Economy.Shop.Screens;
using Tactorix.Economy.Shop.Subscriptions;
using Tactorix.Economy.Shop.Tables;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop;

/// <summary>Sets up the bank at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class BankServices
{
    public static void RegisterScreens() => Locator.Register<IBankErrorVisualization>(new BankErrorWindow.Service());

    /// <summary>Registered early, because a support request lists payments, even after an error has unloaded the profile.</summary>
    public static void LoadBank()
    {
        Locator.Register<IBankModule>(BankModule.instance);
        Locator.Register<IPurchaseModule>(BankModule.instance);
        Locator.Register<IPurchases>(BankModule.instance);
        Locator.Register<ISummonLots>(new SummonLots());
    }

    public static void InitializeSubscriptionModule()
    {
        var table = Locator.GetService<ISubscriptionsDataHelper>()
            ?? throw new InvalidOperationException("The subscriptions have not been read");
        var bit = new SubscriptionBit();
        // Loaded before the modules are built on it. They and the locator all hold this one
        // object, so a change made through one is seen by the others.
        bit.Load();
        var collect = new CollectSubscriptionModule(bit);
        var module = new SubscriptionsModule(bit, new PurchaseSubscriptionModule(bit, collect), collect);
        // The monthly cards are set before registration, so the locator never hands out this
        // module unconfigured.
        module.InitConfig(table.MonthlyCardsData);
        Locator.Register<ISubscriptionBit>(bit);
        Locator.Register<ISubscriptionsModule>(module);
    }

    /// <summary>Call it when all modules are loaded.</summary>
    public static void InitializePurchasing(bool isReload) => InAppManager.instance.InitializePurchasing(isReload);

    public static void Reset() => InAppManager.Reset();

    private sealed class SummonLots : ISummonLots
    {
        /// <summary>
        /// These are the same three pages that BankVisualUtils.IsSummonPage accepts, so the two
        /// must change together; Gold, for example, throws.
        /// </summary>
        public IReadOnlyList<ISummonLot> GetSummonLots(Page page) => page switch
        {
            Page.SummonMonsters => SummonMonstersDataHelper.SummonData,
            Page.MajorSummon => SummonMonstersDataHelper.MajorSummonData,
            Page.SummonEquip => SummonEquipDataHelper.SummonData,
            _ => throw new ArgumentOutOfRangeException(nameof(page), page, "The page has no summons"),
        };
    }
}
