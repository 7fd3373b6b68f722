/*
 * Pairs a shader with a property block, a set of keywords and a stored queue number. The typed
 * setters and getters pass through to the block, whose row the Painter reads when it draws with an
 * effect. The block also holds the version, so changes of shader or keywords are reported to it as
 * well. A copy gets its own block and keyword set, but refers to the same shader and textures.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>A shader, its values and a picture. Materials are compared by identity; renderers never change a shared one.</summary>
public sealed class Material : SceneObject
{
    private readonly PropertyBlock _values = new();
    private readonly HashSet<string> _keywords = [];
    private Shader _shader;

    public Material(Shader shader)
    {
        Name = shader.Name;
        _shader = shader;
        // An unset number in the row is 0, so without this the tints would start as transparent
        // black instead of leaving colours as they are.
        foreach (var tint in (ReadOnlySpan<string>)["_Color", "_TintColor", "_GrayscaleColor", "_FillColor"])
            _values.Set(tint, Color.White);
    }

    public Material(Material copyOf)
    {
        Name = copyOf.Name;
        _shader = copyOf._shader;
        // Brings the tints along too, so the loop of the other constructor is not needed here.
        CopyPropertiesFrom(copyOf);
    }

    public Shader Shader
    {
        get => _shader;
        set
        {
            _shader = value;
            _values.MarkChanged();
        }
    }

    public Texture? MainTexture
    {
        get => GetTexture(ShaderProperty.MainTexture);
        set => Set(ShaderProperty.MainTexture, value);
    }

    /// <summary>Only stored. The drawing order comes from the renderers.</summary>
    public int RenderQueue { get; set; } = 3000;

    internal PropertyBlock Values => _values;

    /// <summary>Takes everything but the shader.</summary>
    public void CopyPropertiesFrom(Material m)
    {
        _values.CopyFrom(m._values);
        _keywords.Clear();
        _keywords.UnionWith(m._keywords);
        RenderQueue = m.RenderQueue;
    }

    public void SetKeyword(string name, bool on)
    {
        // Add and Remove return true only if the set really changed, so repeating a keyword's
        // present state does not raise the version.
        if (on ? _keywords.Add(name) : _keywords.Remove(name))
            _values.MarkChanged();
    }

    public bool HasKeyword(string name) => _keywords.Contains(name);

    public void Set(int id, float v) => _values.Set(id, v);
    public void Set(int id, int v) => _values.Set(id, v);
    public void Set(int id, Color v) => _values.Set(id, v);
    public void Set(int id, Vector4 v) => _values.Set(id, v);
    public void Set(int id, Texture? v) => _values.Set(id, v);
    public void Set(string name, float v) => _values.Set(name, v);
    public void Set(string name, int v) => _values.Set(name, v);
    public void Set(string name, Color v) => _values.Set(name, v);
    public void Set(string name, Vector4 v) => _values.Set(name, v);
    public void Set(string name, Texture? v) => _values.Set(name, v);

    public float GetFloat(int id) => _values.GetFloat(id);
    /// <summary>
    /// Integers are stored as floats: they are exact up to 16,777,216, and a value set as 2.9 reads
    /// back as 2.
    /// </summary>
    public int GetInt(int id) => (int)_values.GetFloat(id);
    public Color GetColor(int id) => _values.GetColor(id);
    public Texture? GetTexture(int id) => _values.GetTexture(id);
    public float GetFloat(string name) => GetFloat(Shader.PropertyId(name));
    public int GetInt(string name) => GetInt(Shader.PropertyId(name));
    public Color GetColor(string name) => GetColor(Shader.PropertyId(name));
}
