/*
 * Fills one row with a stat, taken either from a monster's data or from a unit in its fight. Both
 * Init paths set name and icon first, learn from that whether the foil look applies, and then pick
 * the number by _valueType. All numbers end in ShowValue or ShowBonus, which either write to one
 * of two labels or hide both. Promotion animations run apart from this and report their end
 * through a callback kept in _callback.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Screens.Labels;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Meta.Heroes;

/// <summary>Which part of a stat a row shows.</summary>
public enum StatValueType
{
    Full = 0,
    FullWithoutFoil = 1,
    Base = 2,
    LevelBonus = 3,
    EquipBonus = 4,
    FoilBonus = 5,
}

/// <summary>One stat of a monster or of a unit that fights: name, icon and value, as far as its blueprint has them.</summary>
public sealed class MonsterStatItemCNVS : SceneNode
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger");
    private static readonly int HideTrigger = Animator.Hash("HideTrigger");

    // From the blueprint.
    private StatType _statType;
    private StatValueType _valueType;
    private CanvasText? _statName;
    private CanvasImage? _icon, _foilIcon;
    private CanvasText? _valueTf, _foilValueTf;
    private bool _showIfZero;
    private Animator? animator;
    private SceneNode? _statBuffPoint;

    private Action? _callback;

    public StatType GetStatType => _statType;

    /// <summary>
    /// Replaces the stat from the blueprint for good, so later calls of the other overloads use it
    /// too.
    /// </summary>
    public void Init(MonsterData monster, StatType stat, bool useFoil)
    {
        _statType = stat;
        Init(monster, useFoil);
    }

    public void Init(MonsterData monster, bool useFoil)
    {
        var foil = ShowNameAndIcon(monster, useFoil);
        if (_valueType == StatValueType.Full)
            ShowValue(monster.GetForVisualFullStatValue(_statType), foil);
        else if (_valueType == StatValueType.FullWithoutFoil)
            ShowValue(Rounded(monster.GetSelfStatValue(_statType)) + Rounded(monster.GetEquipStatValue(_statType)), foil: false);
        else
            ShowPart(monster, monster.GetFoilStatValueRoundErrorCorrected(_statType));
    }

    /// <summary>Shows the unit as it is now in its fight.</summary>
    public void Init(IFieldUnit unit, bool useFoil)
    {
        // A unit without monster data leaves the row as it was.
        if (unit.GetData()?.MonsterData is not { } monster)
            return;
        var foil = ShowNameAndIcon(monster, useFoil);
        // The total comes from the fight, and the version without foil subtracts the foil's share
        // from it: 120 now with 20 from the foil shows 100. The other parts still come from the
        // monster's data, not from the fight.
        var current = Rounded(unit.GetStatValue(_statType));
        var foilValue = Rounded(monster.GetFoilStatValueRoundErrorCorrected(_statType));
        if (_valueType == StatValueType.Full)
            ShowValue(current, foil);
        else if (_valueType == StatValueType.FullWithoutFoil)
            ShowValue(current - foilValue, foil: false);
        else
            ShowPart(monster, foilValue);
    }

    /// <param name="callback">Runs once: at the animation's end, or as soon as that can no longer come.</param>
    public void AnimatePromote(Action? callback, bool isStatsUp)
    {
        // Settles a callback still waiting from an earlier call before the new one takes its
        // place, so neither is lost.
        OnHidden();
        _callback = callback;
        if (animator != null && Owner.ActiveInHierarchy)
            animator.SetTrigger(isStatsUp ? ShowTrigger : HideTrigger);
        else
            OnHidden();
    }

    /// <summary>Lets a change of the stat rise in its row: beside the value where the blueprint has a point for it.</summary>
    public void ShowStatBuffs(float value) =>
        StatFlyText.Show(_statBuffPoint != null ? _statBuffPoint : this, value, inBattle: false, withPercent: false);

    // The animation calls these two.
    public void OnShown() => animator.Live()?.SetTrigger(HideTrigger);

    /// <summary>
    /// The field is cleared before the call, so a second call finds nothing to run, and a callback
    /// that starts another animation doesn't have its new callback wiped.
    /// </summary>
    public void OnHidden()
    {
        var callback = _callback;
        _callback = null;
        callback?.Invoke();
    }

    /// <summary>
    /// A disabled row can't finish its animation, so the animator is reset and whoever waits for
    /// the end is told now.
    /// </summary>
    protected override void OnDisabled()
    {
        animator.Live()?.Rebind();
        OnHidden();
    }

    /// <summary>
    /// An empty sprite name hides the icon and skips the atlas lookup.
    /// </summary>
    private static void ShowIcon(CanvasImage? icon, string sprite, bool isShown)
    {
        if (icon == null)
            return;
        icon.Owner.SetActive(isShown && sprite.Length > 0);
        if (sprite.Length > 0)
            icon.Sprite = AtlasesCollectionLoader.GetSpriteByName(sprite);
    }

    private float Rounded(float value) => MonsterDataUtils.GetForVisualFloatValue(value, _statType);

    /// <summary>Returns whether the row has the look of a foil.</summary>
    private bool ShowNameAndIcon(MonsterData monster, bool useFoil)
    {
        if (_statName != null)
            Localization.Localize(_statName, MonsterDataUtils.GetStatLocalization(_statType));
        // The foil look needs all of these: the caller asks for it, the blueprint has a foil
        // label, the monster is foiled, and the stat is attack or health. The pattern covers both
        // stats, so the earlier conditions hold for health too.
        var foil = useFoil && _foilValueTf != null && monster.IsFoiled && _statType is StatType.Attack or StatType.Health;
        ShowIcon(_foilIcon, MonsterDataUtils.GetFoilIcon(_statType, monster.IsMelee), foil);
        ShowIcon(_icon, MonsterDataUtils.GetIcon(_statType, monster.IsMelee), !foil);
        return foil;
    }

    private void ShowPart(MonsterData monster, float foilValue)
    {
        switch (_valueType)
        {
            case StatValueType.Base:
                ShowValue(Rounded(BaseValue()), foil: false);
                break;
            case StatValueType.LevelBonus:
                // Subtracts before rounding: 130.4 against a base of 100 passes 30.4 on to be
                // rounded.
                ShowBonus(Rounded(monster.GetSelfStatValue(_statType) - BaseValue()));
                break;
            case StatValueType.EquipBonus:
                ShowBonus(Rounded(monster.GetEquipStatValue(_statType)));
                break;
            default:
                // A foil share below 1 counts as none, so 0.6 is treated as 0 rather than shown as
                // a tiny bonus.
                ShowBonus(monster.IsFoiled && foilValue >= 1 ? foilValue : 0);
                break;
        }

        // The base is read from a newly made monster with the same id and 1 for both numbers, so
        // the progress of the monster at hand doesn't enter into it.
        float BaseValue() => MonsterDataUtils.CreateMonster(monster.monsterId, 1, 1, useFoil: true).GetBaseStatValue(_statType);
    }

    private void ShowValue(float value, bool foil)
    {
        if (value <= 0 && !_showIfZero)
            HideValue();
        else
            Write(MonsterDataUtils.GetLocalizedValue(value, _statType), foil);
    }

    /// <summary>
    /// Only a positive bonus gets a plus sign, and it goes to the foil label wherever the blueprint
    /// has one, whether or not the monster is foiled. Zero or less becomes a plain "0" or hides the
    /// row's value, depending on _showIfZero.
    /// </summary>
    private void ShowBonus(float value)
    {
        if (value > 0)
            Write("+" + MonsterDataUtils.GetLocalizedValue(value, _statType), foil: _foilValueTf != null);
        else if (_showIfZero)
            Write("0", foil: false);
        else
            HideValue();
    }

    private void HideValue()
    {
        _valueTf.Live()?.Owner.SetActive(false);
        _foilValueTf.Live()?.Owner.SetActive(false);
    }

    /// <summary>
    /// Shows one label and hides the other, so an old number can't remain beside the new one. If
    /// the chosen label is missing, nothing changes.
    /// </summary>
    private void Write(string text, bool foil)
    {
        var (target, other) = foil ? (_foilValueTf, _valueTf) : (_valueTf, _foilValueTf);
        if (target == null)
            return;
        target.Text = text;
        target.Owner.SetActive(true);
        other.Live()?.Owner.SetActive(false);
    }
}
