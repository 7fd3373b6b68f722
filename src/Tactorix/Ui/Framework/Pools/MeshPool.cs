namespace Tactorix.Ui.Framework.Pools;

/// <summary>Lends empty meshes.</summary>
/// <remarks>Not used yet. For components that build their shape in code.</remarks>
public static class MeshPool
{
    private static readonly ObjectPool<Mesh> s_MeshPool = new(null, mesh => mesh.Clear());

    public static Mesh Get() => s_MeshPool.Get()!;

    public static void Release(Mesh mesh) => s_MeshPool.Release(mesh);
}
