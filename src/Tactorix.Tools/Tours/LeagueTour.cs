/*
 * Goes through what a change of fame brings: the results of a match, the league-up window, the
 * league's page and the windows for a lost league and a season. Most windows are shown by direct
 * calls with chosen numbers and passed to Visit together with a state name. Page and the second
 * half of Unopened open and close theirs by hand, because they click or build something in
 * between.
 */
using Tactorix.Meta.Customization.Screens;
using Tactorix.Meta.Results.Leagues;
using Tactorix.Player;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tools.Tours;

/// <summary>
/// Fame won and lost, a new league, the league's page with the day's chest, and the windows around it that no screen opens.
/// </summary>
internal sealed class LeagueTour : Tour
{
    /// <summary>
    /// Leagues 18 to 21 are derived from this number, and the one above it must exist, since its
    /// fame threshold is read without a null check.
    /// </summary>
    private const int League = 20;

    protected override void Walk()
    {
        var next = LeagueDataHelper.GetLeague(League + 1)!.GetFameNeeded();
        // Starts 24 short of the next league. If that league needs 1000, the player has 976, and
        // the three results lead to 992, still below it, to 1026, above it, and to 950.
        Game.ReachFame(next - 24);
        Game.Rest(6); // a note about an errand comes and goes
        Fame(place: 3, next - 8, "");
        Fame(place: 1, next + 26, "league up");
        Fame(place: 7, next - 50, "defeat");
        NewLeague(2, from: 1, "");
        NewLeague(League + 1, from: League - 2, "several");
        NewEquipment();
        Page();
        Unopened();
    }

    private void Fame(int place, int newFame, string state) => Visit(() =>
    {
        // Places 1 to 3 are passed as a win, so place 7 gives the defeat.
        LevelCompletedWindow.ShowLevelCompletedWindow(place, place <= 3, new FameChangeData(newFame));
        Game.Rest(4);
    }, state);

    private void NewLeague(int league, int from, string state) => Visit(() =>
    {
        LeagueUpWindow.ShowLeagueUpWindow(LeagueDataHelper.GetLeague(league)!, league, from);
        Game.Rest(1.5f);
    }, state);

    /// <summary>No equipment waits for a league yet, so the tour opens the lane itself.</summary>
    private void NewEquipment() => Visit(() =>
    {
        // The window is shown first, because the lines below alter the nodes of its instance.
        LeagueUpWindow.ShowLeagueUpWindow(LeagueDataHelper.GetLeague(League)!, League, League - 1);
        var centre = LeagueUpWindow.instance.Transform.Child("Sheet/Center")!;
        centre.LocalPosition = default;
        centre.Child("Plate")!.Get<SpriteWidget>()!.Height = 206;
        centre.Child("Lane")!.Owner.SetActive(true);
        centre.Child("Lane")!.Get<ColorPresetElementWdgt>()!.ApplyPreset("epic_rarity_preset");
        Game.Rest(1.5f);
    }, "equipment");

    private void Page()
    {
        Game.AskForDailyChest();
        Open();
        Look();
        Game.Click(LeagueWindow.instance.GetInChildren<LeagueRankingItem>()!);
        Game.UntilShown<CustomizationWindow>();
        Game.Rest(2);
        Look("from the ranking");
        Game.Back();
        Game.Rest();
        Game.Click("RankingTab/Lists/Country");
        Game.Rest(2);
        Look("country");
        Game.Click("RankingTab/Lists/Friends");
        Game.Rest();
        Look("friends");
        Game.Click("TopLeft/Back");
        Game.Rest();
        // The page has been left by now and is opened again afterwards, so the chest is won
        // between the two visits.
        Game.WinDailyChest();
        Open();
        Game.Click("TopLeft/Tabs/Rewards");
        Game.Rest();
        Look("rewards");
        Game.Click("TopLeft/DailyChest/Chest/Tap");
        Game.Rest();
        Look("chest contents");
        Ui.Tooltips.Hint.Hide();
        Game.Rest();
        Game.Click("TopLeft/DailyChest/Open");
        Game.ClaimRewards();
        Game.Rest(2);
        Look("chest taken");
        Game.Back();
        Game.Rest();
    }

    private void Open()
    {
        WindowManager.ShowWindow(LeagueWindow.NAME, hide_other_windows: false, showFade: false);
        Game.UntilShown<LeagueWindow>();
        Game.Rest(2);
    }

    private void Unopened()
    {
        Visit(() => LeagueInfoWindow.ShowLeagueInfo(League));
        Visit(() =>
        {
            SeasonEndsSoonWindow.ShowSeasonEndSoonInfoWindow();
            Game.Rest();
        });
        // Closed through its own button rather than by Visit.
        LeagueDownWindow.ShowLeagueDownWindow(League + 1, League, null);
        Game.Rest(2.5f);
        Look();
        Game.Click("Buttons/Close");
        Game.Rest();
        var start = Blueprint.Clone(
            Resources.Load<SceneItem>("Blueprints/Results/SeasonStart")!, WindowManager.instance.Transform).Get<SeasonStartElement>()!;
        // Borrows the layer of the league-down window, so this has to come after that window was
        // shown.
        MyUtil.SetLayerRecursively(start.Owner, LeagueDownWindow.instance.Owner.Layer);
        // The clone hangs directly under the window manager, outside any window, so it gets a
        // panel and a depth of its own.
        start.Owner.Add<Panel>().Depth = 5000;
        start.Init(LeagueModule.instance.GetCurrentLeague()!, LeagueModule.instance.curLeaguePoints, downgradeFromGrandMaster: true);
        Game.Rest();
        // The element is no window, so the look is told its name, and it is destroyed by hand
        // afterwards.
        Look(window: nameof(SeasonStartElement));
        SceneObject.Destroy(start.Owner);
    }
}
