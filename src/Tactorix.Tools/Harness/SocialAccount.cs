namespace Tactorix.Tools.Harness;

/// <summary>A social network with a logged-in user. Set it as <see cref="DeviceServices.SocialLogin"/> after each launch.</summary>
internal sealed class SocialAccount(string userId) : ISocialLogin
{
    public bool IsInitialized => true;

    public bool IsLoggedIn => Token != null;

    public SocialToken? Token { get; private set; } = new(userId, "token", []);

    public void Initialize(Action done) => done();

    public void LogIn(IReadOnlyList<string> permissions, Action<SocialToken?> done) => done(Token = new(userId, "token", permissions));

    public void LogOut() => Token = null;
}
