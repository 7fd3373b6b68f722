using System.Numerics;

namespace Enginekit;

public abstract partial class Tween
{
    public static Tween Float(Func<float> get, Action<float> set, float end, float time) => new ValueTween<float>(get, set, end, time, Mixings.Floats);

    public static Tween Int(Func<int> get, Action<int> set, int end, float time) => new ValueTween<int>(get, set, end, time, Mixings.Ints);

    public static Tween Vector2(Func<Vector2> get, Action<Vector2> set, Vector2 end, float time) => new ValueTween<Vector2>(get, set, end, time, Mixings.Vectors2);

    public static Tween Vector3(Func<Vector3> get, Action<Vector3> set, Vector3 end, float time) => new ValueTween<Vector3>(get, set, end, time, Mixings.Vectors3);

    public static Tween Color(Func<Color> get, Action<Color> set, Color end, float time) => new ValueTween<Color>(get, set, end, time, Mixings.Colors);

    /// <summary>Turns the local rotation the shortest way.</summary>
    public static Tween Rotation(Transform t, Vector3 endEuler, float time) =>
        new ValueTween<Quaternion>(() => t.LocalRotation, v => t.LocalRotation = v, Angles.ToRotation(endEuler), time, Mixings.Turns).SetTarget(t);

    public static Tween Move(Transform t, Vector3 end, float time) => Vector3(() => t.Position, v => t.Position = v, end, time).SetTarget(t);
    public static Tween MoveX(Transform t, float end, float time) => Float(() => t.Position.X, v => t.Position = t.Position with { X = v }, end, time).SetTarget(t);
    public static Tween MoveY(Transform t, float end, float time) => Float(() => t.Position.Y, v => t.Position = t.Position with { Y = v }, end, time).SetTarget(t);
    public static Tween MoveZ(Transform t, float end, float time) => Float(() => t.Position.Z, v => t.Position = t.Position with { Z = v }, end, time).SetTarget(t);

    public static Tween LocalMove(Transform t, Vector3 end, float time) => Vector3(() => t.LocalPosition, v => t.LocalPosition = v, end, time).SetTarget(t);
    public static Tween LocalMoveX(Transform t, float end, float time) => Float(() => t.LocalPosition.X, v => t.LocalPosition = t.LocalPosition with { X = v }, end, time).SetTarget(t);
    public static Tween LocalMoveY(Transform t, float end, float time) => Float(() => t.LocalPosition.Y, v => t.LocalPosition = t.LocalPosition with { Y = v }, end, time).SetTarget(t);
    public static Tween LocalMoveZ(Transform t, float end, float time) => Float(() => t.LocalPosition.Z, v => t.LocalPosition = t.LocalPosition with { Z = v }, end, time).SetTarget(t);

    public static Tween Scale(Transform t, Vector3 end, float time) => Vector3(() => t.LocalScale, v => t.LocalScale = v, end, time).SetTarget(t);
    public static Tween ScaleX(Transform t, float end, float time) => Float(() => t.LocalScale.X, v => t.LocalScale = t.LocalScale with { X = v }, end, time).SetTarget(t);
    public static Tween ScaleY(Transform t, float end, float time) => Float(() => t.LocalScale.Y, v => t.LocalScale = t.LocalScale with { Y = v }, end, time).SetTarget(t);
    public static Tween ScaleZ(Transform t, float end, float time) => Float(() => t.LocalScale.Z, v => t.LocalScale = t.LocalScale with { Z = v }, end, time).SetTarget(t);
}
