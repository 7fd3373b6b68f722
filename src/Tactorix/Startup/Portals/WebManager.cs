using System.Text.Encodings.Web;
using static Tactorix.Assets.Sounds.SoundManager;

namespace Tactorix.Startup.Portals;

/// <summary>
/// Talks to the page that the game runs in, and learns from its address which portal that is. A component of the main scene; the page calls
/// its methods by name. As a program of its own the game has no page, and only falls silent while another window has the focus.
/// </summary>
public sealed class WebManager : SceneNode, IWebManager
{
    private const string urlRedeem = "redeem=", urlFbRedeem = "request_ids=", utmStatiCampaign = "utm_campaign=";
    private const string PortalGameMark = "kongregate_game_id";

    private static readonly SoundType[] Muted = [SoundType.SfxMaster, SoundType.Music, SoundType.Ambient, SoundType.UiSound];
    private static WebManager? _instance;

    /// <summary>Null where there is none.</summary>
    public static IHostPage? Page { get; set; }

    /// <summary>The code of the friend who invited the player, from the page's address.</summary>
    public static string ParentRedeemCode { get; private set; } = "";

    /// <summary>Whether the portal has identified the player.</summary>
    public static bool WebPlatformIsInitialised { get; set; }

    /// <summary>Null without the main scene.</summary>
    public static WebManager? instance => _instance != null ? _instance : _instance = SceneItem.Find("WebManager")?.Get<WebManager>();

    /// <summary>The hosts of the portals that this build is served on. None by default.</summary>
    public List<PortalHost> hosts { get; set; } = [];

    /// <summary>The name of the scene item that receives the page's replies.</summary>
    public static string getGONameJSToReturn() => LoginHelper.currentArea switch
    {
        PlayingArea.KONGREGATE => nameof(KongregateAPI),
        PlayingArea.ARMOR or PlayingArea.GAMESITE => nameof(ArmorAPI),
        PlayingArea.FBCANVAS => nameof(WebManager),
        _ => "",
    };

    public void CallJSFunction(string functionCall) => Page?.Call(functionCall, null, null);

    /// <param name="callback">A method of the item's component, which gets the result.</param>
    public void CallJSFunction(string functionCall, string callback, string SceneItemName) =>
        Page?.Call(functionCall, callback, SceneItemName);

    public void SetNeedToLogInState(Action OnLoginClick) => Page?.SetNeedToLogInState(OnLoginClick);

    public void SetAuthorizedState() => Page?.SetAuthorizedState();

    public void CopyToClipBoard(string text) => CallJSFunction($"copyToClipboard({Quoted(text)})");

    /// <summary>A text as a literal of the page's script.</summary>
    public static string Quoted(string text) => $"'{JavaScriptEncoder.Default.Encode(text)}'";

    /// <summary>Called by the page with its whole address.</summary>
    public void OnCheckHost(string currentHost)
    {
        Log.Info("***getHostName" + currentHost);
        var url = new Uri(currentHost);
        Log.Info("url.Host" + url.Host);
        if (hosts.Find(host => host.name.Equals(url.Host, StringComparison.OrdinalIgnoreCase)) is { } known
            && (!known.servesFiles || currentHost.Contains(PortalGameMark, StringComparison.Ordinal)))
            Enter(known.area);
        ReadQuery(url.Query);
    }

    protected override void OnCreated()
    {
        LoginHelper.InitAdvertisingId();
        LoginHelper.currentArea = PlayingArea.GOOGLEPLAY;
    }

    protected override void OnAppFocusChanged(bool focused)
    {
        if (focused)
            RestoreVolumeFromPrefs(false);
        else
            Array.ForEach(Muted, type => SetSoundVolume(type, 0, saveToPrefs: false));
    }

    private static void Enter(PlayingArea area)
    {
        LoginHelper.currentArea = area;
        PortalServices.Register();
        if (area == PlayingArea.KONGREGATE)
            KongregateAPI.instance.Init();
        else if (area == PlayingArea.ARMOR)
            ArmorAPI.instance.Init();
        else if (area == PlayingArea.FBCANVAS)
            WebPlatformIsInitialised = true;
    }

    private static void ReadQuery(string query)
    {
        string[] known = [urlRedeem, urlFbRedeem, utmStatiCampaign];
        if (!known.Any(name => query.Contains(name, StringComparison.Ordinal)))
            return;
        if (query.TrimStart('?').Split('&').FirstOrDefault(part => part.Contains(urlRedeem, StringComparison.Ordinal)) is not { } code)
            return;
        ParentRedeemCode = code.Replace("?" + urlRedeem, "").Replace(urlRedeem, "");
        Log.Info("setRedeem" + ParentRedeemCode);
    }
}

/// <summary>A host that the game's page may come from.</summary>
public sealed class PortalHost
{
    public string name { get; set; } = "";
    public PlayingArea area { get; set; }

    /// <summary>It serves the game's files for others, too, so only an address that names the portal's game counts.</summary>
    public bool servesFiles { get; set; }
}
