using Tactorix.Net;
using Tactorix.Player.Identity;
using Tactorix.Startup.Accounts;

namespace Tactorix.Analytics.Handlers;

/// <summary>The way to the outside services that count events. Without a platform that connects them, events only reach the log.</summary>
internal static class OutsideEvents
{
    /// <summary>The parameter that the social network adds up.</summary>
    public const string ValueToSum = "_valueToSum";

    public static bool CanSendToFacebook => FbScript.canSendStat;

    /// <summary>The public profile id; null until the profile has been loaded.</summary>
    public static string? LoadedProfileId => ProfileHandler.Inited && ProfileHandler.Instance.IsLoaded ? NameModule.MyProfileId : null;

    public static void ToFacebook(string name, Dictionary<string, object>? parameters = null) =>
        DeviceServices.Events.Send("Facebook", name, parameters ?? []);

    public static void ToFirebase(string name, Dictionary<string, object>? parameters = null) =>
        DeviceServices.Events.Send("Firebase", name, parameters ?? []);
}
