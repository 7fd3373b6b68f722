/*
 * Checks when the account data of an install are sent and in which order. Each test starts from a
 * placed Initializer and two fakes in the Locator: Service plays the attribution source, whose
 * answer a test can give early, late or not at all, and Accounts writes each call into one list.
 * SaveAccountData only begins the work; the calls come while Frames lets game time pass.
 */
using Tactorix.Analytics;
using Tactorix.Player;

namespace Tactorix.Tests.Foundation;

public class AttributionTests : GameTest
{
    private readonly Service _service = new();
    private readonly Accounts _accounts = new();

    public AttributionTests()
    {
        Place<Initializer>();
        Locator.Register<IInstallAttribution>(_service);
        Locator.Register<IEnvironmentAccounts>(_accounts);
        Frames(1);
    }

    [Fact]
    public void Accounts_get_the_answer_when_it_comes()
    {
        Initializer.SaveAccountData();
        Frames(5, 1);
        Assert.Empty(_accounts.Calls);
        _service.Answer("from a friend");
        Frames(1);
        Assert.Equal(["gaid", "af-1", "from a friend", "sent"], _accounts.Calls);
        // Another 200 seconds bring no second sending once the answer has gone out.
        Frames(1, 200);
        Assert.Equal(4, _accounts.Calls.Count);
    }

    [Fact]
    public void A_late_answer_is_added()
    {
        Initializer.SaveAccountData();
        // 182 frames of one second outlast the wait for the answer, so the record is sent without
        // it. The answer then causes only its own update and a second sending, not the whole
        // series again.
        Frames(182, 1);
        Assert.Equal(["gaid", "af-1", "sent"], _accounts.Calls);
        _service.Answer("from a friend");
        Frames(1);
        Assert.Equal(["gaid", "af-1", "sent", "from a friend", "sent"], _accounts.Calls);
    }

    [Fact]
    public void Nothing_is_asked_against_the_players_will()
    {
        // The answer is already there and 400 seconds pass, so only the refused permission can
        // keep the list empty.
        _service.SendToAppsFlyer = false;
        _service.Answer("from a friend");
        Initializer.SaveAccountData();
        Frames(2, 200);
        Assert.Empty(_accounts.Calls);
    }

    private sealed class Service : IInstallAttribution
    {
        public bool SendToAppsFlyer { get; set; } = true;

        public bool AppsFlyerSendResponse { get; private set; }

        public string AppsFlyerConversionData { get; private set; } = "";

        public string GetAppsFlyerId() => "af-1";

        public void Answer(string data) => (AppsFlyerSendResponse, AppsFlyerConversionData) = (true, data);
    }

    private sealed class Accounts : IEnvironmentAccounts
    {
        public List<string> Calls { get; } = [];

        public bool StatisticIsSynchronized => false;

        /// <summary>
        /// The prefix shows which call was made even when the id is empty, as the tests expect it
        /// to be here.
        /// </summary>
        public void InitAndroidGaidAccount(string gaid) => Calls.Add("gaid" + gaid);

        public void InitIosIdfaAccount(Tactorix.Player.SaveBits.AppTrackingStatus authorizationStatus, string idfa) =>
            Calls.Add("idfa" + idfa);

        public void InitAppsflyerAccount(string appsflyerId) => Calls.Add(appsflyerId);

        public void UpdateAppsflyerAccountData(string extrData) => Calls.Add(extrData);

        public void SendDataToServ() => Calls.Add("sent");
    }
}
