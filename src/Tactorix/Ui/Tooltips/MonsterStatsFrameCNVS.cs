/*
 * Shows a monster's might and one row per stat, and keeps them moving while the monster changes.
 * Init fills the rows and, for a monster, subscribes to its events through Follow; DoEffect and
 * DoMightAnimation then answer those events. Init for a unit drops the subscription, so the frame
 * stays a snapshot. AnimatePromote is called from outside and plays the stored changes of a
 * promotion on the same rows.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Ui.Tooltips;

/// <summary>A monster's might and stats. It animates the monster's changes until it shows another one, or a unit.</summary>
public sealed class MonsterStatsFrameCNVS : SceneNode
{
    private static readonly int ShowMightTrigger = Animator.Hash("ShowTrigger");

    // From the blueprint.
    private CanvasText? mightTF;
    private SceneItem? mightBaseSprite, mightFoilSprite;
    private Animator? mightAnimator;
    private List<MonsterStatItemCNVS> statItems = [];

    /// <summary>
    /// The monster whose events are subscribed to, or null. Only Follow may set it, otherwise the
    /// handlers would be removed from the wrong monster.
    /// </summary>
    private MonsterData? _monsterData;

    /// <param name="isMonsterInfo">In the window of heroes, which marks what a foil adds.</param>
    public void Init(MonsterData monster, bool isMonsterInfo)
    {
        Follow(monster);
        ShowMight(monster);
        foreach (var item in statItems)
            item.Init(monster, isMonsterInfo);
    }

    /// <summary>Shows the unit as it is now in its fight.</summary>
    public void Init(IFieldUnit fieldUnit)
    {
        // Comes before the data check, so the former monster stops animating the frame even when
        // the unit has no data and the old contents stay.
        Follow(null);
        if (fieldUnit.GetData()?.MonsterData is not { } monster)
            return;
        ShowMight(monster);
        foreach (var item in statItems)
            item.Init(fieldUnit, monster.IsFoiled);
    }

    /// <summary>Animates what the monster's last promotion has brought.</summary>
    /// <param name="callback">Runs when all rows rest again; at once when none has changed.</param>
    public void AnimatePromote(MonsterData monster, Action? callback)
    {
        var changed = statItems.FindAll(item => monster.statsItemDelta.GetValueOrDefault(item.GetStatType) != 0);
        // Counts the rows still moving and is shared by their callbacks. With three changed rows
        // it goes 3, 2, 1, 0, and the callback runs once, at 0. It is set before the first row
        // starts, so a row that finishes at once can't end the count early.
        var left = changed.Count;
        if (left == 0)
            callback?.Invoke();
        foreach (var item in changed)
        {
            Animate(item, monster.statsItemDelta[item.GetStatType], () =>
            {
                if (--left == 0)
                    callback?.Invoke();
            });
        }
    }

    protected override void OnCreated()
    {
        if (mightAnimator != null)
            mightAnimator.Enabled = false;
    }

    protected override void OnDisabled()
    {
        if (mightAnimator == null)
            return;
        // Puts the animated properties back to their defaults, so a might animation cut off by
        // hiding doesn't leave the frame half changed. The animator then stays off until the might
        // changes again.
        mightAnimator.Rebind();
        mightAnimator.Enabled = false;
    }

    protected override void OnDestroyed() => Follow(null);

    private static void Animate(MonsterStatItemCNVS item, float delta, Action? onRest)
    {
        item.ShowStatBuffs(delta);
        item.AnimatePromote(onRest, delta > 0);
    }

    private void Follow(MonsterData? monster)
    {
        // Letting go of the old monster first means that following the same one twice still leaves
        // one subscription, and null simply ends it.
        if (_monsterData != null)
        {
            _monsterData.OnStatChange -= DoEffect;
            _monsterData.OnMightChange -= DoMightAnimation;
        }
        _monsterData = monster;
        if (monster == null)
            return;
        monster.OnStatChange += DoEffect;
        monster.OnMightChange += DoMightAnimation;
    }

    private void ShowMight(MonsterData monster)
    {
        mightBaseSprite.Live()?.SetActive(!monster.IsFoiled);
        mightFoilSprite.Live()?.SetActive(monster.IsFoiled);
        if (mightTF == null)
            return;
        mightTF.Text = HintContents.Text(monster.GetBattleMight());
        // White is the fallback when the colour controller is gone or yields no colour.
        mightTF.Color = RarityColorsController.Instance.Live()?.GetCustomColor(monster.IsFoiled ? "FoilColor" : "NormalColor")
            ?? Color.White;
    }

    private void DoEffect(StatType statType, float value)
    {
        if (value == 0 || this == null || !Owner.ActiveInHierarchy)
            return;
        foreach (var item in statItems.Where(item => item.GetStatType == statType))
            Animate(item, value, null);
    }

    private void DoMightAnimation(double delta)
    {
        if (delta == 0 || mightAnimator == null || !Owner.ActiveInHierarchy)
            return;
        mightAnimator.Enabled = true;
        mightAnimator.SetTrigger(ShowMightTrigger);
        // The text is read a frame later, from whichever monster is followed by then; if none is,
        // or the text is gone, nothing is written.
        Initializer.WaitForOneFrame(() =>
        {
            if (mightTF != null && _monsterData != null)
                mightTF.Text = HintContents.Text(_monsterData.GetBattleMight());
        });
    }
}
