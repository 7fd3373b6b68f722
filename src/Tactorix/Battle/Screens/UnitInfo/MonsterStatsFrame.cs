/*
 * Shows might and stat rows for either a plain monster or a fighting unit. Init with monster data
 * subscribes to that monster's changes through Follow, and these drive DoEffect and
 * DoMightAnimation. Init with a unit ends that subscription, so _monsterData is null while a unit
 * is shown, and Shown picks whichever source is set. AnimatePromote is started by a caller instead
 * and plays the changes stored in the data it is given.
 */
using System.Globalization;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Colors;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Battle.Screens.UnitInfo;

/// <summary>Shows a monster's might and stats, and animates their changes.</summary>
public sealed class MonsterStatsFrame : SceneNode
{
    private static readonly int ShowMightTrigger = Animator.Hash("ShowTrigger");

    // From the blueprint.
    public LabelWidget mightTF = null!;
    public SceneItem mightFoilSprite = null!;
    public SceneItem mightBaseSprite = null!;
    public Animator? mightAnimator;
    /// <summary>
    /// Both buttons are optional. OnStarted binds a handler only to a button that exists, and the
    /// handler then uses it as the tooltip's origin.
    /// </summary>
    private ChangeStateButton? ShowInfoHintButton;
    private ChangeStateButton? ShowMightHintButton;
    private List<MonsterStatItem> statItems = [];

    private readonly Action<StatType, float> _doEffect;
    private readonly Action<double> _doMightAnimation;
    private Action? _onShowAction;
    private MonsterData? _monsterData;
    private IFieldUnit? _fieldUnit;
    /// <summary>
    /// Gates the might and row tooltips, but not ShowInfoHint, which also works for a unit.
    /// </summary>
    private bool _isMonsterInfo;

    public MonsterStatsFrame()
    {
        _doEffect = DoEffect;
        _doMightAnimation = DoMightAnimation;
    }

    private MonsterData Shown => _fieldUnit?.GetData()?.MonsterData ?? _monsterData!;

    /// <param name="isMonsterInfo">Enables tooltips for the might and each row.</param>
    public void Init(MonsterData data, bool isMonsterInfo)
    {
        _isMonsterInfo = isMonsterInfo;
        // Must be cleared before ShowMight, because Shown prefers a unit and would still return
        // the previous one's monster.
        _fieldUnit = null;
        Follow(data);
        ShowMight();
        foreach (var item in statItems)
            item.Init(data, useFoil: true);
    }

    public void Init(IFieldUnit fieldUnit)
    {
        _isMonsterInfo = false;
        _fieldUnit = fieldUnit;
        // Ends the subscription to the previous monster, whose changes would otherwise animate the
        // rows of this unit.
        Follow(null);
        ShowMight();
        // The rows show the whole value either way: a foiled unit passes true, and for an unfoiled
        // one the row subtracts a foil bonus of 0.
        foreach (var item in statItems)
            item.Init(fieldUnit, Shown.IsFoiled);
    }

    /// <param name="action">Runs whenever one of the tooltips opens.</param>
    public void SetOnShowAction(Action? action) => _onShowAction = action;

    public void ShowInfoHint()
    {
        if (_fieldUnit != null)
            HintUtil.ShowMonsterAllStatsHint(ShowInfoHintButton!.Owner, _fieldUnit);
        else
            HintUtil.ShowMonsterAllStatsHint(ShowInfoHintButton!.Owner, _monsterData!);
        _onShowAction?.Invoke();
    }

    public void ShowMightHint()
    {
        if (!_isMonsterInfo)
            return;
        HintUtil.ShowMightHint(
            ShowMightHintButton!.Owner, Localization.Localize("#monster_info_might_name"),
            Localization.Localize("#monster_info_might_description"), Shown.IsFoiled);
        _onShowAction?.Invoke();
    }

    public void ShowStatHint(SceneNode origin, StatType statType)
    {
        // Only the Init with monster data can set the flag, so a unit, which leaves _monsterData
        // null, does not get past this check.
        if (!_isMonsterInfo)
            return;
        HintUtil.ShowMonsterOneStatHint(origin.Owner, _monsterData!, statType);
        _onShowAction?.Invoke();
    }

    /// <summary>Animates the result of the monster's last change.</summary>
    /// <param name="callback">Runs when all animations have ended. Does not run if nothing has changed.</param>
    public void AnimatePromote(MonsterData data, Action? callback)
    {
        // A stat without an entry counts as a change of 0, so its row is left out.
        var changed = statItems.FindAll(item => data.statsItemDelta.GetValueOrDefault(item.statType) != 0);
        // Counted before any animation starts, so that a row that ends early cannot bring it to 0
        // too soon. With three changed rows it goes 3, 2, 1, 0, and the callback runs once, at 0.
        var left = changed.Count;
        foreach (var item in changed)
        {
            var delta = data.statsItemDelta[item.statType];
            item.ShowStatBuffs(delta);
            // If the row is animated again before its end, it runs this callback first, so the
            // count still reaches 0. The row forgets the callback before calling it, so it is
            // counted once.
            item.AnimatePromote(() =>
            {
                if (--left == 0)
                    callback?.Invoke();
            }, delta > 0);
        }
    }

    protected override void OnCreated()
    {
        // Keeps the animator from playing until DoMightAnimation enables it for a real change.
        if (mightAnimator != null)
            mightAnimator.Enabled = false;
    }

    protected override void OnStarted()
    {
        if (ShowInfoHintButton != null)
            ButtonEventListener.AddFunctionToButton(ShowInfoHintButton, ShowInfoHint);
        if (ShowMightHintButton != null)
            ButtonEventListener.AddFunctionToButton(ShowMightHintButton, ShowMightHint);
        // Rows without a ButtonListener get no click handler. On the others a click has no effect
        // unless Init enabled the tooltips.
        foreach (var item in statItems.Where(row => row.Get<ButtonListener>() != null))
            ButtonEventListener.AddFunctionToButton(item, () => ShowStatHint(item, item.statType));
    }

    protected override void OnDisabled()
    {
        if (mightAnimator == null)
            return;
        // Rebinding returns the animator to its initial state, so an animation cut off by hiding
        // does not continue at the next change of might.
        mightAnimator.Rebind();
        mightAnimator.Enabled = false;
    }

    /// <summary>
    /// The monster's data can outlive this node and would otherwise keep calling its handlers.
    /// </summary>
    protected override void OnDestroyed() => Follow(null);

    private void Follow(MonsterData? data)
    {
        // Showing the same monster again keeps the existing subscription; adding it twice would
        // play each effect twice. Passing null only unsubscribes.
        if (ReferenceEquals(data, _monsterData))
            return;
        if (_monsterData != null)
        {
            _monsterData.OnStatChange -= _doEffect;
            _monsterData.OnMightChange -= _doMightAnimation;
        }
        _monsterData = data;
        if (data == null)
            return;
        data.OnStatChange += _doEffect;
        data.OnMightChange += _doMightAnimation;
    }

    private void ShowMight()
    {
        var monster = Shown;
        mightTF.Text = monster.GetBattleMight().ToString(CultureInfo.InvariantCulture);
        mightTF.Color = RarityColorsController.Instance.Live()?.GetCustomColor(monster.IsFoiled ? "FoilColor" : "NormalColor")
            ?? Color.White;
        mightBaseSprite.SetActive(!monster.IsFoiled);
        mightFoilSprite.SetActive(monster.IsFoiled);
    }

    private void DoEffect(StatType statType, float value)
    {
        if (value == 0)
            return;
        foreach (var item in statItems)
        {
            if (item.statType != statType)
                continue;
            item.ShowStatBuffs(value);
            // No callback is needed here, but the row first completes a running animation, so a
            // caller waiting in AnimatePromote is still told.
            item.AnimatePromote(null, value > 0);
        }
    }

    private void DoMightAnimation(double delta)
    {
        // Gains and losses play the same animation; only a change of 0 is skipped. The animator
        // then stays enabled until OnDisabled.
        if (delta == 0 || mightAnimator == null)
            return;
        mightAnimator.Enabled = true;
        mightAnimator.SetTrigger(ShowMightTrigger);
    }
}
