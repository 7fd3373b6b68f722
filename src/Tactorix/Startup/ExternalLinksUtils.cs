using Tactorix.Config.GameConstants;
using Tactorix.Meta.Quests;

namespace Tactorix.Startup;

/// <summary>
/// Sends the player to pages outside the game. A page without an address gets no button. A visit to the chat or
/// the group counts for quests.
/// </summary>
public static class ExternalLinksUtils
{
    /// <summary>Null without constants, empty when the game has no such page.</summary>
    public static string? DiscordUrl => Locator.GetService<IConstants>()?.discord_url;

    /// <inheritdoc cref="DiscordUrl"/>
    public static string? FacebookUrl => Locator.GetService<IConstants>()?.facebook_group_url;

    /// <inheritdoc cref="DiscordUrl"/>
    public static string? SupportSiteUrl => Locator.GetService<IConstants>()?.support_site_url;

    public static void OpenDiscordPage() => Visit(DiscordUrl, QuestType.SubscribeToDiscord);

    public static void OpenFacebookPage() => Visit(FacebookUrl, QuestType.SubscribeToFacebook);

    public static void OpenSupportPage()
    {
        if (SupportSiteUrl is { } url)
            MyUtil.OpenUrlFunction(url);
    }

    // These addresses come with the version check, so they work before any table is loaded.
    public static void OpenDiscordWrongVersionPage() => MyUtil.OpenUrlFunction(NopConstants.support_discord_url);

    public static void OpenFbWrongVersionPage() => MyUtil.OpenUrlFunction(NopConstants.support_facebook_url);

    public static void OpenSupportWrongVersionPage() => MyUtil.OpenUrlFunction(NopConstants.support_site_url);

    private static void Visit(string? url, QuestType step)
    {
        if (url == null)
            return;
        MyUtil.OpenUrlFunction(url);
        QuestUtils.RecordStep(step);
    }
}
