namespace Tactorix.Meta.Guilds;

/// <summary>Sets up the guilds at the start of the game. <c>Startup/GameServices.cs</c> determines when each step runs.</summary>
public static class GuildServices
{
    public static void RegisterScreens() => Locator.Register<IGuildsModule>(() => GuildsModule.instance);

    /// <summary>The player is about to see the hub.</summary>
    public static void PrepareGuilds()
    {
        if (GuildsModule.GuildsAvailable)
            GuildsModule.instance.PrepareGuilds();
    }
}
