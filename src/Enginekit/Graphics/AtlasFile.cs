using System.Globalization;
using System.Numerics;
using System.Text;
using Enginekit.Platform;

namespace Enginekit;

/// <summary>Reads pictures and atlases from the resources, and the form "sprite:atlas/name" in blueprints.</summary>
internal static class AtlasFile
{
    public const string Folder = "Atlases/";

    public static void Install()
    {
        ResourceSet.Add(new(typeof(SpriteAtlas), ".atlas", Read) { Prepare = ReadPages });
        ResourceSet.Add(new(typeof(Texture), ".png", static file => PictureFile.Open(file.Name, file.Lasting(".png")!) is { } picture ? new Texture(picture, readable: true) : null));
        ResourceSet.Add(new(typeof(Sprite), ".png", static file => Resources.Load<Texture>(file.Path) is { } picture ? Sprite.Create(picture) : null));
        ValueForms.AddPrefix("sprite", static (path, _) => FindSprite(path));
    }

    /// <summary>
    /// One line for each sprite: name, tab, then numbers; rows count from the top. The pages are next to the file, as ".1.png" and so on.
    /// A line without name holds the tag by which blueprints ask for the atlas, where that isn't its path.
    /// </summary>
    private static SpriteAtlas Read(ResourceFile file)
    {
        var pages = (Texture[]?)file.Prepared ?? AtlasesAhead.Take(file.Path) ?? ReadPages(file);
        foreach (var page in WorthReadingAhead(pages))
            page.SendAhead();
        var sprites = new List<Sprite>();
        var tag = file.Path.StartsWith(Folder, StringComparison.Ordinal) ? file.Path[Folder.Length..] : file.Name;
        foreach (var line in Encoding.UTF8.GetString(file.Bytes()).Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var tab = line.IndexOf('\t');
            if (tab > 0)
                sprites.Add(ReadSprite(line[..tab], line.AsSpan(tab + 1), pages));
            else
                tag = line[1..];
        }
        return new(sprites) { Name = file.Name, Tag = tag };
    }

    public static Texture[] ReadPages(ResourceFile file)
    {
        var pages = new List<Texture>();
        for (var number = 1; file.Lasting($".{number}.png") is { } open; number++)
            pages.Add(new(PictureFile.Open($"{file.Name}.{number}", open) ?? throw new InvalidDataException($"{file.Path}.{number}.png is no picture"), readable: false));
        return [.. pages];
    }

    /// <summary>Small pages are mostly not shown, and quickly decoded when they are.</summary>
    public static IEnumerable<Texture> WorthReadingAhead(Texture[] pages) => pages.Where(page => page.Width * page.Height > 1 << 20);

    private static Sprite ReadSprite(string name, ReadOnlySpan<char> numbers, Texture[] pages)
    {
        Span<float> n = stackalloc float[16];
        var count = 0;
        foreach (var part in numbers.Split(' '))
            n[count++] = float.Parse(numbers[part], CultureInfo.InvariantCulture);
        var page = pages[(int)n[0] - 1];
        page.DrawnScale = n[15];
        var sprite = Sprite.Create(page, new(n[1], page.Height - n[2] - n[4], n[3], n[4]), new(n[13], 1 - n[14]), n[15],
            border: new Vector4(n[9], n[12], n[11], n[10]), padding: new Vector4(n[5], n[8], n[7], n[6]));
        sprite.Name = name;
        return sprite;
    }

    /// <summary>Requests an atlas that is not loaded yet. The returned sprite is filled when the atlas is loaded.</summary>
    private static Sprite FindSprite(string path)
    {
        var slash = path.LastIndexOf('/');
        var (tag, name) = slash < 0 ? throw new FormatException($"'{path}' should be atlas/name") : (path[..slash], path[(slash + 1)..]);
        if (Resources.Load<SpriteAtlas>(Folder + tag) is { } atlas)
            return atlas.GetSprite(name) ?? throw new FormatException($"no sprite '{name}' in the atlas '{tag}'");
        var sprite = Sprite.Empty(name);
        if (!SpriteAtlas.Want(tag, found => sprite.Become(found.Shared(name), $"{tag}/{name}")))
            throw new FormatException($"no atlas '{tag}'");
        return sprite;
    }
}
