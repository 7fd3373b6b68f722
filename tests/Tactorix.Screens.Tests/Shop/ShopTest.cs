using Tactorix.Config.Currencies;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Lots;
using Tactorix.Economy.Shop.Tables;
using Tactorix.Meta.Hub;
using Tactorix.Player.Items;
using Tactorix.Player.Wallet;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Screens.Tests.Shop;

/// <summary>Base of the bank's tests, whose game talks to its server over a line that can fail.</summary>
public abstract class ShopTest : ScreenTest, IDisposable
{
    /// <summary>The item that spins of an event's wheel cost.</summary>
    protected const string Beans = "lucky_coin";

    private protected FaultyLine Line { get; } = new();

    protected static int Gems => UserResourceModule.instance[ResourceType.gems];

    protected static int Gold => UserResourceModule.instance[ResourceType.gold];

    protected static int BeansLeft => ItemModule.instance.GetAvailableConsumableCount(Beans);

    void IDisposable.Dispose()
    {
        Line.Dispose();
        Dispose();
    }

    protected static BankResourceLot Lot(string stringId) =>
        BankItemsDataHelper.BankResourceLotData.Single(lot => lot.StringID == stringId);

    protected static void AssertNothingIsLocked()
    {
        Assert.True(ButtonListener.AllButtonsInteractive);
        Assert.False(BankModule.instance.BuyingLotInProgress);
        Assert.False(LoadingWindow.IsInstantiatedAndShown());
    }

    private protected override ServedGame NewGame() => new() { Detour = Line.LeadTo };

    /// <summary>Starts the game again, and lets store and server deliver what they still hold.</summary>
    protected void ComeBack()
    {
        Line.Mend();
        Game.Start();
        Game.Rest(1);
        Game.AllowsErrors = false;
        Game.CheckAgreement();
    }
}
