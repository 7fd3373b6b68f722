using Tactorix.Player.Leagues;

namespace Tactorix.Player;

/// <summary>The player's way through the leagues.</summary>
public interface ILeagueModule
{
    int CurLeagueNum { get; }

    /// <summary>The record as the server gave it last; null before the first one.</summary>
    OnlinePlayerLeagueData? OnlinePlayerLeagueData { get; }

    /// <summary>The player's fame.</summary>
    int leaguePoints { get; }

    /// <summary>The last match has raised the player to a league for the first time.</summary>
    bool NewLeagueIsFirstTime { get; }

    /// <summary>Takes over the record of a match that has ended.</summary>
    void UpdateCurLeague(OnlinePlayerLeagueData playerData);

    /// <summary>The league that so much fame reaches, or null.</summary>
    ILeague? GetLeagueByFame(int fame);
}
