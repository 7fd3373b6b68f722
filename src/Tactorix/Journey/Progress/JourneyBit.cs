using System.Text.Json.Serialization;
using Tactorix.Player.SaveBits;

namespace Tactorix.Journey.Progress;

public interface IJourneyBit;

/// <summary>How far the player has come in the campaign, and the state of idle chest and fast rewards.</summary>
public sealed class JourneyBit : UserDataSaveBit, IJourneyBit
{
    public override string name => "JourneyBit";

    public int island { get; set; } = 1;

    public int sector { get; set; } = 1;

    public int level { get; set; } = 1;

    /// <summary>The number of the cell whose dialog was shown last, or the id of a dialog that the tutorial has shown since.</summary>
    [JsonPropertyName("dialog_shown")]
    public int CellDialogShown { get; set; }

    [JsonPropertyName("is_inited_idle_chest")]
    public bool IdleChestInited { get; set; }

    [JsonPropertyName("claimed_idle_chest_dt")]
    public DateTime LastIdleChestClaimTime { get; set; }

    /// <summary>Uses left.</summary>
    [JsonPropertyName("fast_rewards_count")]
    public int FastRewardsCount { get; set; }

    [JsonPropertyName("fast_rewards_refresh_dt")]
    public DateTime FastRewardsRefreshDate { get; set; }

    [JsonPropertyName("levels_completed")]
    public int LevelsCompleted { get; set; }

    /// <summary>The cell to be played next.</summary>
    internal Cell CurrentCell
    {
        get => new(island, sector, level);
        set => (island, sector, level) = value;
    }

    /// <summary>The server has no record yet, or a broken one.</summary>
    internal bool IsNew { get; private set; }

    protected override bool StartsAnewWhenBroken => true;

    /// <summary>The server makes a missing record at the first change, and dates it then.</summary>
    internal void NoteSent(DateTime now)
    {
        if (!IsNew)
            return;
        IsNew = false;
        FastRewardsRefreshDate = now;
        if (!IdleChestInited)
            LastIdleChestClaimTime = now;
    }

    protected override void Complete(bool isNew)
    {
        IsNew = isNew;
        if (isNew)
            LastIdleChestClaimTime = FastRewardsRefreshDate = DateTimeModule.ServerNow;
    }
}
