/*
 * Logs in through a fake social network and checks two things: the game continues only when the
 * answer comes, and a permission that was refused isn't asked for again within ten days. Network
 * keeps the callback until the test calls Answer, and records the permissions of each request.
 */
using Tactorix.Startup.Accounts;

namespace Tactorix.Screens.Tests.Startup;

public sealed class SocialLoginTests : ScreenTest
{
    private readonly Network _network = new();

    public override void Dispose()
    {
        // FbScript keeps static state, which would otherwise reach the next test.
        FbScript.Forget();
        base.Dispose();
    }

    [Fact]
    public void The_game_goes_on_after_the_answer_and_a_refused_permission_has_ten_days_of_peace()
    {
        Game.Settle();
        DeviceServices.SocialLogin = _network;
        var answered = false;
        FbScript.instance.TryToInitFb(onlyInit: false, () => answered = true);
        Assert.False(answered);
        _network.Answer(new("aunt", "token", []));
        Assert.True(answered);
        Assert.True(FbScript.canLoad);
        Assert.Equal("aunt", FbScript.user_fb_id);

        Game.Skip(TimeSpan.FromDays(9));
        LogIn(granted: []);
        Game.Skip(TimeSpan.FromDays(2));
        LogIn(granted: ["public_profile"]);
        // Refused on day 0, so day 9 asks for nothing and day 11 asks again. The login on day 9
        // grants nothing either, but doesn't begin the ten days anew.
        Assert.Equal(["public_profile", "", "public_profile"], _network.Asked);
    }

    private void LogIn(string[] granted)
    {
        // Logged out first, so that the script has to ask the network again.
        _network.LogOut();
        FbScript.instance.TryToInitFb(onlyInit: false);
        _network.Answer(new("aunt", "token", granted));
    }

    private sealed class Network : ISocialLogin
    {
        private Action<SocialToken?>? _done;

        public List<string> Asked { get; } = [];
        public bool IsInitialized => true;
        public bool IsLoggedIn => Token != null;
        public SocialToken? Token { get; private set; }

        public void Initialize(Action done) => done();

        public void LogIn(IReadOnlyList<string> permissions, Action<SocialToken?> done)
        {
            Asked.Add(string.Join(' ', permissions));
            _done = done;
        }

        public void LogOut() => Token = null;

        public void Answer(SocialToken? token)
        {
            Token = token;
            // Needs a LogIn before it, or there is no callback to call. The callback is kept, so a
            // second Answer would call it again.
            _done!(token);
        }
    }
}
