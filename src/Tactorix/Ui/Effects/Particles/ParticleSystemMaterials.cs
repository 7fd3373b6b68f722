using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Particles;

/// <summary>Stores the shader names of an effect's materials, to assign the shaders again after loading.</summary>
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

    /// <summary>Returns whether the record was new or has changed.</summary>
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

    /// <summary>
    /// Stores the materials of all active renderers below and removes destroyed ones. Returns whether anything has changed.
    /// </summary>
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
