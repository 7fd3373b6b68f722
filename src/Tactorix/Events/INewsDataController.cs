namespace Tactorix.Events;

/// <summary>The news, as far as the rest of the live events deals with them.</summary>
public interface INewsDataController
{
    /// <summary>Reloads the articles if that is due.</summary>
    void TryToUpdateData();

    /// <summary>Whether an article is to be opened automatically.</summary>
    bool HasNewsToPush { get; }

    /// <summary>The id of the newest article that may open by itself.</summary>
    int GetNewestPushable();

    bool HasAnyPimps();
}

/// <summary>Codes that the player types in for rewards.</summary>
public interface IExchangeRewardsController
{
    string DiscordUrl { get; }

    string FacebookGroupUrl { get; }

    /// <summary>0 for codes of any length.</summary>
    int ExchangeCodeCharacterLimit { get; }

    /// <param name="callback">Runs when the server has answered, whatever it says; not for a code that it has accepted before.</param>
    void ApplyExchangeReward(string code, Action? callback);
}
