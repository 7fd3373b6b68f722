using Tactorix.Config.GameConstants;

namespace Tactorix.Startup;

// TODO: a beginning: the links of the running game are not there yet.

/// <summary>Sends the player to pages outside the game.</summary>
public static class ExternalLinksUtils
{
    // These come with the version check, so that they work before any table is there.
    public static void OpenDiscordWrongVersionPage() => Open(() => NopConstants.support_discord_url);

    public static void OpenFbWrongVersionPage() => Open(() => NopConstants.support_facebook_url);

    public static void OpenSupportWrongVersionPage() => Open(() => NopConstants.support_site_url);

    private static void Open(Func<string> link)
    {
        if (NopConstants.Inited)
            MyUtil.OpenUrlFunction(link());
    }
}
