using Tactorix.Battle.Data.Modes;
using Tactorix.Economy.Rewards;

namespace Tactorix.Player;

/// <summary>The player's way through the leagues.</summary>
public interface ILeagueModule
{
    /// <summary>The record as the server gave it last; null before the first one.</summary>
    OnlinePlayerLeagueData? OnlinePlayerLeagueData { get; }

    /// <summary>The player's fame.</summary>
    int leaguePoints { get; }

    /// <summary>Takes over the record of a match that has ended.</summary>
    void UpdateCurLeague(OnlinePlayerLeagueData data);

    /// <summary>The league that so much fame reaches, or null.</summary>
    ILeague? GetLeagueByFame(int fame);
}

// TODO: a beginning: what a match needs of a league. The league table adds the rest.

/// <summary>One league.</summary>
public partial interface ILeague
{
    /// <summary>The reward for having played a match of that mode, or null.</summary>
    IReward? GetMatchReward(ModeType modeType, int modeId);

    int GetFreeRewardCountByPlace(int place);
}
