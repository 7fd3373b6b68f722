namespace Tactorix.Journey.IdleChest;

/// <summary>The chest that fills while the player is away, by the server's clock.</summary>
public interface IIdleChestController
{
    /// <summary>Lets the chest begin to fill. Only the first call for a profile does anything.</summary>
    void InitIdleChest();

    /// <summary>Grants what <see cref="CalculateRewards"/> has just returned.</summary>
    void PretakeRewards(IReadOnlyList<IRewardInfo> rewards);

    /// <summary>Grants it once more, for <see cref="GetDoublePrice"/>.</summary>
    IPromise MultiplyRewards(int multiplierCount, IReadOnlyList<IRewardInfo> rewards);

    /// <summary>Rolls the chest's content; empty when it is too early.</summary>
    List<IRewardInfo> CalculateRewards();

    (TimeSpan Filled, bool IsFull) GetChestFillingTimeSpan();

    /// <summary>1 is full; it goes on growing.</summary>
    float GetFillPercent();

    float GetGoldPerMinute();

    float GetExpPerMinute();

    int GetDoublePrice();

    /// <summary>Makes the pop-ups about quest progress wait.</summary>
    void HoldQuest();

    void ReleaseQuest();

    SectorData GetSectorData();

    /// <summary>The rate at the previous call.</summary>
    float GetLastGoldPerMinute();

    /// <inheritdoc cref="GetLastGoldPerMinute"/>
    float GetLastExpPerMinute();

    TimeSpan CalculateLeftTimeToFullFill();
}
