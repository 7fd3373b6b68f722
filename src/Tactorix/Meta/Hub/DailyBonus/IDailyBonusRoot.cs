namespace Tactorix.Meta.Hub.DailyBonus;

// TODO: incomplete; these are the members that the hub needs, the others come with the daily bonus.
public enum DailyBonusType
{
    Empty = 0,
    Novice = 1,
    Main = 2,
    Reengagement = 3,
}

/// <summary>The gifts for coming back each day.</summary>
public interface IDailyBonusRoot
{
    IDailyBonusProvider DailyBonusProvider { get; }
    IDailyBonusRefreshController DailyBonusRefreshController { get; }
}

public interface IDailyBonusProvider
{
    /// <param name="isShort">The first bonus that is not the main one, instead of the main one.</param>
    IDailyBonus? GetCurrentDailyBonus(bool isShort);
}

public interface IDailyBonusRefreshController
{
    void CheckRefresh();
}

public interface IDailyBonus
{
    DailyBonusType Type { get; }

    /// <summary>By the server's clock.</summary>
    DateTime NextRewardTime { get; }

    int CurrentDay { get; }
    IReadOnlyDictionary<int, IDailyBonusDay> Days { get; }
    bool CanCollect { get; }

    /// <summary>Its last gift has been taken.</summary>
    bool IsFinished => CurrentDay == Days.Count && !CanCollect;
}

public interface IDailyBonusDay;

/// <summary>Implemented by the windows "DailyBonusWindow" and "ShortDailyBonusWindow".</summary>
public interface IDailyBonusWindow
{
    const string Main = "DailyBonusWindow", Short = "ShortDailyBonusWindow";

    void ShowDailyBonus(IDailyBonus bonus, Action? onHide);
}
