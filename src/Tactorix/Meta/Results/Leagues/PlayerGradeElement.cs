using Tactorix.Assets.Sounds.Library;
using Tactorix.Player;
using Tactorix.Player.Leagues;

namespace Tactorix.Meta.Results.Leagues;

/// <summary>An animation that another one can pause.</summary>
public interface ITweenControlled
{
    void Pause();

    void Resume();
}

/// <summary>The round gauge of the way through a league, with the league's badge in its middle.</summary>
public sealed class PlayerGradeElement : SceneNode
{
    // The gauge is open at the bottom: these are its two ends, as parts of a full circle and in degrees.
    private const float BAR_FILL_MIN = 0.135f, BAR_FILL_MAX = 0.865f;
    private const float BAR_EFFECT_ROTATION_MIN = -48.5f, BAR_EFFECT_ROTATION_MAX = -310.5f;
    private const float NearBoundary = 0.02f;

    private readonly float _barFillDiff = BAR_FILL_MAX - BAR_FILL_MIN;
    private readonly float _barEffectRotationDiff = BAR_EFFECT_ROTATION_MIN - BAR_EFFECT_ROTATION_MAX;

    // From the blueprint.
    private ChessPieceElement _chessPieceElement = null!;
    private SpriteWidget _barSprite = null!;
    private SpriteWidget _barMaskSprite = null!;
    private List<SceneItem> _fameUpBarFx = [], _fameDownBarFx = [];
    private SceneItem _barEffectContainer = null!;
    private SceneItem _barEffectRotator = null!;

    private Tween? _tweener;
    private float _oldProgress, _newProgress;
    private FameChangeData? _fameChange;

    /// <summary>From 0 to 1; values beyond are clamped.</summary>
    public float BarFill
    {
        get => Math.Clamp((_barSprite.FillAmount - BAR_FILL_MIN) / _barFillDiff, 0, 1);
        set
        {
            var share = Math.Clamp(value, 0, 1);
            _barSprite.FillAmount = BAR_FILL_MIN + _barFillDiff * share;
            _barMaskSprite.FillAmount = 1 - _barSprite.FillAmount;
            _barEffectRotator.Transform.LocalEuler = new(0, 0, BAR_EFFECT_ROTATION_MIN - _barEffectRotationDiff * share);
        }
    }

    /// <summary>Shows the player's current league and fame.</summary>
    public void InitStatic()
    {
        StopTween();
        var leagues = LeagueModule.instance;
        BarFill = leagues.InTopLeague
            ? 1
            : (float)(leagues.leaguePoints - leagues.curLeaguePoints) / (leagues.nextLeaguePoints - leagues.curLeaguePoints);
        _chessPieceElement.InitStatic();
        SetBarFxActive(active: true, fameUp: true);
    }

    /// <summary>Shows the league and fame from before the match.</summary>
    public void Init(FameChangeData fameChange)
    {
        StopTween();
        _chessPieceElement.Init(fameChange);
        _fameChange = fameChange;
        (_oldProgress, _newProgress) = fameChange.LeagueProgressChange;
        SetBarFxActive(active: false, fameUp: true);
        BarFill = Fraction(_oldProgress);
    }

    public void SetBarFxActive(bool active, bool fameUp)
    {
        _barEffectContainer.SetActive(active);
        _fameUpBarFx.ForEach(effect => effect.SetActive(active && fameUp));
        _fameDownBarFx.ForEach(effect => effect.SetActive(active && !fameUp));
    }

    /// <summary>Runs from the old fame to the new one. Resolves when the gauge has stopped, for whatever reason.</summary>
    /// <param name="dependentElements">They wait with the gauge at a league's boundary until the badge has changed.</param>
    public IPromise AnimateBar(IReadOnlyList<ITweenControlled> dependentElements)
    {
        var stopped = new Deferred();
        if (_fameChange is not { FameDelta: not 0 } change)
            return stopped.Resolve();
        SetBarFxActive(active: true, fameUp: change.FameDelta >= 0);
        BarFill = Fraction(_oldProgress);
        AudioLibrary.GameUiSounds.FameGain();
        var run = new BarRun(this, change, dependentElements);
        StopTween();
        _tweener = run.Tween = Tween.Float(() => _oldProgress, run.Step, _newProgress, LevelCompletedWindow.FameChangeAnimTime)
            .SetEase(LevelCompletedWindow.FameChangeAnimEase)
            .OnKill(() => stopped.Resolve());
        return stopped;
    }

    protected override void OnDestroyed() => StopTween();

    private void StopTween()
    {
        _tweener?.Kill();
        _tweener = null;
    }

    private static float Fraction(float progress) => progress - MathF.Floor(progress);

    /// <summary>One animation of the gauge. Progress is a league's id plus the part of the way through it.</summary>
    private sealed class BarRun
    {
        private readonly PlayerGradeElement _bar;
        private readonly IReadOnlyList<ITweenControlled> _dependents;
        private readonly bool _isIconChange, _isLeagueUp, _isLeagueDown;
        private int _whole = -1;
        private bool _isPieceFinished;

        public BarRun(PlayerGradeElement bar, FameChangeData change, IReadOnlyList<ITweenControlled> dependents)
        {
            _bar = bar;
            _dependents = dependents;
            _isIconChange = change.IsIconChange();
            _isLeagueUp = change.IsLeagueUp();
            _isLeagueDown = change.IsLeagueDown();
            if (change.IsLeagueChange())
                bar._chessPieceElement.Animate(change).Done(() => _isPieceFinished = true);
        }

        public Tween? Tween { get; set; }

        public void Step(float progress)
        {
            // Where only the league's number changes, the gauge stays at the boundary while it waits.
            var waits = IsCrossing(progress) && (_isIconChange || !_isPieceFinished);
            if (waits)
                WaitForPiece(progress);
            if (!waits || _isIconChange)
                Show(progress);
        }

        private bool IsCrossing(float progress) => (int)MathF.Floor(progress) != _whole
            && ((_isLeagueUp && _whole >= 1) || (_isLeagueDown && Fraction(progress) is < NearBoundary or > 1 - NearBoundary));

        private void WaitForPiece(float progress)
        {
            Tween?.Pause();
            foreach (var dependent in _dependents)
                dependent.Pause();
            Initializer.WaitForCondition(() => _isPieceFinished, () =>
            {
                if (_bar == null || _bar._tweener != Tween)
                    return; // the gauge shows another match by now
                Show(progress);
                Tween?.Play();
                foreach (var dependent in _dependents)
                    dependent.Resume();
            });
        }

        private void Show(float progress)
        {
            _whole = (int)MathF.Floor(progress);
            _bar.BarFill = Fraction(progress);
        }
    }
}
