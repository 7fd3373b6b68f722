/*
 * Connects the portal's web page with the game's payments. The page first hands over the user's
 * id, which PurchaseItem needs to request a token for the shop. After a payment it reports the
 * invoice through setPayStatus and then calls onXsollaClose, which has the purchase checked and
 * tells the bank the outcome. The id and the payment's state are static, so they don't depend on
 * one instance.
 */
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Net.Payments;
using Tactorix.Ui.Framework;

namespace Tactorix.Startup.Portals;

/// <summary>Portals that sell through the web shop. The page calls the methods in lower case by name.</summary>
public sealed class ArmorAPI : SceneNodeExt, IArmorShop
{
    private const int LastAttempt = 3;

    private static ArmorAPI? _instance;
    private static string _user_armor_id = "", invoiceId = "";
    private static bool PayIsDone;

    public static ArmorAPI instance => _instance != null
        ? _instance
        : _instance = SceneItem.FindNode<ArmorAPI>() ?? new SceneItem(nameof(ArmorAPI)).Add<ArmorAPI>();

    /// <summary>The web shop's number for this game on the portal; a setting of the build, as is the next.</summary>
    public static string xsollaProjectIdArmor { get; set; } = "";

    public static string xsollaProjectIdSite { get; set; } = "";

    public string user_armor_id => _user_armor_id;

    public void Init()
    {
    }

    /// <summary>
    /// Does nothing in other areas. The user's id is empty until getUserIdCallback has run.
    /// </summary>
    public void PurchaseItem(string sku, string lotStringId)
    {
        if (LoginHelper.currentArea is PlayingArea.ARMOR or PlayingArea.GAMESITE)
            PaymentsHandler.Instance.GetXsollaToken(
                _user_armor_id, LoginHelper.currentArea == PlayingArea.ARMOR ? xsollaProjectIdArmor : xsollaProjectIdSite,
                sku, lotStringId);
    }

    public void getUserIdCallback(string userId)
    {
        // Stored before the platform is reported as initialised, so that whoever reacts to that
        // finds the id.
        _user_armor_id = userId;
        WebManager.WebPlatformIsInitialised = true;
        WebManager.instance.Live()?.SetAuthorizedState();
    }

    /// <param name="invoice">A number or a text.</param>
    public void setPayStatus(object invoice)
    {
        Log.Info((invoice is int ? "setPayStatus int" : "setPayStatus") + invoice);
        invoiceId = invoice.ToString() ?? "";
        PayIsDone = true;
    }

    public void onXsollaClose()
    {
        // Copied and reset before anything is called, so one payment counts once: after
        // setPayStatus(123), the first close passes on "123" as paid, and a second close reports a
        // failure with an empty transaction.
        var (isPaid, transaction) = (PayIsDone, invoiceId);
        PayIsDone = false;
        invoiceId = "";
        if (isPaid)
            PaymentsHandler.Instance.PurchaseCheck(transaction, LastAttempt);
        Log.Info(isPaid ? "Item Bought" + transaction : "Item Failed Bought");
        BankModule.instance.OnPaymentComplete(isPaid, new(transaction));
    }

    protected override void OnCreated() => Owner.Persist();
}
