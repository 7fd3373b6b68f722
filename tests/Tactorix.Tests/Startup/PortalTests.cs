/*
 * Checks how the web build finds out from the page's address which portal hosts it, and what it
 * then tells that portal. The constructor gives a WebManager two known hosts and puts the
 * recording Page in place of the browser. Tests feed an address to OnCheckHost, which brings up
 * KongregateAPI, and then compare the script calls that Page has collected. Page, area and portal
 * are static state, so Dispose has to put them back. The in-memory files of WebPlayerFile are
 * tested here too and need no portal.
 */
using Tactorix.Economy.Shop.Payments;
using Tactorix.Startup;
using Tactorix.Startup.Portals;

namespace Tactorix.Tests.Startup;

public sealed class PortalTests : GameTest
{
    private readonly Page _page = new();
    /// <summary>
    /// Read by a field initializer, so before the constructor or a test can change the static area;
    /// Dispose writes it back.
    /// </summary>
    private readonly PlayingArea _area = LoginHelper.currentArea;
    private readonly WebManager _web;

    public PortalTests()
    {
        _web = Place<WebManager>();
        _web.hosts =
        [
            new() { name = "games.example.org", area = PlayingArea.KONGREGATE },
            new() { name = "files.example.org", area = PlayingArea.KONGREGATE, servesFiles = true },
        ];
        WebManager.Page = _page;
    }

    public override void Dispose()
    {
        WebManager.Page = null;
        WebManager.WebPlatformIsInitialised = false;
        LoginHelper.currentArea = _area;
        KongregateAPI.Forget();
        base.Dispose();
    }

    /// <summary>
    /// The host must match as a whole but in either case: GAMES.example.org counts, a longer name
    /// that merely begins with a known host does not. A host with servesFiles counts only when the
    /// query carries kongregate_game_id.
    /// </summary>
    [Theory]
    [InlineData("https://games.example.org/tactorix?redeem=K7M&x=1", PlayingArea.KONGREGATE, "K7M")]
    [InlineData("https://GAMES.example.org/?a=1&redeem=AB", PlayingArea.KONGREGATE, "AB")]
    [InlineData("https://files.example.org/index.html?kongregate_game_id=4", PlayingArea.KONGREGATE, null)]
    [InlineData("https://files.example.org/index.html", PlayingArea.GOOGLEPLAY, null)]
    [InlineData("https://games.example.org.evil.net/?utm_campaign=x", PlayingArea.GOOGLEPLAY, null)]
    public void The_pages_address_tells_the_portal_and_who_has_sent_the_player(string address, PlayingArea area, string? redeem)
    {
        // The redeem code is static and may hold a value from an earlier case, so an address
        // without one is expected to leave it as it was.
        var before = WebManager.ParentRedeemCode;
        _web.OnCheckHost(address);
        Assert.Equal(area, LoginHelper.currentArea);
        Assert.Equal(redeem ?? before, WebManager.ParentRedeemCode);
        Assert.Equal(area == PlayingArea.KONGREGATE, Locator.HasService<IKongregateShop>());
        Assert.Equal(area == PlayingArea.KONGREGATE ? ["CheckAPIExist() > KongregateAPI.OnKongregateAPILoaded"] : [], _page.Calls);
    }

    [Fact]
    public void A_guest_signs_in_before_he_buys()
    {
        _web.OnCheckHost("https://games.example.org/");
        var portal = KongregateAPI.instance;
        // User id 0 means a guest: the portal is connected, yet a purchase opens the sign-in box
        // instead.
        portal.OnKongregateAPILoaded("0|Guest|");
        Assert.True(portal.isConnected);
        portal.PurchaseItem("gems");
        Assert.Equal("showSignInBox()", _page.Calls[^1]);

        portal.OnKongregateAPILoaded("17|Aunt|secret|4");
        Assert.Equal("17", portal.userId);
        Assert.Equal("Aunt", portal.username);
        Assert.Equal("secret", portal.authtok);
        Assert.Equal("4", portal.gameId);
        Assert.False(portal.isGuest);
        // Both states in order: the guest caused "login", the second answer added " authorized".
        Assert.Equal("login authorized", _page.States);
        // The quote inside the item name must not end the script's string argument, or the rest
        // would run as a call of its own.
        portal.PurchaseItem("gems');steal('");
        Assert.DoesNotContain("steal('", _page.Calls[^1]);
        Assert.StartsWith("purchaseItem('gems", _page.Calls[^1]);
    }

    [Fact]
    public void The_portal_receives_only_new_records()
    {
        _web.OnCheckHost("https://games.example.org/");
        // The host check has already recorded its CheckAPIExist call, which would spoil the
        // comparison below.
        _page.Calls.Clear();
        // Of 3, 3, 2, 4 the second 3 equals the record and 2 is below it, so just 3 and 4 are
        // sent; the army values 30, 30, 20, 40 go the same way.
        foreach (var rank in (int[])[3, 3, 2, 4])
        {
            KongregateAPI.instance.sendUserRank(rank);
            KongregateAPI.instance.sendArmyStrenght(rank * 10);
        }
        Assert.Equal(
            ["sendStat('rank','3')", "sendStat('army_strength','30')", "sendStat('rank','4')", "sendStat('army_strength','40')"],
            _page.Calls);
    }

    [Fact]
    public void Files_in_memory_keep_what_is_added()
    {
        WebPlayerFile.WriteAllBytes("saves/a.txt", []);
        // Letters of more than one byte show that text appended in pieces is still read back
        // whole.
        WebPlayerFile.AppendAllText("saves/a.txt", "Grüße ");
        WebPlayerFile.AppendAllText("saves/a.txt", "Я");
        WebPlayerFile.AppendAllText("other/b.txt", "x");
        Assert.Equal("Grüße Я", WebPlayerFile.ReadAllText("saves/a.txt"));
        Assert.Equal(["a.txt"], WebPlayerFile.GetFiles("saves"));
        WebPlayerFile.Delete("saves/a.txt");
        WebPlayerFile.Delete("other/b.txt");
        // For a deleted file ReadAllText gives null, whereas GetText gives an empty text.
        Assert.Null(WebPlayerFile.ReadAllText("saves/a.txt"));
        Assert.Equal("", WebPlayerFile.GetText("saves/a.txt"));
        Assert.False(WebPlayerFile.FileExist("saves/a.txt"));
    }

    private sealed class Page : IHostPage
    {
        public List<string> Calls { get; } = [];

        public string States { get; private set; } = "";

        public void Call(string functionCall, string? callback, string? sceneItemName) =>
            Calls.Add(callback == null ? functionCall : $"{functionCall} > {sceneItemName}.{callback}");

        public void SetNeedToLogInState(Action onLoginClick) => States += "login";

        public void SetAuthorizedState() => States += " authorized";
    }
}
