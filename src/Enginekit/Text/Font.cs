namespace Enginekit;

/// <summary>
/// A font for labels. Missing letters are taken from <see cref="DynamicFont"/>, its fallbacks and, finally, the system's fonts.
/// </summary>
public sealed class Font : SceneObject
{
    private static readonly Dictionary<string, FontFace?> BuiltIns = [];

    private readonly FontFace? _face;
    private readonly List<Material> _materials = [];
    private Font? _dynamic;
    private int _changes = 1;

    internal Font(string name, FontFace? face)
    {
        _face = face;
        Texture = new(1, 1);
        Name = name;
    }

    public override string Name
    {
        get => base.Name;
        set => Texture.Name = base.Name = value;
    }

    /// <summary>
    /// Raised for a character that the game's fonts lack, while a text that needs it is laid out. The machine's fonts may have it. A
    /// <see cref="DynamicFont"/> that has it updates the text.
    /// </summary>
    public static event Action<int>? Missed;

    /// <summary>A font file of the program's own folder "Fonts", such as "Roboto-Black"; null if there is none.</summary>
    public static Font? BuiltIn(string name) => BuiltInFace(name) is { } face ? new(name, face) : null;

    /// <summary>Identifies this font; its letters are on pages that all fonts share.</summary>
    public Texture Texture { get; }

    /// <summary>The look that labels of this font have unless they are given another one.</summary>
    public Material Material => Materials[0];

    /// <summary>Looks to choose from by name, such as one with an outline.</summary>
    public IReadOnlyList<Material> Materials
    {
        get
        {
            if (_materials.Count == 0)
                AddLook(new(Shader.Find("Widgets/TransparentColoured")!) { Name = $"{Name} Material" });
            return _materials;
        }
    }

    /// <summary>The first source of missing letters. Texts are updated when it changes.</summary>
    public Font? DynamicFont
    {
        get => _dynamic;
        set
        {
            _dynamic = value;
            _changes++;
        }
    }

    internal IReadOnlyList<Font> Fallbacks { get; init; } = [];

    /// <summary>Changes whenever texts need a new layout.</summary>
    internal int Version
    {
        get
        {
            if (!ReferenceEquals(_dynamic, null) && _dynamic == null)
                DynamicFont = null; // it went with its package
            return _dynamic == null ? _changes : _changes + (_dynamic.Version << 16);
        }
    }

    /// <summary>Parts of the font size.</summary>
    internal float Ascent => Main?.Ascent ?? 0.93f;
    internal float LineHeight => Main?.LineHeight ?? 1.17f;

    private FontFace? Main => _face ?? _dynamic.Live()?.Main;

    internal FontFace? Face => _face;

    /// <summary>The face that draws a character; one that shows its empty box when no font has it.</summary>
    internal FontFace? FaceFor(int character)
    {
        if (Find(character) is { } own)
            return own;
        Missed?.Invoke(character);
        return SystemFonts.FaceFor(character) ?? Main;
    }

    /// <summary>Whether it writes a character without the machine's help.</summary>
    internal bool Has(int character) => Find(character) is not null;

    internal void AddLook(Material material)
    {
        material.MainTexture = Texture;
        _materials.Add(material);
    }

    /// <summary>Each file is read once and kept.</summary>
    internal static FontFace? BuiltInFace(string name)
    {
        if (BuiltIns.TryGetValue(name, out var known))
            return known;
        var file = Path.Combine(AppContext.BaseDirectory, "Fonts", name + ".ttf");
        return BuiltIns[name] = File.Exists(file) ? FontFace.Read(File.ReadAllBytes(file)) : null;
    }

    private FontFace? Find(int character)
    {
        if (_face is not null && _face.Has(character))
            return _face;
        if (_dynamic.Live()?.Find(character) is { } found)
            return found;
        foreach (var fallback in Fallbacks)
        {
            if (fallback.Find(character) is { } face)
                return face;
        }
        return null;
    }

    protected override void Release()
    {
        DestroyNow(Texture);
        foreach (var material in _materials)
            DestroyNow(material);
    }
}
