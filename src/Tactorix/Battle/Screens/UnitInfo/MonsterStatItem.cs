using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Battle.Screens.UnitInfo;

/// <summary>
/// One stat of a monster or fighting unit. A foil's bonus is included in the value, or shown next to it in the foil's colour.
/// </summary>
public sealed class MonsterStatItem : SceneNodeExt
{
    private static readonly int ShowTrigger = Animator.Hash("ShowTrigger"), HideTrigger = Animator.Hash("HideTrigger");

    // From the blueprint.
    public StatType statType;
    public SpriteWidget icon = null!;
    public SpriteWidget foilIcon = null!;
    public LabelWidget valueTF = null!;
    public LabelWidget valueBonusTF = null!;
    public LabelWidget foilValueTF = null!;
    public LabelWidget foilBonusTF = null!;
    public Animator animator = null!;

    private MonsterData? _data;
    private IFieldUnit? _unit;
    private Action? _callback;
    private bool _useFoil;

    public StatType GetStatType => statType;

    private MonsterData Shown => _unit?.GetData()?.MonsterData ?? _data!;

    private bool CanBeFoiled => statType is StatType.Attack or StatType.Health;

    /// <param name="useFoil">Shows the whole value, in the foil's look if the monster is foiled.</param>
    public void Init(MonsterData data, bool useFoil)
    {
        _data = data;
        _unit = null;
        _useFoil = useFoil;
        Show();
    }

    /// <inheritdoc cref="Init(MonsterData, bool)"/>
    public void Init(IFieldUnit unit, bool useFoil)
    {
        _data = null;
        _unit = unit;
        _useFoil = useFoil;
        Show();
    }

    public void UpdateValue()
    {
        var bonus = FoilBonus();
        var isFoil = _useFoil && bonus != 0 && CanBeFoiled;
        var showsBonus = bonus != 0 && !_useFoil;
        var bonusText = showsBonus
            ? $"[C][{RarityColorsController.Instance.Live()?.GetCustomColor("FoilColor").ToHex() ?? "FFFFFF"}]{(bonus > 0 ? "+" : "")}{MonsterDataUtils.GetLocalizedValue(bonus, statType)}[-][/C]"
            : "";
        foilValueTF.Owner.SetActive(isFoil);
        valueTF.Owner.SetActive(!isFoil);
        foilBonusTF.Owner.SetActive(isFoil && showsBonus);
        valueBonusTF.Owner.SetActive(!isFoil && showsBonus);
        valueBonusTF.Text = foilBonusTF.Text = bonusText;
        valueTF.Text = foilValueTF.Text = MonsterDataUtils.GetLocalizedValue(GetResultValue(), statType);
    }

    /// <summary>Returns the value as displayed.</summary>
    public float GetResultValue()
    {
        if (_unit != null)
            return MonsterDataUtils.GetForVisualFloatValue(_unit.GetStatValue(statType), statType) - (_useFoil ? 0 : FoilBonus());
        return _useFoil
            ? _data!.GetFullStatValue(statType)
            : MonsterDataUtils.GetForVisualFloatValue(_data!.GetSelfStatValue(statType), statType)
              + MonsterDataUtils.GetForVisualFloatValue(_data.GetEquipStatValue(statType), statType);
    }

    /// <summary>Shows a change as a rising text.</summary>
    public void ShowStatBuffs(float value) => StatBuffText.Show(this, value, inBattle: false, withPercent: false);

    /// <summary>Animates the row and updates its value during the animation.</summary>
    /// <param name="callback">Runs when the animation has ended.</param>
    public void AnimatePromote(Action? callback, bool statsUp)
    {
        OnHidden(); // completes an earlier animation
        _callback = callback;
        animator.SetTrigger(statsUp ? ShowTrigger : HideTrigger);
    }

    /// <summary>Called by the animation when the row is enlarged.</summary>
    public void OnShown()
    {
        UpdateValue();
        animator.SetTrigger(HideTrigger);
    }

    /// <summary>Called by the animation at its end.</summary>
    public void OnHidden()
    {
        var callback = _callback;
        _callback = null;
        callback?.Invoke();
    }

    protected override void OnDisabled() => animator.Live()?.Rebind();

    private void Show()
    {
        var (isFoil, isMelee) = (_useFoil && Shown.IsFoiled && CanBeFoiled, Shown.IsMelee);
        icon.SpriteName = MonsterDataUtils.GetIcon(statType, isMelee);
        foilIcon.SpriteName = MonsterDataUtils.GetFoilIcon(statType, isMelee);
        icon.Owner.SetActive(!isFoil);
        foilIcon.Owner.SetActive(isFoil);
        UpdateValue();
    }

    private float FoilBonus() =>
        Shown.IsFoiled ? MonsterDataUtils.GetForVisualFloatValue(Shown.GetFoilStatValueRoundErrorCorrected(statType), statType) : 0;
}
