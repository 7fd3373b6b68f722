using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Ui.Framework.Colors;

namespace Tactorix.Meta.Heroes;

// TODO: a beginning: the whole value only, without its parts and the animation of a promotion.

/// <summary>One stat of a monster or of a unit that fights.</summary>
public sealed class MonsterStatItemCNVS : SceneNode
{
    // From the blueprint.
    private StatType _statType;
    private CanvasText _valueTf = null!;
    private Color? _plainColor;

    public StatType GetStatType => _statType;

    public void Init(MonsterData monster, bool useFoil) => Show(monster.GetForVisualFullStatValue(_statType), useFoil && monster.IsFoiled);

    public void Init(IFieldUnit unit, bool useFoil) =>
        Show(MonsterDataUtils.GetForVisualFloatValue(unit.GetStatValue(_statType), _statType), useFoil && unit.GetData()?.MonsterData.IsFoiled == true);

    private void Show(float value, bool isFoiled)
    {
        _plainColor ??= _valueTf.Color;
        _valueTf.Text = MonsterDataUtils.GetLocalizedValue(value, _statType);
        _valueTf.Color = isFoiled && _statType is (StatType.Attack or StatType.Health) && RarityColorsController.Instance.Live() is { } colors
            ? colors.GetCustomColor("FoilColor")
            : _plainColor.Value;
    }
}
