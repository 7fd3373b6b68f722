using System.Globalization;
using System.Numerics;
using System.Text;
using Enginekit.Platform;

namespace Enginekit;

/// <summary>Reads pictures and atlases from the resources, and the form "sprite:atlas/name" in blueprints.</summary>
internal static class AtlasFile
{
    public const string Folder = "Atlases/";
    private const string Page = "\tpage ", Tag = "\ttag ";

    public static void Install()
    {
        ResourceSet.Add(new(typeof(SpriteAtlas), ".atlas", Read) { Prepare = ReadPages });
        ResourceSet.Add(new(typeof(Texture), ".png", static file =>
            PictureFile.Open(file.Name, file.Lasting(".png")!) is { } picture ? new Texture(picture, readable: true) : null));
        ResourceSet.Add(
            new(typeof(Sprite), ".png", static file => Resources.Load<Texture>(file.Path) is { } picture ? Sprite.Create(picture) : null));
        ValueForms.AddPrefix("sprite", static (path, _) => FindSprite(path));
    }

    /// <summary>
    /// One line for each sprite: name, tab, then numbers; rows count from the top. The pages are next to the file, as ".1.png" and so on.
    /// Lines without a name begin with a tab: "page" with the width and height of the next page, so that it need not be opened, and "tag"
    /// with the name by which blueprints ask for the atlas, where that isn't its path.
    /// </summary>
    private static SpriteAtlas Read(ResourceFile file)
    {
        var lines = Lines(file);
        var pages = (Texture[]?)file.Prepared ?? AtlasesAhead.Take(file.Path) ?? ReadPages(file, lines);
        foreach (var page in WorthReadingAhead(pages))
            page.SendAhead();
        var sprites = new List<Sprite>();
        var tag = file.Path.StartsWith(Folder, StringComparison.Ordinal) ? file.Path[Folder.Length..] : file.Name;
        foreach (var line in lines)
        {
            var tab = line.IndexOf('\t');
            if (tab > 0)
                sprites.Add(ReadSprite(line[..tab], line.AsSpan(tab + 1), pages));
            else if (line.StartsWith(Tag, StringComparison.Ordinal))
                tag = line[Tag.Length..];
        }
        return new(sprites) { Name = file.Name, Tag = tag };
    }

    public static Texture[] ReadPages(ResourceFile file) => ReadPages(file, Lines(file));

    private static Texture[] ReadPages(ResourceFile file, string[] lines)
    {
        var pages = new List<Texture>();
        var sizes = lines
            .Where(line => line.StartsWith(Page, StringComparison.Ordinal))
            .Select(line => ValueForms.Numbers(line[Page.Length..], 2)).ToList();
        for (var number = 1; file.Lasting($".{number}.png") is { } open; number++)
        {
            var name = $"{file.Name}.{number}";
            var picture = number <= sizes.Count
                ? new((int)sizes[number - 1][0], (int)sizes[number - 1][1], name, open)
                : PictureFile.Open(name, open);
            pages.Add(new(picture ?? throw new InvalidDataException($"{file.Path}.{number}.png is no picture"), readable: false));
        }
        return [.. pages];
    }

    /// <summary>Small pages are mostly not shown, and quickly decoded when they are.</summary>
    public static IEnumerable<Texture> WorthReadingAhead(Texture[] pages) => pages.Where(page => page.Width * page.Height > 1 << 20);

    private static string[] Lines(ResourceFile file) =>
        Encoding.UTF8.GetString(file.Bytes()).Split('\n', StringSplitOptions.RemoveEmptyEntries);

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
