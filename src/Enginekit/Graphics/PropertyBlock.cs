/*
 * Stores values by property id in one of two places. ShaderProperty.Place gives the position of a
 * number in the effect row, or a negative result for ids that go to a dictionary instead. A
 * material's row is the base that the Painter copies, and a renderer's block is then laid over
 * that copy with LayOver, number by number. The bit mask tells which numbers were set, so the two
 * can be mixed.
 */
using System.Numerics;

namespace Enginekit;

/// <summary>Shader values of a material, or a renderer's overrides of them.</summary>
public sealed class PropertyBlock
{
    private readonly Dictionary<int, Vector4> _others = []; // values that no effect reads, kept so that they can be read back
    private EffectRow _row;
    /// <summary>
    /// A value of 0 that was set on purpose still overrides, because the bit counts and not the
    /// value. Places must stay below 64, since a larger shift would wrap around to another bit.
    /// </summary>
    private ulong _set; // one bit for each single number of the row
    private Texture? _main, _pattern;

    internal ref readonly EffectRow Row => ref _row;

    /// <summary>Rises with each change.</summary>
    internal int Version { get; private set; }

    public void Set(int id, float v)
    {
        var place = ShaderProperty.Place(id);
        if (place < 0)
        {
            // Fills all four components, so GetVector returns the number in each and GetFloat
            // finds it in X. The version stays as it is.
            _others[id] = new(v);
            return;
        }
        // Place 6 is component 2 of vector 1, and sets bit 6.
        _row[place / 4][place % 4] = v;
        _set |= 1ul << place;
        Version++;
    }

    public void Set(int id, int v) => Set(id, (float)v);
    public void Set(int id, Color v) => Set(id, new Vector4(v.R, v.G, v.B, v.A));

    public void Set(int id, Vector4 v)
    {
        var place = ShaderProperty.Place(id);
        if (place < 0)
        {
            _others[id] = v;
            return;
        }
        _row[place / 4] = v;
        // Marks four numbers at once: place 8 writes vector 2 and sets bits 8 to 11. This needs a
        // place that is a multiple of 4, or the bits would not match the vector written.
        _set |= 15ul << place;
        Version++;
    }

    public void Set(int id, Texture? v)
    {
        if (id == ShaderProperty.MainTexture)
            _main = v;
        else if (id == ShaderProperty.PatternTexture)
            _pattern = v;
        // Raised for other ids too, although their texture is not kept and GetTexture returns null
        // for them.
        Version++;
    }

    public void Set(string name, float v) => Set(Shader.PropertyId(name), v);
    public void Set(string name, int v) => Set(Shader.PropertyId(name), v);
    public void Set(string name, Color v) => Set(Shader.PropertyId(name), v);
    public void Set(string name, Vector4 v) => Set(Shader.PropertyId(name), v);
    public void Set(string name, Texture? v) => Set(Shader.PropertyId(name), v);

    /// <summary>
    /// An id that was never set reads as 0 from either store.
    /// </summary>
    public float GetFloat(int id) =>
        ShaderProperty.Place(id) is >= 0 and var place ? _row[place / 4][place % 4] : _others.GetValueOrDefault(id).X;

    public Vector4 GetVector(int id) => ShaderProperty.Place(id) is >= 0 and var place ? _row[place / 4] : _others.GetValueOrDefault(id);

    public Color GetColor(int id)
    {
        var v = GetVector(id);
        return new(v.X, v.Y, v.Z, v.W);
    }

    public Texture? GetTexture(int id) => id switch
    {
        ShaderProperty.MainTexture => _main,
        ShaderProperty.PatternTexture => _pattern,
        _ => null,
    };

    internal void MarkChanged() => Version++;

    internal void CopyFrom(PropertyBlock from)
    {
        _row = from._row;
        _set = from._set;
        _main = from._main;
        _pattern = from._pattern;
        _others.Clear();
        foreach (var (id, value) in from._others)
            _others[id] = value;
        Version++;
    }

    /// <summary>Overwrites <paramref name="row"/> with the values that are set here.</summary>
    internal void LayOver(ref EffectRow row)
    {
        // Visits only the set bits, as each turn clears the lowest one: bits 1010 give place 1,
        // then 3. All other numbers of the row keep the material's values.
        for (var bits = _set; bits != 0; bits &= bits - 1)
        {
            var place = BitOperations.TrailingZeroCount(bits);
            row[place / 4][place % 4] = _row[place / 4][place % 4];
        }
    }
}
