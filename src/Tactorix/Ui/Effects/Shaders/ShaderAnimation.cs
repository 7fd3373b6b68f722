using System.Numerics;

namespace Tactorix.Ui.Effects.Shaders;

/// <summary>
/// Replaces an object's materials by copies with an effect shader, and restores them. Subclasses provide access to the materials.
/// </summary>
public abstract class ShaderAnimation : SceneNode
{
    private static readonly int MainTex = Shader.PropertyId("_MainTex");

    private List<Material> _bufferedMaterials = []; // the copies in use

    /// <summary>The object has materials.</summary>
    public bool IsInited => GetMaterials() is { Count: > 0 };

    /// <summary>Makes the object draw with these materials.</summary>
    public virtual void SetMaterials(List<Material> materials) =>
        throw new NotImplementedException("Method SetMaterials should be overwritten");

    public virtual List<Material>? GetMaterials() => throw new NotImplementedException("Method GetMaterials should be overwritten");

    /// <summary>Restores the materials from before the effect.</summary>
    public virtual void ResetMaterials() => throw new NotImplementedException("Method ResetMaterials should be overwritten");

    public virtual void FreezeMeshes(bool freeze)
    {
    }

    public virtual void SetMeshTimeMult(float factor)
    {
    }

    public virtual void ResetEffects()
    {
        _bufferedMaterials = [];
        ResetMaterials();
    }

    /// <summary>Makes this object the animator's target.</summary>
    /// <param name="canUseWithAsianFonts">
    /// If off, texts in Asian languages keep their materials, since the effect would break their glyphs.
    /// </param>
    public void AttachShaderAnimator(ShaderAnimatorCore animator, bool canUseWithAsianFonts) => animator.Attach(this, canUseWithAsianFonts);

    /// <summary>Does nothing if there is no shader with this name.</summary>
    public void ApplyShader(string name, bool canUseWithAsianFonts)
    {
        if (GetMaterials() is not { } materials || Shader.Find(name) is not { } shader)
            return;
        var fonts = canUseWithAsianFonts ? null : AsianFonts();
        _bufferedMaterials = [];
        foreach (var material in materials)
        {
            var texture = material.GetTexture(MainTex);
            _bufferedMaterials.Add(
                fonts != null && texture != null && fonts.IsAsianFontTexture(texture) ? new(material) : WithShader(material, shader));
        }
        SetMaterials(_bufferedMaterials);
    }

    public void SetMaterialParameter(string name, float value)
    {
        foreach (var material in _bufferedMaterials)
            material.Set(name, value);
    }

    public void SetMaterialParameter(string name, int value) => SetMaterialParameter(name, (float)value);

    public void SetMaterialParameter(string name, Color value) =>
        SetMaterialParameter(name, new Vector4(value.R, value.G, value.B, value.A));

    public void SetMaterialParameter(string name, Vector4 value)
    {
        foreach (var material in _bufferedMaterials)
            material.Set(name, value);
    }

    public void SetMaterialParameter(string name, Texture? value)
    {
        foreach (var material in _bufferedMaterials)
            material.Set(name, value);
    }

    private static ILocalizationFonts? AsianFonts() =>
        WDGTDependencyResolver.Instance is { } resolver && resolver.GetLocalization() is { IsAsianLocalization: true }
            ? resolver.GetLocalizationFonts()
            : null;

    private static Material WithShader(Material source, Shader shader)
    {
        var copy = new Material(shader) { RenderQueue = source.RenderQueue };
        copy.Set(MainTex, source.GetTexture(MainTex));
        return copy;
    }
}
