using System.Numerics;

namespace Tactorix.Ui.Framework.Layout;

/// <summary>
/// The layout of a rectangle in tables. A value of <see cref="RectTransformHelper.DefaultTransformValue"/> keeps the current one.
/// The names are those of the tables.
/// </summary>
public sealed class RectTransformData
{
    /// <summary>Off: the rectangle gets the layout of its template back.</summary>
    public bool NeedToUpdate;

    /// <summary>
    /// Stretched from left to right: the first numbers of <see cref="Position"/> and <see cref="Size"/> are margins there.
    /// </summary>
    public bool IsHorizontal;

    /// <summary>
    /// Stretched from bottom to top: the second number of <see cref="Size"/> is the margin below, that of <see cref="Position"/> above.
    /// </summary>
    public bool IsVertical;

    public Vector2 Position;
    public Vector2 Size;
    public Vector2 Min;
    public Vector2 Max;
    public Vector2 Pivot;

    /// <summary>In degrees.</summary>
    public Vector3 Rotation;

    public Vector3 Scale;
}

/// <summary>The layout that a rectangle has in its template.</summary>
public sealed class ClonableRectTransform
{
    public Vector2 AnchorMin, AnchorMax, OffsetMin, OffsetMax, Pivot;
    public Quaternion LocalRotation = Quaternion.Identity;
    public Vector3 LocalScale = Vector3.One;
}
