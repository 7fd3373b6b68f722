/*
 * Fills the header of the ranking tab from the league module and shows one of three lists below
 * it. Choosing a list leads to ShowRankings, which asks the handler for it and either goes
 * straight to InitRankings or waits for the answer behind a spinner. InitRankings takes the cached
 * table and rebuilds the carousel only if the table isn't the one already shown. _spinnerWait
 * holds the current wait, and a new choice stops it. The time label is rewritten by a PvpTimers
 * delegate, added in Show and removed in Hide or on destruction.
 */
using System.Globalization;
using Tactorix.Battle.View.Settings;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Texts;
using Tactorix.Net;
using Tactorix.Net.Players;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Labels;
using Tactorix.Ui.Framework.Waiting;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>
/// The first tab of the league: the season, the player's place, and the best players of the world, the country or among friends.
/// </summary>
public sealed class RankingWindow : LeagueWindowTab
{
    private const int RowsAboveTable = 3; // more would cover the picture in part

    // From the blueprint.
    private Spinner spinnerElement = null!;
    private ILabelElement leagueLabel = null!;
    private LabelWidget seasonNameLabel = null!, tillNextSeasonLabel = null!;
    private LabelWidget fameLabel = null!, recommendedPromoteLabel = null!;
    private PlayerGradeElement leagueElement = null!;
    private RankingPvPCarousel _carousel = null!;
    private LeagueRankingItem myRankingItem = null!;
    private SceneItem myRankingItemContainer = null!;
    private SceneItem _emptyTable = null!;
    private List<ChangeStateButton> tabButtons = [];
    private float leagueLabelTweenTime = 0.6f;

    /// <summary>
    /// The table that the carousel was last filled from. It is compared by reference, so a new
    /// object means new rows even if its content is equal.
    /// </summary>
    private RankingTable? _shownRankings;
    private int _currentTab;
    private Routine? _spinnerWait;

    public override LeagueWindowTabType TabType => LeagueWindowTabType.Ranking;

    private static RankingsHandler Rankings => RankingsHandler.Instance;

    public override void Show()
    {
        // Activated first, because UpdateTimeLeft and InitRankings return early while the tab is
        // inactive in the hierarchy.
        Owner.SetActive(true);
        var leagues = LeagueModule.instance;
        Localization.Localize(seasonNameLabel, $"#current_season_name?val={leagues.CurSeasonNumber}");
        UpdateTimeLeft();
        PvpTimers.AddDelegate(UpdateTimeLeft);
        // Called directly, since OnTabClicked ignores the tab that is already current, and
        // _currentTab starts at 0.
        ChooseList(0);
        leagueElement.InitStatic();
        fameLabel.Text = GetFameText(leagues);
        recommendedPromoteLabel.Text = leagues.GetCurrentLeague()?.GetRecommendedPromote().ToString(CultureInfo.InvariantCulture) ?? "";
        AnimateShow();
    }

    public override void Hide()
    {
        PvpTimers.RemoveDelegate(UpdateTimeLeft);
        AnimateHide();
    }

    /// <summary>The player may have changed name, host or language in the meantime.</summary>
    public override void Focus()
    {
        // The looks are made afresh before the rows redraw, so that a row reading them gets the
        // new texts.
        PrepareRows();
        foreach (var slot in _carousel.visualAdapters)
            slot.VisualElement.Live()?.UpdateVisual();
        myRankingItem.UpdateVisual();
    }

    protected override void OnStarted()
    {
        foreach (var (index, button) in tabButtons.Index())
            ButtonEventListener.AddFunctionToButton(button, () => OnTabClicked(index));
        leagueLabel.alpha = 0;
        Tween.Float(() => leagueLabel.alpha, alpha => leagueLabel.alpha = alpha, 1, leagueLabelTweenTime)
            .SetEase(Ease.InCubic)
            .SetTarget(this);
    }

    protected override void OnDestroyed()
    {
        // Covers a tab that is destroyed without having been hidden; the timer would otherwise go
        // on calling it.
        PvpTimers.RemoveDelegate(UpdateTimeLeft);
        _spinnerWait?.Stop();
    }

    /// <summary>
    /// The numbers are positions in tabButtons, so the buttons must stand in the order world,
    /// country, friends. Other numbers give the world list.
    /// </summary>
    private static RankingType ListOf(int tab) => tab switch
    {
        1 => RankingType.PvpCountry,
        2 => RankingType.PvpFriends,
        _ => RankingType.PvpWorld,
    };

    private static string GetFameText(LeagueModule leagues)
    {
        // With 1250 points in a league from 1000 to 1500 the label reads "250/500". A span of 0
        // leaves out the second number.
        var fame = leagues.InTopLeague ? leagues.leaguePoints : leagues.leaguePoints - leagues.curLeaguePoints;
        var span = leagues.nextLeaguePoints - leagues.curLeaguePoints;
        return span == 0 ? fame.ToString(CultureInfo.InvariantCulture) : string.Create(CultureInfo.InvariantCulture, $"{fame}/{span}");
    }

    private void UpdateTimeLeft()
    {
        if (!Owner.ActiveInHierarchy)
            return;
        var left = LeagueModule.instance.GetTimeUntilSeasonEnd();
        // The next season begins in the hub.
        tillNextSeasonLabel.Text = left > TimeSpan.Zero
            ? DateTimeModule.GetTimeBetween(left)
            : Localization.Localize("#season_end_soon_text");
    }

    private void OnTabClicked(int index)
    {
        if (index == _currentTab)
            return;
        // A locked list only brings a notice: _currentTab and the list on show stay as they are.
        if (Constants.IsRankingUnlocked(ListOf(index)))
            ChooseList(index);
        else
            FlyText.ShowNotice("#fly_text_ranking_window_tab_not_available");
    }

    private void ChooseList(int tab)
    {
        _currentTab = tab;
        foreach (var (index, button) in tabButtons.Index())
        {
            button.SetChosen(index == tab);
            button.SetLocked(!Constants.IsRankingUnlocked(ListOf(index)));
        }
        ShowRankings(ListOf(tab));
    }

    private void ShowRankings(RankingType type)
    {
        _spinnerWait?.Stop(); // else the list that was chosen before would come under this header
        Rankings.GetRankings(type);
        if (!Rankings.IsWaitingForResponse(type))
        {
            InitRankings(type);
            return;
        }
        myRankingItemContainer.SetActive(false);
        ShowList(false);
        // The spinner turns for at least this long, so a quick answer doesn't make it flash. The
        // wait ends only when the answer is in and this time has passed.
        var spinsUntil = Time.Now + TimeDebugController.instance.spinnerWaitTime;
        _spinnerWait = Initializer.WaitForCondition(
            () => !Rankings.IsWaitingForResponse(type) && Time.Now > spinsUntil, () => InitRankings(type));
    }

    private void InitRankings(RankingType type)
    {
        var table = Rankings.GetCachedRankings(type);
        ShowList(table != null);
        if (table == null)
            return; // the request has failed: the spinner stays
        myRankingItemContainer.SetActive(true);
        // The same table keeps its rows and scroll position, and only its texts are refreshed.
        if (ReferenceEquals(table, _shownRankings))
        {
            Focus();
            return;
        }
        if (!Owner.ActiveInHierarchy)
            return; // a carousel can't be filled unseen; the next showing does it
        // Set only after the check for visibility, so that a table that came while the tab was
        // hidden still counts as new at the next showing.
        _shownRankings = table;
        if (table.my is OnlinePlayerRankingData mine)
            myRankingItem.Init(mine);
        else
            myRankingItem.PrepareMyItem();
        // Reads _shownRankings, which must be set by now, and has each look ready before the
        // carousel is filled.
        var rows = PrepareRows();
        _carousel.Init(rows, resetScroll: true);
        // On with three rows or fewer, off from the fourth.
        _emptyTable.SetActive(rows.Count <= RowsAboveTable);
    }

    private List<OnlinePlayerRankingData> PrepareRows()
    {
        // Gives an empty list while there is no table, and leaves out entries of other types.
        List<OnlinePlayerRankingData> rows = [.. _shownRankings?.top.OfType<OnlinePlayerRankingData>() ?? []];
        rows.ForEach(RankingRowLook.Prepare);
        return rows;
    }

    private void ShowList(bool isShown)
    {
        _carousel.Owner.SetActive(isShown);
        if (isShown)
            spinnerElement.Stop();
        else
            spinnerElement.StartAnim();
    }
}
