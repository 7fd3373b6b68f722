namespace Tactorix.Net;

/// <summary>The chest that ranked matches win once a day.</summary>
public interface IDailyPvPChest
{
    /// <summary>Whether a victory may win it now: also while that is not known.</summary>
    bool CanBeWon { get; }

    /// <summary>Reloads it from the server.</summary>
    void UpdateDailyPvPChestReward();
}
