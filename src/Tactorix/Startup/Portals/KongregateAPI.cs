/*
 * Turns calls from the game into script calls on the portal's page and takes the answers back
 * through public methods that the page calls by name. Init starts the exchange: the reply reaches
 * OnKongregateAPILoaded, which marks the portal as connected, stores who plays and puts the page
 * in its login or authorized state. What is known of the player is static, so it doesn't depend on
 * one component. Purchases go out through PurchaseItem and come back, separately, through
 * onPurchase.
 */
using System.Globalization;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Net.Payments;

namespace Tactorix.Startup.Portals;

/// <summary>
/// The portal's own functions, through the page: who plays, its shop, its statistics. The page calls the methods with a text by name.
/// </summary>
public sealed class KongregateAPI : SceneNode, IKongregateShop
{
    private const string NotConnected = "kongfalse";
    private const int LastAttempt = 3;

    private static KongregateAPI? _instance;
    private static bool _jsAPILoaded, _isGuest = true;
    private static string _username = "", _userId = "0", _gameId = "", _authtok = "";

    /// <summary>
    /// The highest values sent so far. Both start at 0, so a first value of 0 or less isn't sent.
    /// </summary>
    private int maxArmy, UserRank;

    /// <summary>
    /// A newly made item gets the class name because Ask gives the page that same name as the
    /// receiver of its answers.
    /// </summary>
    public static KongregateAPI instance => _instance != null
        ? _instance
        : _instance = SceneItem.FindNode<KongregateAPI>() ?? new SceneItem(nameof(KongregateAPI)).Add<KongregateAPI>();

    // Each property sends a new request to the page and returns the last known value.
    public bool isGuest => Asked("isGuest", nameof(SetIsGuest), _isGuest);

    public string username => Asked("getUsername", nameof(SetUsername), _username);

    public string userId => Asked("getUserId", nameof(SetUserId), _userId);

    public string authtok => Asked("getAuthTok", nameof(SetAuthTok), _authtok);

    /// <summary>
    /// Sends no request, unlike the properties above: the value changes only when
    /// OnKongregateAPILoaded, SetGameId or Forget writes it.
    /// </summary>
    public string gameId => _gameId;

    public bool isConnected => _jsAPILoaded;

    public bool jsAPILoaded
    {
        get => _jsAPILoaded;
        set => _jsAPILoaded = WebManager.WebPlatformIsInitialised = value;
    }

    private static WebManager? Web => WebManager.instance;

    public void Init() => Ask("CheckAPIExist", nameof(OnKongregateAPILoaded));

    public void StartAfterSetPlatform() => Init();

    public void ShowSignIn() => Web.Live()?.CallJSFunction("showSignInBox()");

    public void PurchaseItem(string sku)
    {
        // Decides by the last known answer, while reading the property also asks the page again
        // for the next time.
        if (isGuest)
            ShowSignIn();
        else
            Web.Live()?.CallJSFunction($"purchaseItem({WebManager.Quoted(sku)})");
    }

    public void sendArmyStrenght(int armyStrenght)
    {
        // Only a new maximum goes out: of 50, 40 and 60, the page gets 50 and 60.
        if (armyStrenght <= maxArmy)
            return;
        maxArmy = armyStrenght;
        SendStat("army_strength", armyStrenght);
    }

    public void sendUserRank(int rank)
    {
        if (rank <= UserRank)
            return;
        UserRank = rank;
        SendStat("rank", rank);
    }

    public void sendFame(int fame_rating) => SendStat("fame", fame_rating);

    public void sendGameInitialized() => SendStat("initialized", 1);

    /// <param name="userInfo">The player's number, name, token and game, between bars; the number 0 for a guest.</param>
    public void OnKongregateAPILoaded(string userInfo)
    {
        if (userInfo == NotConnected)
        {
            Log.Error("Not Connected to kongregate");
            return;
        }
        Log.Info("OnKongregateAPILoaded");
        jsAPILoaded = true;
        // "42|Ann|abc|7" gives id 42, name Ann, token abc and game 7. The fourth field may be
        // missing, but fewer than three fields or a first one that isn't a whole number throws,
        // after jsAPILoaded has been set.
        var fields = userInfo.Split('|');
        var (id, name, token) = (int.Parse(fields[0], CultureInfo.InvariantCulture), fields[1], fields[2]);
        _isGuest = id == 0;
        if (_isGuest)
        {
            Log.Info("setLoadingScreenState isGuest");
            Web.Live()?.SetNeedToLogInState(ShowSignIn);
            return;
        }
        _userId = id.ToString(CultureInfo.InvariantCulture);
        _username = name;
        _authtok = token;
        _gameId = fields.ElementAtOrDefault(3) ?? "";
        Log.Info("setLoadingScreenState SetAuthorizedState");
        Web.Live()?.SetAuthorizedState();
    }

    public void SetIsGuest(object answer)
    {
        // Only "true", in any case, makes a guest; a text that can't be parsed counts as a
        // signed-in player.
        _isGuest = bool.TryParse(answer.ToString(), out var guest) && guest;
        if (_isGuest)
            _username = "";
    }

    public void SetUsername(object answer) => _username = answer.ToString() ?? "";

    public void SetUserId(object answer) => _userId = answer.ToString() ?? "";

    public void SetAuthTok(object answer) => _authtok = answer.ToString() ?? "";

    public void SetGameId(object answer) => _gameId = answer.ToString() ?? "";

    /// <param name="result">Whether something was bought, and the transaction, with a bar between.</param>
    public void onPurchase(string result)
    {
        // "true|T1" is a purchase with transaction T1. Any first field but exactly "true" is a
        // failure, and without a bar the transaction is empty.
        var fields = result.Split('|');
        var (isBought, transaction) = (fields[0] == "true", fields.ElementAtOrDefault(1) ?? "");
        // The check is only for a purchase that succeeded, but the bank module below hears of both
        // outcomes.
        if (isBought)
            PaymentsHandler.Instance.PurchaseCheck(transaction, LastAttempt);
        Log.Info(isBought ? "Item Bought" : "Item Failed Bought");
        BankModule.instance.OnPaymentComplete(isBought, new(transaction));
    }

    /// <summary>Back to a guest of whom nothing is known, for tests.</summary>
    internal static void Forget()
    {
        _jsAPILoaded = false;
        _isGuest = true;
        _username = "";
        _userId = "0";
        _gameId = "";
        _authtok = "";
    }

    protected override void OnCreated() => Owner.Persist();

    /// <summary>
    /// The number is written culture-independently and in quotes, so a rank of 5 becomes
    /// sendStat('rank','5').
    /// </summary>
    private static void SendStat(string name, int value) =>
        Web.Live()?.CallJSFunction(string.Create(CultureInfo.InvariantCulture, $"sendStat({WebManager.Quoted(name)},'{value}')"));

    /// <summary>
    /// The known value is read before the request goes out, so the caller gets the old one even if
    /// the page answers at once; the answer shows at a later read.
    /// </summary>
    private static T Asked<T>(string function, string answerTo, T known)
    {
        Ask(function, answerTo);
        return known;
    }

    /// <summary>
    /// The page gets the method's name as text, so the answer methods must stay public under the
    /// names passed here.
    /// </summary>
    private static void Ask(string function, string answerTo) =>
        Web.Live()?.CallJSFunction(function + "()", answerTo, nameof(KongregateAPI));
}
