/*
 * Computes the angle from real time, not frame by frame; at 6 degrees per second a turn takes a
 * minute.
 */
namespace Tactorix.Ui.Effects.Cycles;

/// <summary>Rotates an item clockwise.</summary>
public sealed class Spin : SceneNode
{
    public float DegreesPerSecond { get; set; } = 6;

    protected override void OnFrame() => Transform.LocalEuler = new(0, 0, -Time.RealNow * DegreesPerSecond % 360);
}
