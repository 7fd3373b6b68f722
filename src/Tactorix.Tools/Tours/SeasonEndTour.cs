/*
 * Follows one Season Menu over its end into the next. It earns points that stay unclaimed, skips
 * 28 days, and waits until the pass data has ID 2 before the end is announced. The order matters:
 * the gifts shown at the end come from the points received before the skip.
 */
using System.Numerics;
using Tactorix.Economy.Rewards.Windows;
using Tactorix.Events.BattlePass.Widgets;
using Tactorix.Meta.Hub.Home;

namespace Tactorix.Tools.Tours;

/// <summary>A Season Menu ends with gifts on the table, and the next begins.</summary>
internal sealed class SeasonEndTour : Tour
{
    protected override void Walk()
    {
        Game.WinCampaign(8);
        Announce();
        Look();
        Game.Press("Close");
        Game.Rest();

        Look("menu-open", nameof(MainWindow));
        ClaimRewardWindow.AnimateClaim(Game.Receive("battle_pass points 650"), Vector3.Zero, "ClaimQuestPreset");
        Game.Rest(1.4f, ServedGame.Frame);
        Look("stamps", nameof(ClaimRewardWindow));
        Game.UntilGone<ClaimRewardWindow>();
        Game.Skip(TimeSpan.FromDays(28));
        Game.Until(() => MenuShortcuts.Pass.GetData().ID == 2);
        Game.Settle();
        Announce();
        Look("ended");
        Game.Press("Accept");
        Game.ClaimRewards();
        Game.UntilShown<BattlePassInfoWindow>();
        Game.Rest();
        Game.Press("Accept");
        Game.Rest(6);
        Look("next-menu");
    }

    /// <summary>Opens the windows that the hub's queue would open.</summary>
    private void Announce()
    {
        // The same window type shows the beginning and the end of a season, so both callers wait
        // for it here and may look at once.
        MenuShortcuts.Passes.GetEventResolver()!.PerformEventsVisual();
        Game.UntilShown<BattlePassInfoWindow>();
        Game.Rest();
    }
}
