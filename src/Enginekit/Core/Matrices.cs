using System.Numerics;

namespace Enginekit;

public static class Matrices
{
    /// <summary>Where a point lands through a projection: with the division by depth.</summary>
    public static Vector3 Project(Matrix4x4 m, Vector3 p)
    {
        var v = Vector4.Transform(new Vector4(p, 1), m);
        return v.W == 0 ? default : new Vector3(v.X, v.Y, v.Z) / v.W;
    }
}
