using Tactorix.Net;

namespace Tactorix.Events.BattlePass;

public interface IBattlePassController
{
    /// <summary>The running battle pass, if there is one.</summary>
    IBattlePass? GetCurrentBattlePass();

    IBattlePassUserData GetUserData();
}

public interface IBattlePass
{
    bool IsPremium { get; }

    int BattlePoints { get; }

    int Level { get; }

    DateTime StartTime { get; }

    int MaxLevel { get; }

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

    /// <summary>The mode that Rush matches follow while this battle pass runs; -1 for their own.</summary>
    int GameModeOverride { get; }
}

public interface IBattlePassUserData
{
    int battlePassLevel { get; }
    DateTime startTime { get; }
}
