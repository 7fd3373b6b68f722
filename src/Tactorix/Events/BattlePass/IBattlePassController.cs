using Tactorix.Foundation.Async;
using Tactorix.Net;

namespace Tactorix.Events.BattlePass;

public interface IBattlePassController
{
    /// <summary>The running battle pass, if there is one.</summary>
    IBattlePass? GetCurrentBattlePass();

    IBattlePassUserData GetUserData();

    /// <summary>The row of any battle pass; null for an unknown one.</summary>
    IBattlePassData? GetBattlePassData(int id);

    event Action<IBattlePass?>? OnUpdated;

    /// <summary>Whether the hub's button should wear a badge.</summary>
    bool NeedsPimp { get; }

    void ForceUpdate();
    IBattlePass? GetNextBattlePass();
    IBattlePassPremiumController? GetPremiumController();
    IBattlePassEventVisualResolver? GetEventResolver();
}

public interface IBattlePass
{
    bool IsPremium { get; }

    int BattlePoints { get; }

    int Level { get; }

    int MaxLevel { get; }

    DateTime StartTime { get; }

    /// <summary>The total of points at which a level starts.</summary>
    int GetRequiredBattlePoints(int level);

    IBattlePassData GetData();

    /// <summary>Adds points inside the caller's action.</summary>
    void ApplyBattlePointReward(int pointCount, ProfileUpdateData updateData);

    /// <summary>Opens the premium track inside the caller's action.</summary>
    void ApplyPremiumReward(ProfileUpdateData updateData);

    ILotSyncProvider GetSyncProvider();
}

/// <summary>The steps whose rewards the player has taken.</summary>
public interface ILotSyncProvider
{
    IReadOnlyList<int> GetFreeLotsSync();

    IReadOnlyList<int> GetPremiumLotsSync();
}

public interface IBattlePassData
{
    int ID { get; }

    /// <summary>In seconds.</summary>
    int Duration { get; }

    /// <summary>The mode that Rush matches follow while this battle pass runs; -1 for their own.</summary>
    int GameModeOverride { get; }
}

public interface IBattlePassUserData
{
    int battlePassLevel { get; }
    DateTime startTime { get; }
}

public interface IBattlePassPremiumController
{
    event Action? OnBundleChange;
}

/// <summary>Shows that a season has begun or ended.</summary>
public interface IBattlePassEventVisualResolver
{
    bool HasEventsToPerform { get; }

    IPromise PerformEventsVisual();
}
