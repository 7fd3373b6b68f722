/*
 * Small, independent shorthands for delegates, vectors and rectangles that keep no state.
 */
using System.Numerics;

namespace Tactorix.Foundation.Util;

public static class DelegatesExtensions
{
    /// <summary>
    /// An extension method can be called on null, so an Action without handlers does nothing here
    /// instead of throwing.
    /// </summary>
    public static void SafeInvoke(this Action? target) => target?.Invoke();
}

public static class Vector3Extensions
{
    /// <summary>The same point with the given parts replaced.</summary>
    public static Vector3 With(this Vector3 original, float? x = null, float? y = null, float? z = null) =>
        new(x ?? original.X, y ?? original.Y, z ?? original.Z);
}

public static class RectTransformExtensions
{
    public static float GetWidth(this RectTransform trans) => trans.Rect.Width;
}
