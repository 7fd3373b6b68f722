using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Particles;

/// <summary>Remembers the shaders of an effect's materials by name, to give them back after loading.</summary>
public sealed class ParticleSystemMaterials : SceneNodeExt
{
    [field: Data] public List<MaterialInfo> MaterialInfos { get; set; } = [];

    public void ReInitShader()
    {
        foreach (var info in MaterialInfos)
        {
            if (info.Material != null && Shader.Find(info.Shader) is { } shader)
                info.Material.Shader = shader;
        }
    }

    /// <summary>Answers whether something was new.</summary>
    public bool StoreMaterial(Material? material)
    {
        if (material == null)
            return false;
        var known = MaterialInfos.Find(info => info.Material == material);
        if (known?.Shader == material.Shader.Name)
            return false;
        if (known == null)
            MaterialInfos.Add(known = new() { Material = material });
        known.Shader = material.Shader.Name;
        return true;
    }

    /// <summary>Takes up the materials of all active renderers below and forgets those that are gone; answers whether anything has changed.</summary>
    public bool ForceUpdate()
    {
        var renderers = ListPool<ParticleRenderer>.Get();
        GetAllInChildren(renderers, inactive: false);
        var changed = false;
        foreach (var renderer in renderers)
        {
            changed |= StoreMaterial(renderer.SharedMaterial);
            changed |= StoreMaterial(renderer.TrailMaterial);
        }
        ListPool<ParticleRenderer>.Release(renderers);
        return MaterialInfos.RemoveAll(info => info.Material == null) > 0 || changed;
    }
}

public sealed class MaterialInfo
{
    public Material? Material { get; set; }
    public string Shader { get; set; } = "";
}
