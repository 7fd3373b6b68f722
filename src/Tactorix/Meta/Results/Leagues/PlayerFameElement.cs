/*
 * Shows fame as a number over the league's span and, after a match, counts it from the old value
 * to the new one beside a signed delta. InitStatic and Init each pick one of two label containers
 * and kill a running count. AnimateFameChange works on the change that Init stored and resolves at
 * once if there is none or its delta is 0. The tween feeds Count, which rewrites both labels.
 * Pause and Resume let another animation hold the count while a league's boundary is shown.
 */
using System.Globalization;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Player;
using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>The fame within the league over the league's span, and what a match has added or taken.</summary>
public sealed class PlayerFameElement : SceneNode, ITweenControlled
{
    private static readonly int FameAnimationScaleBool = Animator.Hash("Enlarged");
    private static readonly int FameAnimationValueBool = Animator.Hash("Positive");

    // From the blueprint.
    private SceneItem _singleLabelContainer = null!;
    private SceneItem _twoLabelContainer = null!;
    private LabelWidget _singleFameLabel = null!;
    private LabelWidget _fameLabel = null!;
    private LabelWidget _fameDeltaLabel = null!;
    private Animator? _deltaLabelAnimator;
    private Color _famePlusColor = Color.White, _fameMinusColor = Color.White;

    /// <summary>
    /// Read from the delta label at the first Init, before a gain or loss has coloured it, so that
    /// later calls can restore that colour.
    /// </summary>
    private Color? _noChangeColor;
    private FameChangeData? _fameChange;
    /// <summary>
    /// Fame within the league as ShowFame last found it. The count doesn't move it, so Pause can
    /// still read the share from before the match.
    /// </summary>
    private int _currentPlayerFame;
    private int _maxFame; // 0 in the top league, which has no span
    /// <summary>
    /// The number that Count wrote last, or null after Pause, so that the next step is written
    /// whatever its number.
    /// </summary>
    private int? _shownFame;
    private Tween? _tweener;

    public enum LeagueStatus
    {
        LeagueIsTheSame = 0,
        LeagueUp = 1,
        LeagueDown = 2,
    }

    /// <summary>Shows the player's fame as it is now.</summary>
    public void InitStatic()
    {
        ShowFame(LeagueModule.instance.leaguePoints, _singleFameLabel);
        _fameDeltaLabel.Owner.SetActive(false);
    }

    /// <summary>Shows the fame from before the match.</summary>
    public void Init(FameChangeData fameChange)
    {
        _fameChange = fameChange;
        ShowFame(fameChange.OldFame, _fameLabel);
        _fameDeltaLabel.Owner.SetActive(true);
        _fameDeltaLabel.Text = "(0)";
        _fameDeltaLabel.Color = _noChangeColor ??= _fameDeltaLabel.Color;
    }

    public void SetFameLabel(LabelWidget label, int fame) => label.Text = _maxFame != 0
        ? string.Create(CultureInfo.InvariantCulture, $"{fame}/{_maxFame}")
        : fame.ToString(CultureInfo.InvariantCulture);

    /// <param name="value">All the fame, not only that within the league.</param>
    public void UpdateFameLabel(int value, LeagueStatus leagueStatus)
    {
        // Must come first, since WithinLeague and SetFameLabel both read _maxFame. With a span of
        // 300, LeagueUp gives "0/300" and LeagueDown "300/300".
        _maxFame = FameChangeData.GetMaxFameByAbsoluteFame(value);
        SetFameLabel(_fameLabel, leagueStatus switch
        {
            LeagueStatus.LeagueUp => 0,
            LeagueStatus.LeagueDown => _maxFame,
            _ => WithinLeague(value),
        });
    }

    /// <summary>
    /// Math.Abs keeps a negative argument from giving two signs; 12 and -12 both read "(+12)".
    /// </summary>
    public void SetFamePlusDeltaLabel(int delta) =>
        _fameDeltaLabel.Text = string.Create(CultureInfo.InvariantCulture, $"(+{Math.Abs(delta)})");

    public void SetFameMinusDeltaLabel(int delta) => _fameDeltaLabel.Text = string.Create(CultureInfo.InvariantCulture, $"({delta})");

    /// <summary>Counts from the old fame to the new one. Resolves when the counter has stopped, for whatever reason.</summary>
    public IPromise AnimateFameChange()
    {
        var stopped = new Deferred();
        if (_fameChange is not { FameDelta: not 0 } change)
            return stopped.Resolve();
        var isGain = change.FameDelta > 0;
        _fameDeltaLabel.Color = isGain ? _famePlusColor : _fameMinusColor;
        if (isGain)
            AudioLibrary.GameUiSounds.FameUp();
        else
            AudioLibrary.GameUiSounds.FameDown();
        // Ending the earlier count also resolves its promise through OnKill, so whoever waits for
        // it can go on.
        _tweener?.Kill();
        SetDeltaLook(FameAnimationValueBool, isGain);
        SetDeltaLook(FameAnimationScaleBool, true);
        _fameDeltaLabel.Text = "(0)";
        UpdateFameLabel(change.OldFame, LeagueStatus.LeagueIsTheSame);
        // The old fame is on the label already, so Count skips steps until the number differs.
        _shownFame = change.OldFame;
        // The promise hangs on OnKill and not on OnComplete, so that a count cut short by ShowFame
        // resolves it, too.
        _tweener = Tween.Int(() => change.OldFame, Count, change.NewFame, LevelCompletedWindow.FameChangeAnimTime)
            .SetEase(LevelCompletedWindow.FameChangeAnimEase)
            .SetTarget(this)
            .OnComplete(() => SetDeltaLook(FameAnimationScaleBool, false))
            .OnKill(() => stopped.Resolve());
        return stopped;
    }

    /// <summary>Holds the counter at the boundary between two leagues.</summary>
    public void Pause()
    {
        _tweener?.Pause();
        _shownFame = null;
        if (_fameChange is not { } change)
            return;
        if (change.IsLeagueUp())
        {
            AudioLibrary.GameUiSounds.LeagueChange();
            UpdateFameLabel(change.NewFame, LeagueStatus.LeagueUp);
            return;
        }
        UpdateFameLabel(change.NewFame, LeagueStatus.LeagueDown);
        // At the lower boundary the player has lost just what they had within the old league: 20
        // there reads "(-20)".
        SetFameMinusDeltaLabel(-_currentPlayerFame);
    }

    public void Resume()
    {
        if (_tweener is { IsActive: true })
            _tweener.Play();
        else if (_tweener != null && _fameChange != null)
            Count(_fameChange.NewFame); // the boundary came with the last step, so none follows to rewrite the labels
    }

    private void ShowFame(int fame, LabelWidget label)
    {
        // Killed before the labels are set, so that an old count can't write over them.
        _tweener?.Kill();
        _tweener = null;
        _singleLabelContainer.SetActive(label == _singleFameLabel);
        _twoLabelContainer.SetActive(label == _fameLabel);
        _maxFame = FameChangeData.GetMaxFameByAbsoluteFame(fame);
        _currentPlayerFame = WithinLeague(fame);
        SetFameLabel(label, _currentPlayerFame);
    }

    /// <summary>
    /// _maxFame must already belong to this fame. Without a span the fame stays whole; otherwise
    /// the league's threshold comes off, so 1250 in a league that starts at 1000 gives 250.
    /// </summary>
    private int WithinLeague(int fame) => _maxFame == 0 ? fame : fame - LeagueDataHelper.GetLeagueByFame(fame)!.GetFameNeeded();

    private void Count(int fame)
    {
        if (fame == _shownFame || _fameChange is not { } change)
            return;
        _shownFame = fame;
        UpdateFameLabel(fame, LeagueStatus.LeagueIsTheSame);
        // The sign follows the whole change and not the single step, so a step back at the old
        // fame reads "(+0)" in a gain and "(0)" in a loss.
        if (change.FameDelta > 0)
            SetFamePlusDeltaLabel(fame - change.OldFame);
        else
            SetFameMinusDeltaLabel(fame - change.OldFame);
    }

    private void SetDeltaLook(int parameter, bool on)
    {
        if (_deltaLabelAnimator != null)
            _deltaLabelAnimator.SetBool(parameter, on);
    }
}
