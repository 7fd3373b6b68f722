/*
 * Shows a stat's current value as a share of its full value, with an optional second fill as a
 * trail. Init drops the previous stat, listens to the new one and sets both fills at once. Later,
 * OnStatChanged decides which fill jumps and which slides, and OnFrame advances the slides.
 */
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;

namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>Shows the current value of a stat, such as mana, as a bar.</summary>
public sealed class UnitStatBar : SceneNode, IStatChangeListener
{
    // From the blueprint.
    private SpriteWidget _primaryFill = null!;
    private SpriteWidget? _secondaryFill;
    private Color _leftSideColor, _rightSideColor;
    private Color _defaultColor, _silencedColor;
    private float _tweenTime = 0.2f;

    private BarFill _value, _trail;
    private IUnitStat? _stat;
    private float _lastStatValue;

    public void Init(IUnitStat stat, ArmySide side)
    {
        // Bars are reused, and without this the former stat would keep changing the fill.
        Dispose();
        _stat = stat;
        stat.GetEventListener().AddListener(this);
        _lastStatValue = Share(stat);
        _value.JumpTo(_primaryFill, _lastStatValue);
        _trail.JumpTo(_secondaryFill, _lastStatValue);
        var color = side == ArmySide.Left ? _leftSideColor : _rightSideColor;
        _primaryFill.Color = MyUtil.CopyRGB(color, _primaryFill.Alpha);
        if (_secondaryFill != null)
            _secondaryFill.Color = MyUtil.CopyRGB(color, _secondaryFill.Alpha);
    }

    /// <summary>Stops following the stat, since the next unit may not have it.</summary>
    public void Dispose()
    {
        _stat?.GetEventListener().RemoveListener(this);
        _stat = null;
    }

    public void OnStatChanged(IUnitStat stat)
    {
        // Has to be compared before the last value is overwritten. If a stat with a full value of
        // 100 falls from 80 to 50, the main fill jumps to 0.5 and the trail slides there from 0.8;
        // on a rise the trail jumps and the main fill slides.
        var heal = Share(stat) > _lastStatValue;
        _lastStatValue = Share(stat);
        if (heal || _secondaryFill == null)
        {
            _trail.JumpTo(_secondaryFill, _lastStatValue);
            _value.SlideTo(_primaryFill, _lastStatValue, _tweenTime);
        }
        else
        {
            _value.JumpTo(_primaryFill, _lastStatValue);
            _trail.SlideTo(_secondaryFill, _lastStatValue, _tweenTime);
        }
    }

    public void SetSilenceBarColor(bool isSilenced) => _primaryFill.Color = isSilenced ? _silencedColor : _defaultColor;

    protected override void OnFrame()
    {
        _value.Step(_primaryFill, Time.Delta);
        _trail.Step(_secondaryFill, Time.Delta);
    }

    protected override void OnDestroyed() => Dispose();

    /// <summary>
    /// A full value of zero or less gives an empty bar.
    /// </summary>
    private static float Share(IUnitStat stat) => stat.GetValue() is > 0 and var full ? stat.GetCurrentValue() / full : 0;
}
