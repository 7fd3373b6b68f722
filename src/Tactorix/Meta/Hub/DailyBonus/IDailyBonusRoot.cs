namespace Tactorix.Meta.Hub.DailyBonus;

/// <summary>The gifts for coming back each day.</summary>
public interface IDailyBonusRoot
{
    IDailyBonusProvider DailyBonusProvider { get; }
    IDailyBonusRefreshController DailyBonusRefreshController { get; }
    IDailyBonusClaimController DailyBonusClaimController { get; }
    IDailyBonusLoader DailyBonusLoader { get; }
}

public interface IDailyBonusProvider
{
    /// <param name="isShort">The first bonus that is not the main one, instead of the main one.</param>
    IDailyBonus? GetCurrentDailyBonus(bool isShort);
}

public interface IDailyBonusRefreshController
{
    /// <summary>After every load, also one that has failed.</summary>
    event Action? OnUpdated;

    /// <summary>Loads again when every track's day is over, or a while after a failure.</summary>
    void CheckRefresh();

    void LoadDailyBonus();
}

public interface IDailyBonusClaimController
{
    /// <summary>Grants the gift of the track's current day. The caller checks <see cref="IDailyBonus.CanCollect"/>.</summary>
    void ApplyReward(IDailyBonus dailyBonus);
}

public interface IDailyBonusLoader
{
    /// <summary>Always resolved: with null after a failure.</summary>
    IPromise<IReadOnlyList<IDailyBonus>?> LoadDailyBonus();
}
