namespace Tactorix.Meta.Guilds;

public interface IGuildsModule : IService
{
    /// <summary>The player's guild as it is known now; null while he is in none.</summary>
    /// <param name="update">Asks the server for it anew.</param>
    /// <param name="onComplete">Runs when the server has answered.</param>
    GuildData? GetGuild(bool update = false, Action? onComplete = null);
}
