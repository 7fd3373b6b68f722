/*
 * Shows one league's emblem and the fame it needs, and lets the player page to its neighbours.
 * ShowLeague does the drawing: the static entry calls it once the window has been requested, and
 * the arrows reach it through Turn, which adds 1 or -1 to the number kept in _curLeague.
 */
using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>One league and the fame that reaches it. The left arrow leads to the league above, the right one to that below.</summary>
public sealed class LeagueInfoWindow : WindowScriptCore<LeagueInfoWindow>
{
    // From the blueprint.
    private ChangeStateButton closeButton = null!, leftButton = null!, rightButton = null!;
    private Transform leagueContainer = null!, cardContainer = null!;
    private LabelWidget leaguePointCount = null!;

    private int _curLeague;

    public static void ShowLeagueInfo(int league)
    {
        WindowManager.ShowWindow(NAME, hide_other_windows: false, showFade: false);
        instance.ShowLeague(league);
    }

    public void ShowLeague(int league)
    {
        Owner.SetActive(true);
        _curLeague = league;
        var shown = LeagueDataHelper.GetLeague(league);
        LeagueEmblem.Show(leagueContainer, shown);
        // Without a league the emblem code merely empties the container.
        LeagueEmblem.Show(cardContainer, null);
        leaguePointCount.Text = string.Create(CultureInfo.InvariantCulture, $"{shown?.GetFameNeeded()}+");
        // An arrow is visible only if its neighbour exists, which keeps Turn inside the table: for
        // league 5 the right arrow needs key 4 and the left one key 6.
        rightButton.Owner.SetActive(LeagueDataHelper.Leagues.ContainsKey(league - 1));
        leftButton.Owner.SetActive(LeagueDataHelper.Leagues.ContainsKey(league + 1));
    }

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(closeButton, () => WindowManager.HideWindow(NAME));
        ButtonEventListener.AddFunctionToButton(leftButton, () => Turn(1));
        ButtonEventListener.AddFunctionToButton(rightButton, () => Turn(-1));
    }

    private void Turn(int by)
    {
        AudioLibrary.GameUiSounds.LeagueChange();
        ShowLeague(_curLeague + by);
    }
}
