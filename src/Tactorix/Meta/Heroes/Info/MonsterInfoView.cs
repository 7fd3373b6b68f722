/*
 * Fills the visible part of a monster's page: labels, large figure, stars, stats and tooltips. The
 * Init methods that take actions connect the buttons, while SetMonsterLabels, SetMonsterVisual,
 * SetGrade and InitStats put one monster's data on screen and have to be called again for another.
 * Tooltips are given functions instead of finished models, and these functions hold on to the
 * monster or badge they were made for. OnClose brings the running effects and the promotion series
 * to a stop, and disabling the view leads there as well.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;
using Tactorix.Economy.Shop;
using Tactorix.Events;
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework.Appearing;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Tooltips;
using Tactorix.Ui.Tooltips.Views;

namespace Tactorix.Meta.Heroes.Info;

/// <summary>The monster on a reel that can be swiped, with its name, stats and tooltips.</summary>
public sealed partial class MonsterInfoView : SceneNode
{
    private const float StarEffectLifetime = 1;

    // From the blueprint.
    private CanvasText _monsterNameLabel = null!, _monsterRarityLabel = null!;
    private CNVSButtonListener _previousMonsterButton = null!, _nextMonsterButton = null!, _animatedMonsterButton = null!;
    private RaceClassElement _raceIcon = null!, _classIcon = null!;
    private List<CNVSButtonListener> _starButtons = [];
    private List<OneShotEffect> _starEffects = [];
    private AnimatedCNVSMonster _animatedMonster = null!;
    private PedestalMonster _pedestalMonster = null!;
    private Entrance _monsterEntrance = null!;
    private SkillControllerCNVS _skillIcon = null!;
    private MonsterStatsFrameCNVS _statsFrame = null!;
    private List<MonsterSlot> _monsterSlots = [];
    private HintSource _promoteHintSource = null!, _allStatsHintSource = null!, _mightHintSource = null!, _skillHintSource = null!;
    private HintSource _raceHintSource = null!, _classHintSource = null!;
    private HintSource _healthHintSource = null!, _attackHintSource = null!, _attackSpeedHintSource = null!;

    /// <summary>
    /// The figure's scale before any grade was applied, taken when the first monster is shown and
    /// kept from then on.
    /// </summary>
    private Vector3? _figureScale;

    /// <summary>
    /// The presenter reads the worn items out of these slots and takes their count as the number of
    /// slots to undress.
    /// </summary>
    public IReadOnlyList<MonsterSlot> MonsterSlots => _monsterSlots;

    public void InitMonsterSwitchButtons(Action nextMonsterAction, Action previousMonsterAction, Action onMonsterClick)
    {
        ButtonEventListener.SetFunctionToButton(_nextMonsterButton, nextMonsterAction);
        ButtonEventListener.SetFunctionToButton(_previousMonsterButton, previousMonsterAction);
        ButtonEventListener.SetFunctionToButton(_animatedMonsterButton, onMonsterClick);
    }

    public void SetMonsterSwitchButtonsState(bool isEnabled)
    {
        _nextMonsterButton.Owner.SetActive(isEnabled);
        _previousMonsterButton.Owner.SetActive(isEnabled);
    }

    /// <summary>Name, rarity, race and class.</summary>
    public void SetMonsterLabels(MonsterData monster)
    {
        Localization.Localize(_monsterNameLabel, monster.GetName());
        Localization.Localize(_monsterRarityLabel, MonsterDataUtils.GetRarityName(monster.rarity));
        // The rarity's colour has to be set before the next line, which mixes the name's colour
        // from it.
        _monsterRarityLabel.Color = RarityColorsController.GetLabelColor(monster.rarity);
        // The name goes 60 percent of the way to white, so a channel of 0.5 becomes 0.8.
        _monsterNameLabel.Color = Color.Lerp(_monsterRarityLabel.Color, Color.White, 0.6f); // its ribbon is red
        _raceIcon.Init(monster.race, locked: false, isFaded: false);
        _classIcon.Init(monster.monsterClass, locked: false, isFaded: false);
        // The hints come after the badges have been set up, and ask the badge for its synergy when
        // a model is wanted.
        InitSynergyHint(_raceHintSource, _raceIcon);
        InitSynergyHint(_classHintSource, _classIcon);
    }

    /// <summary>Only one large figure is held at a time. It grows with the grade, as on the board.</summary>
    public void SetMonsterVisual(MonsterData monster)
    {
        var figure = UnlockMonsterBigPresets.GetAnimationId(monster);
        // The old figure is cleared when another one is due. For the same figure, as after a
        // change of the same monster, it is kept.
        if (figure != _animatedMonster.GetImageName())
            _animatedMonster.ClearMonster();
        _animatedMonster.SetAnimation(figure, showAnimated: true, manualShow: false);
        _animatedMonster.InitAllowedAnimations(isRanged: FightUtils.AttackRange(monster) > 1);
        // Multiplying the stored scale, not the current one, keeps the factors from piling up.
        // With a stored scale of 2, a monster at 1.5 is shown at 3, and the next one at 1 is back
        // at 2 instead of staying at 3.
        _figureScale ??= _animatedMonster.Transform.LocalScale;
        _animatedMonster.Transform.LocalScale = _figureScale.Value * new Vector3(monster.animationScale, monster.animationScale, 1);
        _pedestalMonster.SetFx(monster.rarity);
        _monsterEntrance.Play();
    }

    public void PlayNextMonsterAnimation() => _animatedMonster.ShowNextAnimation();

    public void InitGradeSwitcher(Action<int> onGradeSwitched)
    {
        // Each star's index is held by its own handler, and star i stands for grade i + 1. The
        // effects are looked up by the same index, so there must be at least as many effects as
        // stars.
        foreach (var (i, button) in _starButtons.Index())
        {
            ButtonEventListener.SetFunctionToButton(button, () =>
            {
                // Stars that are about to light up play their effect, so this must run before
                // SetGrade marks them as chosen. Going from grade 2 to the fifth star plays those
                // at index 2, 3 and 4; going down to a lower grade plays none.
                for (var star = 0; star <= i; star++)
                {
                    if (!_starButtons[star].chosenState)
                        _starEffects[star].Play(StarEffectLifetime);
                }
                SetGrade(i + 1);
                onGradeSwitched(i + 1);
            });
        }
    }

    /// <summary>Lights that many stars.</summary>
    public void SetGrade(int grade)
    {
        // Grade 3 lights the stars at index 0, 1 and 2, and grade 0 puts them all out.
        foreach (var (i, button) in _starButtons.Index())
            button.SetChosen(i < grade);
    }

    /// <summary>The numbers and the party piece.</summary>
    public void InitStats(MonsterData monster)
    {
        _statsFrame.Init(monster, isMonsterInfo: true);
        _skillIcon.InitSkill(monster);
        // The foil is counted in this hint on all stats, while the three hints on single stats
        // below leave it out.
        InitHint<HintAttributeView, HintAttributeModel>(_allStatsHintSource, () => new(monster, useFoil: true));
        InitHint<HintOneStatView, HintOneStatModel>(_healthHintSource, () => new(StatType.Health, monster, useFoil: false));
        InitHint<HintOneStatView, HintOneStatModel>(_attackHintSource, () => new(StatType.Attack, monster, useFoil: false));
        InitHint<HintOneStatView, HintOneStatModel>(_attackSpeedHintSource, () => new(StatType.AttackSpeed, monster, useFoil: false));
        InitHint<HintMonsterInfoSkillView, HintMonsterInfoSkillModel>(_skillHintSource, () => _skillIcon.Describe(monster));
        InitHint<HintSwitchableView, HintSwitchableModel>(_mightHintSource, () => new(monster.IsFoiled));
        // Text and title state are worked out when the hint asks for its model, so a monster that
        // has been foiled since InitStats gets the foil description.
        InitHint<HintPromoteBarView, HintPromoteBarModel>(_promoteHintSource, () => new(
            "#monsterInfo_bar_lvl_title",
            MiniEventUtils.ConvertColorStringFromWdgtToCnvs(
                Localization.Localize(monster.IsFoiled ? "#monsterinfo_bar_lvl_foil_descr" : "#monsterinfo_bar_lvl_descr")),
            monster.IsFoiled, "#foil_title_charged"));
    }

    /// <summary>Stops all animations, and unlocks what they have locked.</summary>
    public void OnClose()
    {
        // Stopping the series first means that no further promotion is started while the effects
        // below are being ended.
        OnPromoteRelease();
        OnAnimatePromoteFinished();
        StopFoilStepper();
        _promoteEffect.Stop();
        _starEffects.ForEach(effect => effect.Stop());
    }

    /// <summary>
    /// Covers the case that the view is switched off without a call of OnClose. Both can happen for
    /// one closing, so the steps in OnClose must bear being run twice.
    /// </summary>
    protected override void OnDisabled() => OnClose();

    /// <summary>
    /// The provider returns null for a badge without a synergy, so there is no model to show.
    /// </summary>
    private static void InitSynergyHint(HintSource source, RaceClassElement badge) =>
        InitHint<HintSynergyView, HintCompletedWindowSynergyModel>(source, () =>
            badge.GetWholeSynergy() is { } synergy ? new(synergy) : null);

    /// <summary>
    /// Gives each hint of the page the same condition, so that a pointer over a masked part of the
    /// page doesn't open it.
    /// </summary>
    private static void InitHint<TView, TModel>(HintSource source, Func<TModel?> model)
        where TView : HintView<TModel>
        where TModel : HintModel =>
        source.SetCondition(HintSource.PointerIsNotMasked).SetModelProvider<TView, TModel>(model);
}
