using System.Numerics;

namespace Enginekit;

/// <summary>Degrees about x, y and z to a rotation and back; z turns first, then x, then y.</summary>
public static class Angles
{
    public static Quaternion ToRotation(Vector3 degrees)
    {
        if (degrees is not { X: 0, Y: 0 })
            return Quaternion.CreateFromYawPitchRoll(
                float.DegreesToRadians(degrees.Y), float.DegreesToRadians(degrees.X), float.DegreesToRadians(degrees.Z));
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees.Z) / 2); // nearly everything turns on the screen only
        return new(0, 0, sin, cos);
    }

    public static Vector3 FromRotation(Quaternion q)
    {
        var m = Matrix4x4.CreateFromQuaternion(q);
        var sinX = Math.Clamp(-m.M32, -1, 1);
        float x = MathF.Asin(sinX), y, z;
        if (MathF.Abs(sinX) < 0.99999f)
        {
            y = MathF.Atan2(m.M31, m.M33);
            z = MathF.Atan2(m.M12, m.M22);
        }
        else
        {
            y = MathF.Atan2(-m.M13, m.M11); // looking straight up or down, y and z turn the same way
            z = 0;
        }
        return Wrap(new Vector3(float.RadiansToDegrees(x), float.RadiansToDegrees(y), float.RadiansToDegrees(z)));
    }

    public static Vector3 Wrap(Vector3 degrees) => new(Wrap(degrees.X), Wrap(degrees.Y), Wrap(degrees.Z));

    /// <summary>The same angle in [0, 360).</summary>
    public static float Wrap(float degrees)
    {
        if (degrees is >= 0 and < 360)
            return degrees + 0f;
        var turned = degrees % 360;
        if (turned < 0)
            turned += 360;
        return turned >= 360 ? 0 : turned + 0f; // no -0, no 360 from rounding
    }
}
