namespace Enginekit;

/// <summary>The platform's own player account.</summary>
public interface ISignIn
{
    bool IsSignedIn { get; }
    string UserId { get; }
    void Authenticate(Action<bool> done);
}

/// <summary>A login by an outside network.</summary>
public interface ISocialLogin
{
    /// <summary>Whether the platform has the network at all.</summary>
    bool IsAvailable => true;

    bool IsInitialized { get; }
    bool IsLoggedIn { get; }
    SocialToken? Token { get; }
    void Initialize(Action done);

    /// <summary>Shows the login; the callback gets null when the player refuses.</summary>
    void LogIn(IReadOnlyList<string> permissions, Action<SocialToken?> done);

    void LogOut();
}

public sealed record SocialToken(string UserId, string Text, IReadOnlyList<string> Permissions);

/// <summary>A platform without sign-in.</summary>
internal sealed class NoSignIn : ISignIn
{
    public bool IsSignedIn => false;
    public string UserId => "";

    public void Authenticate(Action<bool> done) => DeviceServices.Later(() => done(false));
}

internal sealed class NoSocialLogin : ISocialLogin
{
    public bool IsAvailable => false;
    public bool IsInitialized => false;
    public bool IsLoggedIn => false;
    public SocialToken? Token => null;

    public void Initialize(Action done) => DeviceServices.Later(done);

    public void LogIn(IReadOnlyList<string> permissions, Action<SocialToken?> done) => DeviceServices.Later(() => done(null));

    public void LogOut()
    {
    }
}
