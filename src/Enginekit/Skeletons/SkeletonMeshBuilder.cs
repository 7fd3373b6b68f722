namespace Enginekit;

/// <summary>How a skeleton becomes a mesh.</summary>
public readonly record struct MeshOptions
{
    /// <summary>Distance between successive slots, towards the camera.</summary>
    public float ZSpacing { get; init; }

    /// <summary>Each of these slots starts a new part of the mesh.</summary>
    public IReadOnlyList<SkeletonSlot>? Separators { get; init; }

    /// <summary>Slots that don't draw with the material of their atlas page.</summary>
    public IReadOnlyDictionary<SkeletonSlot, Material>? SlotMaterials { get; init; }
}

/// <summary>Turns a posed skeleton into a mesh, whose memory is reused each frame.</summary>
public sealed class SkeletonMeshBuilder
{
    private readonly List<(SkeletonSlot Slot, Material Material)> _drawn = [];
    private readonly List<Material> _materials = [];
    private IReadOnlyList<SkeletonSlot>? _separators;
    private ushort[] _triangles = [];

    public Mesh Mesh { get; } = new();

    /// <summary>One for each part of the mesh.</summary>
    public IReadOnlyList<Material> Materials => _materials;

    /// <summary>
    /// Returns whether the mesh's parts, and so <see cref="Materials"/>, have changed. All colours are multiplied by the tint.
    /// </summary>
    public bool Build(Skeleton skeleton, in MeshOptions options, Color tint)
    {
        var changed = Collect(skeleton, options);
        if (changed)
            MakeParts();
        var vertices = Mesh.SetVertexCount(_drawn.Count * 4);
        for (var i = 0; i < _drawn.Count; i++)
        {
            var slot = _drawn[i].Slot;
            var (color, region) = (ColorOf(skeleton, slot, tint), slot.Region!);
            var picture = region.Picture!;
            for (var k = 0; k < 4; k++)
                vertices[i * 4 + k] = new(new(slot.Bone.ToSkeleton(picture.Corners[k]), -i * options.ZSpacing), picture.Uvs[k], color);
        }
        return changed;
    }

    /// <summary>Premultiplied by the tinted alpha; an additive slot stores no alpha.</summary>
    private static Color32 ColorOf(Skeleton skeleton, SkeletonSlot slot, Color tint)
    {
        Color whole = skeleton.Color, own = slot.Color, picture = slot.Region!.Color;
        var alpha = ToByte(whole.A * 255 * own.A * picture.A * tint.A);
        return new(
            ToByte(tint.R * (whole.R * own.R * picture.R * alpha)),
            ToByte(tint.G * (whole.G * own.G * picture.G * alpha)),
            ToByte(tint.B * (whole.B * own.B * picture.B * alpha)),
            slot.Data.Additive ? (byte)0 : alpha);

        static byte ToByte(float channel) => (byte)Math.Clamp(channel, 0, 255); // a tween that overshoots leaves the range
    }

    private bool Collect(Skeleton skeleton, in MeshOptions options)
    {
        var (changed, count) = (!ReferenceEquals(_separators, options.Separators), 0);
        _separators = options.Separators;
        for (var i = 0; i < skeleton.DrawOrder.Count; i++)
        {
            var slot = skeleton.DrawOrder[i];
            if (slot.Region?.Picture is not { } picture || picture.Material == null)
                continue;
            var material = options.SlotMaterials != null && options.SlotMaterials.TryGetValue(slot, out var own) ? own : picture.Material;
            if (count == _drawn.Count)
                _drawn.Add(default);
            if (!ReferenceEquals(_drawn[count].Slot, slot) || !ReferenceEquals(_drawn[count].Material, material))
            {
                _drawn[count] = (slot, material);
                changed = true;
            }
            count++;
        }
        if (count == _drawn.Count)
            return changed;
        _drawn.RemoveRange(count, _drawn.Count - count);
        return true;
    }

    private void MakeParts()
    {
        Mesh.Clear();
        _materials.Clear();
        if (_triangles.Length < _drawn.Count * 6)
            _triangles = new ushort[_drawn.Count * 6];
        for (var i = 0; i < _drawn.Count; i++)
        {
            for (var k = 0; k < 6; k++)
                _triangles[i * 6 + k] = (ushort)(i * 4 + (k < 3 ? k : k == 3 ? 0 : k - 2)); // 0 1 2, 0 2 3
        }
        var first = 0;
        for (var i = 1; i <= _drawn.Count; i++)
        {
            if (i < _drawn.Count && ReferenceEquals(_drawn[i].Material, _drawn[first].Material)
                && _separators?.Contains(_drawn[i].Slot) != true)
                continue;
            Mesh.AddPart(_triangles.AsSpan(first * 6, (i - first) * 6));
            _materials.Add(_drawn[first].Material);
            first = i;
        }
    }
}
