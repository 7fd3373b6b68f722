using Tactorix.Economy.Rewards;

namespace Tactorix.Events.BattlePass;

/// <summary>The battle pass as the rest of the game sees it. It lets one season follow the other.</summary>
public interface IBattlePassController
{
    /// <summary>
    /// Raised after every update with the running pass, or null. Each update creates a new object, to be subscribed to again.
    /// </summary>
    event Action<IBattlePass?>? OnUpdated;

    /// <summary>Only valid while a pass runs.</summary>
    bool HasEndlessReward { get; }

    /// <summary>The running pass, if there is one.</summary>
    IBattlePass? GetCurrentBattlePass();

    /// <summary>The open season with the lowest id.</summary>
    IBattlePassData? GetNextBattlePass();

    IBattlePassEventVisualResolver? GetEventResolver();

    IBattlePassConfig GetConfig();

    IBattlePassUserData GetUserData();

    IBattlePassPremiumController? GetPremiumController();

    IBattlePassBuyLevelsController? GetBuyLevelsController();

    /// <summary>Starts what is due: a first season, or the next one.</summary>
    void ForceUpdate();

    /// <summary>Stops waiting for the season's end.</summary>
    void Reset();

    /// <summary>Whether the pass's buttons wear a badge.</summary>
    bool NeedsPimp();
}

public interface IServerTimeProvider
{
    DateTime GetServerNow();
}

/// <summary>Shows that seasons have begun or ended, when the hub has time for it.</summary>
public interface IBattlePassEventVisualResolver
{
    bool HasEventsToPerform { get; }

    void InformEvent(BattlePassEventData eventData);

    /// <summary>Shows them one after another. Resolves when the last has been closed.</summary>
    IPromise PerformEventsVisual();

    void RemoveBattlePassStartEvent();
}

/// <param name="AppliedRewards">What a season paid when it ended; none when one has begun.</param>
public sealed record BattlePassEventData(IReadOnlyList<IReward>? AppliedRewards = null);

public sealed class BattlePassServerTimeProvider : IServerTimeProvider
{
    public DateTime GetServerNow() => DateTimeModule.ServerNow;
}
