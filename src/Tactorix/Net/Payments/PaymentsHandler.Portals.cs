/*
 * Starts purchases that are paid on web pages or in desktop stores, and finalizes the desktop
 * ones, with one Post for each step. The web shop's token goes on to a script of the page, the
 * portal's announcement hands control back through its callback, and the desktop calls only log
 * how they ended. Nothing here tells the shop about a payment; that is left to PurchaseCheck and
 * PurchaseList of the same class.
 */
using System.Text.Encodings.Web;
using Tactorix.Serialization;
using Tactorix.Startup;

namespace Tactorix.Net.Payments;

// Purchases on web pages and in desktop stores.
public sealed partial class PaymentsHandler
{
    private const string WebShopPath = "payments/get_xsolla_token";
    private const string PortalInitPath = "payments/kongregate_init_txn";
    private const string DesktopInitPath = "payments/steam_init_txn";
    private const string DesktopFinalizePath = "payments/steam_finalize_txn";

    /// <summary>Opens the web shop in the page that the game runs in.</summary>
    public void GetXsollaToken(string additionalUserId, string gameId, string LotId, string lotStringId) =>
        Post<XsollaTokenElem, XsollaTokenResponseDecoded>(WebShopPath, new(additionalUserId, gameId, LotId, lotStringId), (_, answer) =>
        {
            // A missing answer, a missing result and a null token all end here, so the page's
            // script never runs without a token.
            if (answer?.result?.token is not { } token)
                return;
            Log.Info("OnGetXsollaToken: token receaved");
            Locator.GetService<IWebManager>()?.CallJSFunction($"xsollaInit('{JavaScriptEncoder.Default.Encode(token)}','False')");
        });

    /// <summary>Announces a purchase before the portal's shop opens.</summary>
    /// <param name="onComplete">Runs in any case, also after an error.</param>
    public void InitKongTransaction(string sku, string lotStringId, Action? onComplete) =>
        Post<PreparePurchaseRequest, PaymentResponse>(PortalInitPath, new(lotStringId, sku), (_, _) => onComplete?.Invoke());

    public void SteamPaymentCall(string steamId, string lotDescr, string lotId, string lotStringId) =>
        Post<SteamTokenElem, PaymentResponse>(
            DesktopInitPath, new(steamId, lotId, lotDescr, lotStringId),
            (error, _) => Log.Info($"SteamPaymentCall {lotId}: {error.errorType}"));

    public void SteamFinalize(string steamId, string lotId, string orderId) =>
        Post<SteamFinalizeElem, PaymentResponse>(
            DesktopFinalizePath, new(steamId, lotId, orderId),
            (error, _) => Log.Info($"SteamFinalize {lotId} {orderId}: {error.errorType}"));

    private sealed record XsollaTokenElem(string user_id, string game_id, string lot_id, string lot_string_id);

    /// <summary>
    /// The id comes before the description here, but after it in SteamPaymentCall. All four are
    /// strings, so a swapped pair would still compile.
    /// </summary>
    private sealed record SteamTokenElem(string steam_id, string lot_id, string lot_descr, string lot_string_id);

    private sealed record SteamFinalizeElem(string steam_id, string lot_id, string orderid);

    private sealed record WebShopToken(string? token);

    private sealed class XsollaTokenResponseDecoded : MvlResponseError
    {
        public WebShopToken? result { get; set; }
    }
}
