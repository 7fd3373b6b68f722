/*
 * Plays the animations of a promotion and of a monster's new foil. AnimatePromote blocks input and
 * starts bar, icon, stats and figure together; when the bar is done the caller's update runs, and
 * when the stats are done too, input is released. While this lasts, a tap speeds up the global
 * time scale, and the finish sets it back to 1. The foil effect is a separate routine that is
 * stopped and hidden before it starts again.
 */
using System.Collections;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.View.Gestures;
using Tactorix.Battle.View.Units;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Meta.Heroes.Info;

// What a promotion looks like. Nothing can be pressed meanwhile, but a tap hurries it.
public sealed partial class MonsterInfoView
{
    private const float PromoteEffectLifetime = 1.5f;

    // From the blueprint.
    private OneShotEffect _promoteEffect = null!;
    private CanvasImage _promoteLight = null!;
    private Dictionary<Rarity, SceneItem> _promoteEffects = [];
    private SceneItem _monsterFoilFlash = null!, _skillFoilFlash = null!;
    private List<SceneItem> _statFoilEffects = [];
    private float _delayBetweenFoilEffectAndSmallEffects, _delayBetweenSmallEffectsAndStats,
        _delayBetweenStatsAndLevelSkill, _killFoilEffectDelay;
    private float increasedTimeScale = 2.5f;

    private Routine? _foilStepper;
    /// <summary>
    /// Number of the latest promotion; callbacks compare it with their own to find out whether they
    /// are out of date.
    /// </summary>
    private int _promotions;
    private bool _isTweening;

    public void AnimatePromote(MonsterData monster, bool isAuto, Action onMonsterUpdate)
    {
        var promotion = ++_promotions; // in a series each one cuts the last short, which must not unlock anything then
        SetTweening(true);
        // The bar may have nothing to wait for and return null; a resolved Deferred then lets the
        // steps below go on at once.
        var barDone = _promoteBar.AnimatePromote(isAuto) ?? new Deferred().Resolve();
        var statsDone = new Deferred();
        _skillIcon.AnimatePromote(monster);
        _statsFrame.AnimatePromote(monster, () => statsDone.Resolve());
        _animatedMonster.AnimateOnce(MonsterAnimationType.Victory);
        barDone.Done(() =>
        {
            if (IsRunning())
                onMonsterUpdate();
            // Nested, so that input is released only after both bar and stats are done, whichever
            // finishes first.
            statsDone.Done(() =>
            {
                if (IsRunning())
                    OnAnimatePromoteFinished();
            });
        });

        // If promotion 2 starts while 1 still runs, the callbacks of 1 compare 1 with 2 and do
        // nothing, so only the latest can release the input.
        bool IsRunning() => _isTweening && promotion == _promotions;
    }

    /// <summary>Salt, before a light in the colour of the rarity. The rarer the friend, the more there is to see.</summary>
    public void CreatePromoteEffect(Rarity rarity)
    {
        // Goes through all of them, so that the effect of a previous rarity is switched off.
        foreach (var (of, effect) in _promoteEffects)
            effect.SetActive(of == rarity);
        _promoteLight.Color = RarityColorsController.GetColor(rarity);
        _promoteEffect.Play(PromoteEffectLifetime);
    }

    /// <summary>The friend begins to shine. That ends a series of promotions.</summary>
    public void StartFoilStepper()
    {
        SetAutoPromoteState(false);
        StopFoilStepper();
        _foilStepper = RunRoutine(FoilEffectStepper());
    }

    protected override void OnFrame()
    {
        // Stays in force after the tap until OnAnimatePromoteFinished, and affects everything that
        // follows the global time.
        if (_isTweening && Input.PrimaryDown)
            Time.Scale = increasedTimeScale;
    }

    private void OnAnimatePromoteFinished()
    {
        // Does nothing outside an animation, so a time scale set elsewhere is left alone.
        if (!_isTweening)
            return;
        Time.Scale = 1;
        SetTweening(false);
    }

    private void SetTweening(bool on)
    {
        // This one flag drives OnFrame and the check in AnimatePromote, so it has to change
        // together with the input locks.
        _isTweening = on;
        ButtonListener.SetAllButtonsInteractive(!on);
        MonsterActionListener.SetMonsterActionsEnabled(!on);
        _promoteButton.Live()?.SetLocked(on);
    }

    private IEnumerator FoilEffectStepper()
    {
        _monsterFoilFlash.SetActive(true);
        yield return Wait.Seconds(_delayBetweenFoilEffectAndSmallEffects);
        _statFoilEffects.ForEach(effect => effect.SetActive(true));
        // Both delays are waited out in one go, as nothing happens between them here.
        yield return Wait.Seconds(_delayBetweenSmallEffectsAndStats + _delayBetweenStatsAndLevelSkill);
        _skillFoilFlash.SetActive(true);
        yield return Wait.Seconds(_killFoilEffectDelay);
        HideFoilEffects();
    }

    private void StopFoilStepper()
    {
        StopRoutine(_foilStepper);
        // A routine that is cut short never reaches its own call of this, so its flashes would
        // stay visible.
        HideFoilEffects();
    }

    private void HideFoilEffects()
    {
        // Live() with the null check skips effects whose nodes no longer exist.
        foreach (var effect in (SceneItem[])[_monsterFoilFlash, _skillFoilFlash, .. _statFoilEffects])
            effect.Live()?.SetActive(false);
    }
}
