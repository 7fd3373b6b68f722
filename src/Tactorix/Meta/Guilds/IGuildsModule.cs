namespace Tactorix.Meta.Guilds;

public interface IGuildsModule : IService
{
    /// <summary>The player's guild as last received; null without one.</summary>
    /// <param name="update">Also requests it from the server.</param>
    /// <param name="onComplete">Runs after the server's response.</param>
    GuildData? GetGuild(bool update = false, Action? onComplete = null);
}
