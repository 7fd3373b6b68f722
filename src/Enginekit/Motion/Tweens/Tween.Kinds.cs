/*
 * Builds tweens from a getter, a setter, an end value and a time in seconds. The general methods
 * pair a value type with its mixing and return a ValueTween, which the Tween constructor lists to
 * play by itself. The Transform methods build on these and set the transform as target, so that
 * the tween ends once it is destroyed. Single-axis moves and scales go through a private helper
 * that reads and writes one component.
 */
using System.Numerics;

namespace Enginekit;

public abstract partial class Tween
{
    /// <summary>
    /// The getter isn't called here but once at the start, after the delay, so the way begins at
    /// the value of that moment. The end is absolute, not an offset.
    /// </summary>
    public static Tween Float(Func<float> get, Action<float> set, float end, float time) =>
        new ValueTween<float>(get, set, end, time, Mixings.Floats);

    public static Tween Int(Func<int> get, Action<int> set, int end, float time) => new ValueTween<int>(get, set, end, time, Mixings.Ints);

    public static Tween Vector2(Func<Vector2> get, Action<Vector2> set, Vector2 end, float time) =>
        new ValueTween<Vector2>(get, set, end, time, Mixings.Vectors2);

    public static Tween Vector3(Func<Vector3> get, Action<Vector3> set, Vector3 end, float time) =>
        new ValueTween<Vector3>(get, set, end, time, Mixings.Vectors3);

    public static Tween Color(Func<Color> get, Action<Color> set, Color end, float time) =>
        new ValueTween<Color>(get, set, end, time, Mixings.Colors);

    /// <summary>Turns the local rotation the shortest way.</summary>
    public static Tween Rotation(Transform t, Vector3 endEuler, float time) =>
        new ValueTween<Quaternion>(() => t.LocalRotation, v => t.LocalRotation = v, Angles.ToRotation(endEuler), time, Mixings.Turns)
            .SetTarget(t);

    public static Tween Move(Transform t, Vector3 end, float time) =>
        Vector3(() => t.Position, v => t.Position = v, end, time).SetTarget(t);
    /// <summary>
    /// Axes are the indexes of Vector3: 0 is X, 1 is Y.
    /// </summary>
    public static Tween MoveX(Transform t, float end, float time) => Position(t, 0, end, time);
    public static Tween MoveY(Transform t, float end, float time) => Position(t, 1, end, time);

    public static Tween LocalMove(Transform t, Vector3 end, float time) =>
        Vector3(() => t.LocalPosition, v => t.LocalPosition = v, end, time).SetTarget(t);
    public static Tween LocalMoveX(Transform t, float end, float time) => LocalPosition(t, 0, end, time);
    public static Tween LocalMoveY(Transform t, float end, float time) => LocalPosition(t, 1, end, time);

    public static Tween Scale(Transform t, Vector3 end, float time) =>
        Vector3(() => t.LocalScale, v => t.LocalScale = v, end, time).SetTarget(t);
    public static Tween ScaleY(Transform t, float end, float time) => LocalScale(t, 1, end, time);

    // Sets one axis only: other code may move the others meanwhile.
    private static Tween Position(Transform t, int axis, float end, float time) =>
        Float(() => t.Position[axis], v => t.Position = With(t.Position, axis, v), end, time).SetTarget(t);

    /// <summary>
    /// The setter reads the whole vector again at each step, so that it writes back the other axes
    /// as they are now, not as they were at the start.
    /// </summary>
    private static Tween LocalPosition(Transform t, int axis, float end, float time) =>
        Float(() => t.LocalPosition[axis], v => t.LocalPosition = With(t.LocalPosition, axis, v), end, time).SetTarget(t);

    private static Tween LocalScale(Transform t, int axis, float end, float time) =>
        Float(() => t.LocalScale[axis], v => t.LocalScale = With(t.LocalScale, axis, v), end, time).SetTarget(t);

    /// <summary>
    /// The vector is passed by value, so the change stays in this copy until the caller assigns the
    /// result: (1, 2, 3) with axis 1 and 9 gives (1, 9, 3).
    /// </summary>
    private static Vector3 With(Vector3 all, int axis, float one)
    {
        all[axis] = one;
        return all;
    }
}
