using Tactorix.Config.Texts;
using Tactorix.Serialization;

namespace Tactorix.Net.Players;

/// <summary>Asks the server to notify other players. No response is awaited.</summary>
public sealed class SocialHandler : MvlHandler<SocialHandler>
{
    private const string WakeUpPath = "social/wake_up_friend";
    private const string PlatformPath = "social/set_player_platform_id";
    private const string EmailPath = "social/send_reward_email";
    private const string WakeUpRewardPath = "notifications/create_wakeup_reward";

    public enum PLAYING_AREA
    {
        STEAM = 0,
        ANDROID = 1,
        IOS = 2,
        GAMEROOM = 3,
    }

    /// <summary>The platform, as the calls about payments and friends name it.</summary>
    public static string getPlayPlayingArea => nameof(PLAYING_AREA.ANDROID).ToLowerInvariant();

    protected override IReadOnlyDictionary<string, CallRules> Calls { get; } =
        new[] { WakeUpPath, PlatformPath, EmailPath, WakeUpRewardPath }.ToDictionary(path => path, _ => CallRules.Retry);

    /// <summary>Reminds a friend of the game.</summary>
    public void SendWakeUp(string friend_device_id) =>
        Tell(WakeUpPath, new WakeUpElem(friend_device_id, Localization.Localize("#wake_up_kong_message"), ""));

    public void SendPlayerIdPlatform() => Tell(PlatformPath, new playerPlatformElem("", getPlayPlayingArea));

    public void SendEmailReward(string user_email) => Tell(EmailPath, new sendEmailElem(user_email, getPlayPlayingArea));

    /// <summary>Requests the reward for a player who came back on a friend's invitation.</summary>
    public void SendWakeUpReward() => Tell(WakeUpRewardPath, new EmptyRequest());

    private void Tell<T>(string path, T body) => Post<T, SocialResponse>(path, body, (error, _) =>
    {
        if (!error.noError)
            Log.Warning($"{path} has failed: {error}");
    });

    private sealed record WakeUpElem(string friend_id, string wake_up_message, string game_id);

    private sealed record playerPlatformElem(string player_id, string platform);

    private sealed record sendEmailElem(string email, string platform);

    private sealed class SocialResponse : MvlResponseError;
}
