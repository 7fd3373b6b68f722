using System.Text.Json;

namespace Enginekit;

/// <summary>
/// A skeleton resource. Its file is read on first use. The pictures come from its first atlas, or from an atlas of the same path.
/// </summary>
public sealed class SkeletonDataAsset : SceneObject
{
    private readonly List<SkeletonAtlas> _atlases = [];
    private byte[] _file; // empty once it has been read
    private AnimationStateData? _stateData;
    private SkeletonData? _data;
    private bool _failed;

    private SkeletonDataAsset(string name, byte[] file, SpriteAtlas? atlas)
    {
        Name = name;
        _file = file;
        if (atlas != null)
            _atlases.Add(new(atlas));
    }

    /// <summary>Called for each asset before <see cref="Unload"/> releases it.</summary>
    public static Action<SkeletonDataAsset>? BeforeUnload { get; set; }

    public IReadOnlyList<SkeletonAtlas> Atlases => _atlases;

    /// <summary>Null if the file can't be read, which is logged once unless <paramref name="quiet"/>.</summary>
    public SkeletonData? GetSkeletonData(bool quiet)
    {
        if (_data != null || _failed)
            return _data;
        try
        {
            _data = SkeletonReader.Read(Name, _file);
            _file = [];
            FillRegions(_data);
        }
        catch (Exception e) when (e is JsonException or FormatException or InvalidOperationException or ArgumentException)
        {
            _failed = !quiet;
            if (!quiet)
                Log.Error($"The skeleton {Name} can't be read: {e.Message}", this);
        }
        return _data;
    }

    public AnimationStateData? GetAnimationStateData() => _stateData ??= GetSkeletonData(quiet: false) is { } data ? new(data) : null;

    public void ReInitShaders()
    {
        foreach (var atlas in _atlases)
            atlas.ReInitShaders();
    }

    /// <summary>Destroys the asset and its pictures.</summary>
    public void Unload()
    {
        BeforeUnload?.Invoke(this);
        DestroyNow(this);
    }

    internal static SkeletonDataAsset Read(ResourceFile file)
    {
        var bytes = file.Bytes();
        return new(file.Name, bytes, (SpriteAtlas?)ResourceSet.LoadNamed(AtlasOf(bytes) ?? file.Path, typeof(SpriteAtlas)));
    }

    protected override void Release()
    {
        foreach (var atlas in _atlases)
            DestroyNow(atlas);
    }

    /// <summary>Reads only the beginning of the file. The rest is read when the skeleton is requested.</summary>
    private static string? AtlasOf(ReadOnlySpan<byte> json)
    {
        var reader = new Utf8JsonReader(json);
        try
        {
            return reader.Read() && reader.Read() && reader.TokenType == JsonTokenType.PropertyName
                    && reader.ValueTextEquals("atlas") && reader.Read()
                ? reader.GetString()
                : null;
        }
        catch (JsonException)
        {
            return null; // reported when the whole file is read
        }
    }

    private void FillRegions(SkeletonData data)
    {
        foreach (var region in data.Skins.SelectMany(s => s.Regions.Values))
        {
            if (!_atlases.Exists(a => a.Fill(region)))
                Log.Warning($"The skeleton {Name} lacks its picture '{region.Sprite}'.", this);
        }
    }
}
