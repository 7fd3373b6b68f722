namespace Tactorix.Ui.Framework.Pools;

/// <summary>Lends empty meshes.</summary>
public static class MeshPool
{
    private static readonly ObjectPool<Mesh> s_MeshPool = new(null, mesh => mesh.Clear());

    public static Mesh Get() => s_MeshPool.Get()!;

    public static void Release(Mesh mesh) => s_MeshPool.Release(mesh);
}
