using Tactorix.Config.GameConstants;
using Tactorix.Meta.Quests;

namespace Tactorix.Startup;

/// <summary>Sends the player to pages outside the game. A visit to the chat or the group counts for quests.</summary>
public static class ExternalLinksUtils
{
    private static IConstants? Links => Locator.GetService<IConstants>();

    public static void OpenDiscordPage() => Visit(Links?.discord_url, QuestType.SubscribeToDiscord);

    public static void OpenFacebookPage() => Visit(Links?.facebook_group_url, QuestType.SubscribeToFacebook);

    public static void OpenSupportPage()
    {
        if (Links?.support_site_url is { } url)
            MyUtil.OpenUrlFunction(url);
    }

    // These addresses come with the version check, so they work before any table is loaded.
    public static void OpenDiscordWrongVersionPage() => Open(() => NopConstants.support_discord_url);

    public static void OpenFbWrongVersionPage() => Open(() => NopConstants.support_facebook_url);

    public static void OpenSupportWrongVersionPage() => Open(() => NopConstants.support_site_url);

    private static void Visit(string? url, QuestType step)
    {
        if (url == null)
            return;
        MyUtil.OpenUrlFunction(url);
        QuestUtils.RecordStep(step);
    }

    private static void Open(Func<string> link)
    {
        if (NopConstants.Inited)
            MyUtil.OpenUrlFunction(link());
    }
}
