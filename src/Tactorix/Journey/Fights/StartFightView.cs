/*
 * Holds the window's widgets and offers the presenter small setters for them. Init wires the
 * buttons, after which the presenter fills in labels, boss, cards and pictures. The background
 * comes in two stages: SetLowResBG puts up a blurred picture, and SetBG fades the sharp one in
 * over it. GradientColorGetter, an asset at the end, picks the frame's colours by background name.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.View.Units;
using Tactorix.Config.Texts;
using Tactorix.Journey.Map;
using Tactorix.Journey.Rewards;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Journey.Fights;

/// <summary>The window before a fight: the boss, its army, and what can be won.</summary>
public sealed class StartFightView : CellWindow<StartFightView>
{
    // From the blueprint.
    private CNVSButtonListener _fadeButton = null!, _warlordButton = null!;
    private GenericHintHandler _timerHint = null!;
    private CanvasText _levelDescription = null!, _bossNameLabel = null!, _mightLabel = null!;
    private SynergyFrameForStartFight _startFightSynergyFrame = null!;
    private AvailableSynergyController _availableSynergyController = null!;
    private GridInfo _monsterGrid = null!;
    private GridLayout _monsterLayout = null!;
    private Vector2 _monsterItemSize = new(100, 100);
    private CanvasImage _bg = null!, _blurBg = null!, _blurBgBossName = null!;
    private AnimatedCNVSMonster _animatedMonster = null!;
    private float _swapTime;
    private GradientColorGetter _colorGetter = null!;
    private MeshGradient _gradient = null!;

    /// <summary>
    /// Which animation the next AnimateBoss plays; it starts false, so the first is Victory.
    /// </summary>
    private bool _isAnimateHit;

    public GridInfo GetMonsterGridCollection() => _monsterGrid;

    public SynergyFrameForStartFight GetSynergyFrame() => _startFightSynergyFrame;

    public AvailableSynergyController GetAvailableSynergy() => _availableSynergyController;

    public GradientColorGetter GradientColorGetter() => _colorGetter;

    /// <summary>Lays the grid out for so many cards, in one row or two, whichever lets them be larger. Returns their size.</summary>
    public Vector2 FitMonsters(int count)
    {
        // Each scale is the largest at which the cards fit in that many rows, capped at 1. In a
        // room of 500 by 200 with cards of 100 by 100, eight cards get 0.625 in one row and 1 in
        // two, so two rows of four are used at full size.
        var (one, two) = (ScaleInRows(1), ScaleInRows(2));
        // A tie goes to one row. The halving rounds up, so seven cards take four columns; an empty
        // army still gets one column.
        _monsterLayout.Columns = two > one ? (count + 1) / 2 : Math.Max(1, count);
        return _monsterLayout.CellSize = _monsterItemSize * Math.Max(one, two);

        float ScaleInRows(int rows)
        {
            // Room is measured in whole cards, then divided by columns and rows; the smaller of
            // the two quotients limits the scale. The column count is rounded up and kept at 1 or
            // more, so that no cards does not mean dividing by zero.
            var room = ((RectTransform)_monsterGrid.ObjectSpawnTransform).Rect.Size / _monsterItemSize / new Vector2(
                Math.Max(1, (count + rows - 1) / rows), rows);
            return MathF.Min(1, MathF.Min(room.X, room.Y));
        }
    }

    public void Init(StartFightPresenter receiver)
    {
        base.Init(receiver);
        ButtonEventListener.SetFunctionToButton(_fadeButton, receiver.OnCloseAction);
        // The warlord button is handled inside the view and does not go through the presenter.
        ButtonEventListener.SetFunctionToButton(_warlordButton, AnimateBoss);
    }

    public override void InitLevelHint(string title, string description) => _timerHint.SetProvider(title, description);

    public void InitLabelData(
        string landName, string titleProgress, string bossName, string description,
        string strengthLabel, string rewardLabel, string startFightLabel)
    {
        // The call with four arguments goes to the inherited overload, which takes the labels
        // common to cell windows; the ones below are this window's own.
        InitLabelData(landName, titleProgress, rewardLabel, startFightLabel);
        Localization.Localize(_bossNameLabel, bossName);
        Localization.Localize(_levelDescription, description);
        SetStrenghtLabel(strengthLabel);
    }

    public void SetStrenghtLabel(string text) => Localization.Localize(_mightLabel, text);

    /// <summary>Fades the picture in over the blurred one.</summary>
    public void SetBG(Sprite sprite)
    {
        _bg.Sprite = sprite;
        // Made transparent before it is switched on, so that the sharp picture does not flash at
        // full strength before the fade over _swapTime begins.
        _bg.Color = Color.White.WithAlpha(0);
        _bg.Owner.SetActive(true);
        Tween.Color(() => _bg.Color, color => _bg.Color = color, Color.White, _swapTime).SetTarget(_bg);
    }

    public void SetLowResBG(Sprite? sprite)
    {
        // The sharp picture is switched off so that the blurred one can be seen; SetBG switches it
        // on again.
        _bg.Owner.SetActive(false);
        _blurBg.Owner.SetActive(true);
        _blurBgBossName.Owner.SetActive(true);
        SetBlurBG(sprite);
    }

    /// <summary>
    /// The strip behind the boss's name has an image of its own and must get the same sprite to
    /// match the background.
    /// </summary>
    public void SetBlurBG(Sprite? sprite) => _blurBg.Sprite = _blurBgBossName.Sprite = sprite;

    public void SetFrameGradient(Gradient gradient) => _gradient.Gradient = gradient;

    public void SetBossAnimation(string animationName) =>
        _animatedMonster.SetAnimation(animationName, showAnimated: true, manualShow: false);

    public void SetBossScale(float scale) => _animatedMonster.Transform.LocalScale = new(scale);

    /// <summary>The boss cheers and flinches by turns.</summary>
    public void AnimateBoss()
    {
        _animatedMonster.AnimateOnce(_isAnimateHit ? MonsterAnimationType.Damaged : MonsterAnimationType.Victory);
        _isAnimateHit = !_isAnimateHit;
        // The sound is drawn at random and does not depend on the animation. The discard is there
        // because a switch expression cannot stand as a statement.
        _ = EngineRandom.Int(0, 3) switch
        {
            0 => AudioLibrary.JourneySounds.HeavyHit3(),
            1 => AudioLibrary.JourneySounds.HeavyHit1(),
            _ => AudioLibrary.JourneySounds.HeavyHit2(),
        };
    }
}

/// <summary>The colours of the frame around the boss, by the name of its background.</summary>
public sealed class GradientColorGetter : SettingsAsset
{
    // From the blueprint.
    private readonly Dictionary<string, Gradient> _startFightGradients = [];
    private Gradient _defaultGradient = null!;

    /// <summary>
    /// The name comes with its ending, such as "forest_bg", so the keys must have it too. A name
    /// without an entry, or with a null one, gets the default.
    /// </summary>
    public Gradient GetGradientForStartFight(string bgName) => _startFightGradients.GetValueOrDefault(bgName) ?? _defaultGradient;
}
