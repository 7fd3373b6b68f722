namespace Enginekit;

/// <summary>The pictures of a skeleton. All figures that use it share one material for each page.</summary>
public sealed class SkeletonAtlas : SceneObject
{
    private const string ShaderName = "Rigkit/Skeleton";

    private readonly Dictionary<Texture, Material> _materials = [];
    private readonly SpriteAtlas _sprites;

    internal SkeletonAtlas(SpriteAtlas sprites)
    {
        Name = sprites.Name;
        _sprites = sprites;
    }

    public IReadOnlyList<Material> Materials => [.. _materials.Values];

    /// <summary>Drops the materials; figures that use them become invisible.</summary>
    public void Reset()
    {
        foreach (var material in _materials.Values)
            DestroyNow(material);
        _materials.Clear();
    }

    internal void ReInitShaders()
    {
        foreach (var material in _materials.Values)
            material.Shader = Shader.Find(ShaderName)!;
    }

    /// <summary>False if the atlas has no such picture.</summary>
    internal bool Fill(SkeletonRegion region)
    {
        if (_sprites.Shared(region.Sprite) is not { } sprite)
            return false;
        if (!_materials.TryGetValue(sprite.Texture, out var material))
            _materials[sprite.Texture] = material = new(Shader.Find(ShaderName)!)
            {
                Name = sprite.Texture.Name,
                MainTexture = sprite.Texture,
            };
        region.Show(sprite, material);
        return true;
    }

    protected override void Release()
    {
        Reset();
        DestroyNow(_sprites);
    }
}
