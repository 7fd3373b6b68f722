using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Player.Army;

namespace Tactorix.Meta.Heroes;

/// <summary>How far a monster is on its way to the next promotion: its level, and its souls against those that are needed.</summary>
public abstract class PromoteBarBase : SceneNode
{
    private const int ShortenedFrom = 10_000;

    private static readonly TextCache<(int Count, int Needed)> PlainCounts = new(key =>
        string.Create(CultureInfo.InvariantCulture, $"{key.Count}/{key.Needed}"));

    private static readonly TextCache<int> Levels = new(level => level.ToString(CultureInfo.InvariantCulture));
    private static readonly int SetLevelUp = Animator.Hash("SetLevelUp");

    // From the blueprint.
    private Animator _barAnimator = null!;
    private SceneItem _foilEffectParent = null!;
    private Color _soulsColorCanLevelUp = Color.White, _soulsBaseColor = Color.White;
    private float _valueVofColor = 0.3f;
    private float _minVisibleFilling = 0.12f;
    private float _maxAnimTime = 1;
    private float _soulsMultiplier = 1.5f;
    private float _rewardsDelay = 0.12f;
    private float _promoteAnimationTime = 0.5f;
    private Ease _soulsEase = Ease.Linear, _barEase = Ease.OutCubic;

    private MonsterData? _monsterData;
    private int? _cachedSouls;
    private int? _countShown; // by the running animation
    private Tween? _tweenSouls, _tweenBar;
    private Deferred? _animationDeferred;
    private bool _hasLevelUpPlayed;

    private protected FoilEffect Foil { get; } = new();

    protected abstract float Fill { get; set; }

    private MonsterData Monster => _monsterData ?? throw new InvalidOperationException("The promote bar shows no monster yet");

    /// <summary>Shows the monster with its present souls.</summary>
    /// <param name="disableFade">Also a monster that can't be promoted yet is shown bright.</param>
    /// <param name="monsterIdChanged">Ends the animations that still run.</param>
    public void Init(MonsterData monsterData, bool disableFade, bool monsterIdChanged)
    {
        InnerInit(monsterData, 0, disableFade, monsterIdChanged, isPlainCount: false);
        _cachedSouls = monsterData.souls;
    }

    /// <summary>Shows the monster as it was before it gained souls: the start of <see cref="Animate(int, Action?)"/>.</summary>
    public void Init(MonsterData monsterData, int soulsGain, bool disableFade) =>
        InnerInit(monsterData, soulsGain, disableFade, monsterIdChanged: true, isPlainCount: false);

    /// <summary>For reward cards: never dimmed, and if wanted without the souls that the card has brought.</summary>
    public void Init(MonsterData monsterData, bool showPreviousSoulsAmount, int promoteQuantity)
    {
        var isPrevious = showPreviousSoulsAmount && promoteQuantity >= 0;
        InnerInit(monsterData, isPrevious ? promoteQuantity : 0, disableFade: true, monsterIdChanged: true, isPlainCount: isPrevious);
        _cachedSouls = monsterData.souls;
    }

    /// <summary>After a short pause, counts the gain up to the monster's present souls.</summary>
    /// <param name="callback">Runs at the end, also when the bar shows another monster or is destroyed by then.</param>
    /// <param name="soulsToCome">Those of the present souls that the player is only shown later.</param>
    public void Animate(int soulsGain, Action? callback, int soulsToCome = 0)
    {
        var monster = Monster;
        var end = Math.Max(0, monster.souls - soulsToCome);
        var start = Math.Max(0, end - soulsGain);
        Initializer.WaitForProcedure(_rewardsDelay, () =>
        {
            if (IsShown())
                Animate(start, end, Done, _maxAnimTime, withHiddenLevel: false);
            else
                callback?.Invoke();
        });

        bool IsShown() => this != null && Owner.ActiveInHierarchy && _monsterData == monster;

        void Done()
        {
            if (IsShown())
            {
                InnerInit(monster, soulsToCome, disableFade: true, monsterIdChanged: false, isPlainCount: false);
                _cachedSouls = monster.souls;
            }
            callback?.Invoke();
        }
    }

    /// <summary>
    /// Counts from <paramref name="tweenSouls"/> to <paramref name="cachedSouls"/> while the bar moves to the matching fill.
    /// </summary>
    /// <param name="callback">Runs when the bar has stopped; the count takes longer.</param>
    public void Animate(int tweenSouls, int cachedSouls, Action? callback, float animTime, bool withHiddenLevel)
    {
        FinishTweens();
        var maxSouls = Monster.GetSoulsToPromote();
        OnAnimationStarted(maxSouls, withHiddenLevel);
        var (fillStart, isReached) = (Fill, false);
        var goal = maxSouls > 0 ? Math.Clamp((float)cachedSouls / maxSouls, 0, 1) : 1;
        // The count comes second: it goes on when the bar's end, or the page, has shown the monster's present souls.
        _tweenBar = Tween.Float(() => fillStart, Move, goal, animTime).SetEase(_barEase).SetTarget(this).OnKill(() =>
        {
            callback?.Invoke();
            if (this != null)
                OnAnimationEnded();
        });
        _tweenSouls = Tween.Int(() => tweenSouls, Count, cachedSouls, _soulsMultiplier * animTime).SetEase(_soulsEase).SetTarget(this);

        void Count(int souls)
        {
            if (souls != _countShown)
                SetCount(MyUtil.GetShortNumberString(souls), maxSouls);
            _countShown = souls;
        }

        void Move(float fill)
        {
            Fill = Visible(fill, cachedSouls);
            if (fill < 1 || isReached)
                return;
            isReached = true;
            SetCountColor(_soulsColorCanLevelUp);
        }
    }

    /// <summary>
    /// Shows a promotion that has just happened, starting from the souls of the last <c>Init</c> that showed the present ones.
    /// </summary>
    /// <returns>Resolves when the level-up has been shown; null when that is skipped.</returns>
    public IPromise? AnimatePromote(bool isSkipNumberAnimation)
    {
        LevelUpShownFinished();
        var start = _cachedSouls ?? throw new InvalidOperationException("The promote bar has no souls to start from");
        var shown = _animationDeferred = isSkipNumberAnimation ? null : new();
        if (shown != null)
        {
            _hasLevelUpPlayed = true;
            _barAnimator.Play("LevelUpShow");
            _barAnimator.SetTrigger(SetLevelUp);
        }
        _cachedSouls = Monster.souls;
        Animate(start, Monster.souls, null, _promoteAnimationTime, withHiddenLevel: true);
        if (!Owner.ActiveInHierarchy)
            LevelUpShownFinished();
        return shown;
    }

    /// <summary>The level-up animation calls it.</summary>
    public void LevelUpShownFinished()
    {
        var shown = _animationDeferred;
        _animationDeferred = null;
        shown?.Resolve();
    }

    public void PushFoilEffect() => Foil.Push(_foilEffectParent);

    protected abstract void SetLevel(string text);

    protected abstract void SetCountText(string text);

    protected abstract void SetCountShown(bool isShown);

    protected abstract void SetCountColor(Color color);

    protected abstract void SetReadyLook(bool canLevelUp);

    /// <param name="value">The brightness of the coloured parts, as the V of HSV.</param>
    protected abstract void SetBrightness(float value);

    protected virtual void OnAnimationStarted(int maxSouls, bool withHiddenLevel) { }

    protected virtual void OnAnimationEnded() { }

    protected void UpdateCanLevelUpState(int soulsToPromote, int soulsGain)
    {
        var enough = Monster.CanPromote() && Monster.souls - soulsGain >= soulsToPromote;
        SetCountColor(enough ? _soulsColorCanLevelUp : _soulsBaseColor);
        SetReadyLook(enough);
    }

    protected void UpdateFoil(MonsterData data, string effectName)
    {
        data.CheckFoil();
        ShowFoil(data, effectName);
    }

    protected void ShowFoil(MonsterData data, string effectName)
    {
        if (data.IsFoiled && data.SaveData.is_unlocked)
            Foil.Show(effectName, _foilEffectParent, sortingOrder: 1);
        else
            PushFoilEffect();
    }

    protected override void OnDisabled()
    {
        if (_hasLevelUpPlayed) // rebinding allocates, and lists switch their cards off while they scroll
            _barAnimator.Live()?.Rebind();
        _hasLevelUpPlayed = false;
        LevelUpShownFinished();
    }

    protected override void OnDestroyed() => PushFoilEffect();

    private void InnerInit(MonsterData monster, int soulsGain, bool disableFade, bool monsterIdChanged, bool isPlainCount)
    {
        _monsterData = monster;
        if (monsterIdChanged)
            FinishTweens();
        _countShown = null;
        SetLevel(Levels[monster.promote_num]);
        var needed = monster.GetSoulsToPromote();
        var count = monster.souls - soulsGain;
        UpdateCanLevelUpState(needed, soulsGain);
        if (isPlainCount || count < ShortenedFrom)
            SetCountText(PlainCounts[(isPlainCount ? count : Math.Max(0, count), needed)]);
        else
            SetCount(MyUtil.GetShortNumberString(count), needed);
        var isAtLimit = monster.PromoteLimitIsReached();
        SetCountShown(!isAtLimit);
        Fill = isAtLimit && monster.Unlocked ? 1 : Visible((float)Math.Max(0, count) / needed, isPlainCount ? monster.souls : count);
        SetBrightness(disableFade || UserArmyModule.instance.IsAvailableToPromote(monster) ? 1 : _valueVofColor);
    }

    private void SetCount(string count, int needed) => SetCountText(string.Create(CultureInfo.InvariantCulture, $"{count}/{needed}"));

    /// <summary>A single soul shows on the bar, however many are needed.</summary>
    private float Visible(float fill, int souls) => Math.Clamp(MathF.Max(fill, souls >= 1 ? _minVisibleFilling : 0), 0, 1);

    private void FinishTweens()
    {
        _tweenSouls?.Kill(complete: true);
        _tweenBar?.Kill(complete: true);
    }
}
