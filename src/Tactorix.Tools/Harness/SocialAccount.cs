namespace Tactorix.Tools.Harness;

/// <summary>A social network with a logged-in user. Set it as <see cref="DeviceServices.SocialLogin"/> after each launch.</summary>
internal sealed class SocialAccount(string userId) : ISocialLogin
{
    /// <summary>False for a network that can't be reached.</summary>
    public bool IsInitialized { get; init; } = true;

    public bool IsLoggedIn => Token != null;

    public SocialToken? Token { get; private set; } = new(userId, "token", []);

    public void Initialize(Action done) => done();

    public void LogIn(IReadOnlyList<string> permissions, Action<SocialToken?> done) => done(Token = new(userId, "token", permissions));

    public void LogOut() => Token = null;
}
