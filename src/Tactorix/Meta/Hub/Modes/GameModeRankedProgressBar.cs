/*
 * Measures the points won since the current league began against the span up to the next league.
 * Init hands the bar both the value stored by SaveLastSeenValue and the present one, so saving
 * must come after Init. The top league has no goal: the bar is full and its number has no maximum.
 */
using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Meta.Hub.Modes;

/// <summary>The way to the next league.</summary>
public sealed class GameModeRankedProgressBar : GameModeProgressBar
{
    private LabelWidget curLeague_TF = null!; // from the blueprint

    private static LeagueModule Leagues => LeagueModule.instance;
    private static bool IsTopLeague => LeagueDataHelper.IsTopLeague(Leagues.CurLeagueNum);
    /// <summary>
    /// Counted from the league's own threshold: 350 points in a league that begins at 300 give 50.
    /// </summary>
    private static int NewValue => Leagues.leaguePoints - Leagues.curLeaguePoints;

    public override void SaveLastSeenValue() => GameModeUtils.Store(GameModeUtils.PREFSKEY_LAST_SEEN_RANKED_POINTS_COUNT, NewValue);

    public override void Init()
    {
        Prepare(narrower: 1);
        // Capped, so that in the top league the label shows that league's own grade.
        var target = LeagueDataHelper.GetLeague(Math.Min(Leagues.CurLeagueNum + 1, LeagueDataHelper.GetMaxLeague()));
        var oldValue = Preferences.GetInt(GameModeUtils.PREFSKEY_LAST_SEEN_RANKED_POINTS_COUNT);
        curLeague_TF.Text = target?.GetLeagueInnerGrade().ToString(CultureInfo.InvariantCulture) ?? "";
        _descr_TF.Owner.SetActive(false);
        leagueNumberContainer.SetActive(true);
        SetRightIcon(IsTopLeague ? null : target);
        if (IsTopLeague)
        {
            SetProgressNumber(oldValue, NewValue);
            SetFillBarAsFull();
            return;
        }
        // With thresholds of 300 and 500 this is 200, on the same scale as NewValue.
        var max = Leagues.nextLeaguePoints - Leagues.curLeaguePoints;
        SetProgressNumber(oldValue, NewValue, max);
        SetFillBar(oldValue, NewValue, max);
    }

    public override void ShowHint() => HintUtil.ShowRewardItemHint(
        showHintButton, Localization.Localize("#ranking_mode_hint_title"),
        Localization.Localize(IsTopLeague ? "#ranking_mode_hint_descr_max_league" : "#ranking_mode_hint_descr"));
}
