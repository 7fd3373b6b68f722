/*
 * Draws health and shield as shares of one whole, which is the full health plus the shield. Init
 * subscribes to the unit through Follow, sets the fills without animation and places the dividers.
 * After that, a change of health or shield leads to Show, which starts the slides that OnFrame
 * advances. Events of the field controller switch these updates off and on. Dispose ends the
 * subscriptions and also runs before another unit is followed.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Skills;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.GameConstants;
using Tactorix.Player;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>Health and shield of a unit in one bar. Its blocks represent the same amount for both sides.</summary>
public sealed class UnitHealthBar : SceneNode, IStatChangeListener
{
    // From the blueprint.
    private SpriteWidget _primaryFill = null!;
    private SpriteWidget? _secondaryFill;
    private SpriteWidget _shieldFill = null!;
    private List<SceneItem> _dividers = [];
    private WidgetGrid? _dividerGrid;
    private Transform _barLimitPoint = null!;
    private Color _leftSideColorDamaged, _leftSideColor, _rightSideColorDamaged, _rightSideColor;
    private float _tweenTime = 0.3f;

    private readonly Action<IShield?> _onShieldChanged;
    private UnitHealthBarCalculator? _blockValueCalculator;
    private BarFill _health, _damage, _shield;
    private float _lastHealthValue;
    /// <summary>
    /// The whole for which the dividers were last placed; a negative value forces the next
    /// placement.
    /// </summary>
    private float _cachedMaxValue = -1;
    private int _blockSize;
    private IFieldUnit? _unit;
    private IFieldController? _fieldController;
    private bool _shouldUpdateHealth;

    /// <summary>
    /// Kept in a field so that Follow and Dispose add and remove the same delegate.
    /// </summary>
    public UnitHealthBar() => _onShieldChanged = _ => Show();

    public void Init(IFieldUnit unit)
    {
        _blockValueCalculator ??= new(Constants.unitBarHealthValues, Constants.unitBarBlockValues);
        // Has to come before the percentages, which read the unit that this sets.
        Follow(unit);
        _shouldUpdateHealth = true;
        // Taken from the median health of the armies and not from this unit, so that blocks are
        // comparable between bars. A missing service counts as a median of 0.
        _blockSize = _blockValueCalculator.CalculateBlockValue(Locator.GetService<IArmyHealth>()?.GetMedianHealth() ?? 0);
        _lastHealthValue = GetHealthPercentage();
        _damage.JumpTo(_secondaryFill, _lastHealthValue);
        _health.JumpTo(_primaryFill, _lastHealthValue);
        _shield.JumpTo(_shieldFill, GetShieldPercentage());
        _primaryFill.Color = MyUtil.CopyRGB(unit.GetSide() == ArmySide.Left ? _leftSideColor : _rightSideColor, _primaryFill.Alpha);
        if (_secondaryFill != null)
            _secondaryFill.Color = unit.GetSide() == ArmySide.Left ? _leftSideColorDamaged : _rightSideColorDamaged;
        // The new unit may have the same whole but another block size, so the comparison in
        // PlaceDividers must not skip it.
        _cachedMaxValue = -1;
        PlaceDividers(GetMaxValue());
    }

    public void Dispose()
    {
        if (_unit != null)
        {
            _unit.OnShieldChanged -= _onShieldChanged;
            _unit.GetStat(StatType.Health).GetEventListener().RemoveListener(this);
        }
        if (_fieldController != null)
        {
            _fieldController.WillBattleFinish -= DisableUpdates;
            _fieldController.PreBattleFinished -= EnableUpdates;
        }
        // Cleared so that a second call, such as the one from OnDestroyed, does nothing.
        _unit = null;
        _fieldController = null;
    }

    public void OnStatChanged(IUnitStat stat) => Show();

    /// <summary>Ignores changes after a battle, when the units are reset.</summary>
    public void DisableUpdates() => _shouldUpdateHealth = false;

    public void EnableUpdates() => _shouldUpdateHealth = true;

    /// <summary>The amount that the whole bar represents.</summary>
    public float GetMaxValue() => _unit!.GetStatValue(StatType.Health) + GetShieldValue();

    public float GetHealthPercentage() => Share(_unit!.GetCurrentValue(StatType.Health));

    /// <summary>
    /// Includes the health, so the shield fill ends beyond the health fill. With 800 full health,
    /// 600 current health and a shield of 200, the whole is 1000, health fills 0.6 and the shield
    /// 0.8.
    /// </summary>
    public float GetShieldPercentage() => GetShieldValue() > 0 ? Share(_unit!.GetCurrentValue(StatType.Health) + GetShieldValue()) : 0;

    public float GetShieldValue() => _unit?.GetShield()?.currentValue ?? 0;

    protected override void OnFrame()
    {
        var passed = Time.Delta;
        _health.Step(_primaryFill, passed);
        _damage.Step(_secondaryFill, passed);
        _shield.Step(_shieldFill, passed);
    }

    protected override void OnDestroyed() => Dispose();

    /// <summary>
    /// A whole of zero gives an empty bar instead of a division by zero.
    /// </summary>
    private float Share(float value) => GetMaxValue() is > 0 and var whole ? value / whole : 0;

    private void Follow(IFieldUnit unit)
    {
        // A repeated Init for the same unit keeps its subscriptions; adding them again would make
        // each event arrive twice.
        if (unit == _unit)
            return;
        Dispose();
        _unit = unit;
        _fieldController = unit.GetController();
        unit.OnShieldChanged += _onShieldChanged;
        unit.GetStat(StatType.Health).GetEventListener().AddListener(this);
        _fieldController.WillBattleFinish += DisableUpdates;
        _fieldController.PreBattleFinished += EnableUpdates;
    }

    private void Show()
    {
        if (!_shouldUpdateHealth || _unit == null)
            return;
        var health = GetHealthPercentage();
        // Compares shares, not amounts. A new shield of 200 on 600 of 800 health lowers the share
        // from 0.75 to 0.6, so it is animated like a loss.
        var heal = health > _lastHealthValue;
        _lastHealthValue = health;
        Animate(heal);
        PlaceDividers(GetMaxValue());
    }

    /// <summary>Lost health leaves a trail; gained health is animated.</summary>
    private void Animate(bool heal)
    {
        // Without a trail widget a loss slides the main fill too, and the JumpTo call only stops
        // the trail's glide.
        if (heal || _secondaryFill == null)
        {
            _damage.JumpTo(_secondaryFill, _lastHealthValue);
            _health.SlideTo(_primaryFill, _lastHealthValue, _tweenTime);
        }
        else
        {
            _health.JumpTo(_primaryFill, _lastHealthValue);
            _damage.SlideTo(_secondaryFill, _lastHealthValue, _tweenTime);
        }
        _shield.SlideTo(_shieldFill, GetShieldPercentage(), _tweenTime);
    }

    private void PlaceDividers(float currentMaxValue)
    {
        // Damage to health alone leaves the whole unchanged, so the grid is not laid out again for
        // it.
        if (_cachedMaxValue >= 0 && MathF.Abs(_cachedMaxValue - currentMaxValue) < 0.01f)
            return;
        if (_dividerGrid == null)
        {
            if (_unit?.GetData() is { } monster)
                Log.Error($"Fight error! monsterId: {monster.monsterId}", this);
            Log.Error("Fight error! _dividerGrid is nullref exception", this);
            return;
        }
        _cachedMaxValue = currentMaxValue;
        // A whole of 3500 with blocks of 1000 gives 3 dividers. If the limit point is at 70, a
        // cell is 40 wide and the grid starts at -30, one block from the left end at -70.
        var count = _blockSize > 0 ? Math.Max(0, (int)(currentMaxValue / _blockSize)) : 0;
        // New dividers are cloned from the first, so the blueprint must supply at least one.
        while (_dividers.Count < count)
            _dividers.Add(Blueprint.Clone(_dividers[0], _dividerGrid.Transform));
        _dividers.ShowFirst(count);
        // Past this point the whole is at least one block, so the division below cannot be by
        // zero.
        if (count == 0)
            return;
        var end = _barLimitPoint.LocalPosition.X; // the same distance from the middle as the start
        _dividerGrid.CellWidth = 2 * end * _blockSize / currentMaxValue;
        _dividerGrid.Transform.LocalPosition = new(_dividerGrid.CellWidth - end, 0, 0);
        _dividerGrid.Reposition();
    }
}
