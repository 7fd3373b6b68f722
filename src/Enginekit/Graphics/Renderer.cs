namespace Enginekit;

/// <summary>A component that draws something at its item's place.</summary>
public abstract class Renderer : SceneNode, IDrawn
{
    [Data] private Material[] _materials = [];
    private bool _own;

    [field: Data] public int SortingOrder { get; set; }

    /// <summary>The materials themselves, shared with all other users.</summary>
    public Material[] SharedMaterials
    {
        get => _materials;
        set
        {
            _materials = value ?? [];
            _own = false;
        }
    }

    /// <summary>The getter replaces shared materials by copies for this renderer alone. The setter doesn't copy.</summary>
    public Material[] Materials
    {
        get
        {
            if (!_own)
            {
                _materials = [.. _materials.Select(m => new Material(m))];
                _own = true;
            }
            return _materials;
        }
        set
        {
            _materials = value ?? [];
            _own = true;
        }
    }

    /// <summary>The first of <see cref="SharedMaterials"/>.</summary>
    public Material? SharedMaterial
    {
        get => _materials.Length > 0 ? _materials[0] : null;
        set => SharedMaterials = value == null ? [] : [value];
    }

    /// <summary>The first of <see cref="Materials"/>.</summary>
    public Material? Material
    {
        get => Materials.Length > 0 ? _materials[0] : null;
        set => Materials = value == null ? [] : [value];
    }

    internal PropertyBlock? Override { get; private set; }

    DrawRank IDrawn.Rank => DrawRank.Other;
    bool IDrawn.Listed { get; set; }

    /// <summary>Overrides material values for this renderer only; null removes the override.</summary>
    public void SetOverride(PropertyBlock? b) => Override = b;

    void IDrawn.Draw(Painter painter) => Draw(painter);

    internal abstract void Draw(Painter painter);

    protected override void OnEnabled() => Drawing.Add(this);
}
