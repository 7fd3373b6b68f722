using System.Numerics;

namespace Enginekit;

/// <summary>
/// The top of one layer of the interface. Its rectangle is what its camera sees: always the same height, as wide as the window allows.
/// </summary>
public sealed class UIRoot : SceneNode
{
    [field: Data] public Camera? Camera { get; set; }

    /// <summary>Units from the lower to the upper edge of the screen.</summary>
    [field: Data] public float Height { get; set; } = 648;

    internal Rect LocalRect
    {
        get
        {
            var width = Height * Math.Max(1, Engine.Host.Width) / Math.Max(1, Engine.Host.Height);
            return new(-width / 2, -Height / 2, width, Height);
        }
    }

    internal void WorldCorners(Span<Vector3> four) => Corners.InWorld(LocalRect, Transform, four);
}
