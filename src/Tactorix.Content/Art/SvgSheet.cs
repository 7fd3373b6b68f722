using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using System.Xml;
using System.Xml.Linq;
using SkiaSharp;

namespace Tactorix.Content.Art;

/// <summary>A picture file whose top-level groups are sprites. A group's options are in its "data-…" attributes.</summary>
public sealed partial class SvgSheet
{
    private const float UsualPixels = 2;

    /// <summary>Parts outside of a sprite's box, such as a crown, are kept up to this distance.</summary>
    private const int Overhang = 40;

    private readonly XElement _root;
    private readonly Box _canvas;

    /// <param name="style">The shared block of filters and materials, which takes the place of the file's copy.</param>
    /// <exception cref="XmlException">The file is damaged.</exception>
    /// <exception cref="FormatException">An attribute is.</exception>
    public SvgSheet(string text, string style)
    {
        _root = Parse(text, style);
        _canvas = Box.Parse(_root.Attribute("viewBox")?.Value ?? throw new FormatException("the picture has no viewBox"));
    }

    public string Kind => (string?)_root.Attribute("data-kind") ?? "";

    /// <summary>The groups in their order, which is the order of drawing.</summary>
    public IEnumerable<XElement> Groups => _root.Elements(_root.Name.Namespace + "g").Where(g => g.Attribute("id") != null);

    /// <summary>Reads a drawing, with the shared block of filters and materials in place of its own copy.</summary>
    public static XElement Parse(string text, string style)
    {
        var block = StyleBlock().Match(style).Value;
        var drawing = XDocument.Parse(block.Length == 0 ? text : StyleBlock().Replace(text, _ => block), LoadOptions.SetLineInfo).Root!;
        if (style.Length > 0)
            CheckLinks(drawing);
        return drawing;
    }

    /// <summary>What is filtered or filled by something missing, or copies it, would be drawn without it, or not at all.</summary>
    /// <exception cref="FormatException">Something is missing.</exception>
    public static void CheckLinks(XElement drawing)
    {
        var known = drawing.Descendants().Attributes("id").Select(id => id.Value).ToHashSet();
        var lost = drawing.Descendants().Attributes()
            .SelectMany(attribute => Link().Matches(attribute.Name.LocalName == "href" ? $"url({attribute.Value})" : attribute.Value))
            .Select(link => link.Groups[1].Value)
            .FirstOrDefault(id => !known.Contains(id));
        if (lost != null)
            throw new FormatException(
                $"nothing is called \"{lost}\"; what all drawings share stands between <!-- style:begin --> and <!-- style:end -->");
    }

    /// <summary>Draws one group alone. Null if nothing of it is seen.</summary>
    public DrawnSprite? Draw(XElement group, float enlarged = 1)
    {
        var name = $"{group.Attribute("id")!.Value} {group.Attribute("data-names")?.Value}".TrimEnd();
        var given = group.Attribute("data-box");
        var box = given is null ? _canvas : Box.Parse(given.Value);
        var pixels = enlarged * (group.Attribute("data-pixels") is { } own ? Box.Numbers(own.Value)[0] : UsualPixels);
        var slices = group.Attribute("data-slice") is { } slice ? Box.Parse(slice.Value).Times(pixels) : default;
        var outside = given is null || slices != default ? 0 : Overhang;
        var canvas = new SKSizeI(
            (int)MathF.Round((box.Width + 2 * outside) * pixels), (int)MathF.Round((box.Height + 2 * outside) * pixels));
        using var drawing = new Drawing(
            Alone(group, new(box.X - outside, box.Y - outside, box.Width + 2 * outside, box.Height + 2 * outside)).ToString(
                SaveOptions.DisableFormatting));
        using var bitmap = Render(drawing, canvas, pixels);
        var drawn = bitmap.GetPixelSpan();
        var seen = slices == default ? FindSeen(drawn, canvas) : new(0, 0, canvas.Width, canvas.Height); // stretched ones keep their frame
        if (seen.IsEmpty)
            return null;
        var over = (int)(outside * pixels);
        return new(name, seen.Width, seen.Height, Cut(drawn, canvas.Width, seen))
        {
            PixelsPerUnit = pixels,
            Margins = new(seen.Left - over, seen.Top - over, canvas.Width - seen.Right - over, canvas.Height - seen.Bottom - over),
            Slices = new((int)slices.X, (int)slices.Y, (int)slices.Width, (int)slices.Height),
            Pivot = PivotOf(group, box),
        };
    }

    /// <summary>
    /// A picture file of one group alone, perhaps with room around its box and something from the file's "defs" behind it.
    /// </summary>
    public string AsFile(XElement group, float room = 0, string? backdrop = null)
    {
        var box = group.Attribute("data-box") is { } given ? Box.Parse(given.Value) : _canvas;
        var picture = Alone(group, new(box.X - room, box.Y - room, box.Width + 2 * room, box.Height + 2 * room));
        if (backdrop == null)
            return picture.ToString(SaveOptions.DisableFormatting);
        var behind = picture.Descendants().FirstOrDefault(part => (string?)part.Attribute("id") == backdrop)
            ?? throw new FormatException($"there is no \"{backdrop}\"");
        behind.Remove();
        picture.Elements().Last().AddFirst(behind);
        return picture.ToString(SaveOptions.DisableFormatting);
    }

    /// <summary>
    /// The circle around a figure's face: "data-face" gives it (x, y, radius) if it isn't in the usual place. Hosts are drawn taller
    /// than friends. Also returns the usual radius.
    /// </summary>
    public (Vector3 Circle, float UsualRadius) FindFace()
    {
        var usual = Kind == "warlord" ? new Vector3(0.556f, 0.325f, 0.383f) : new(0.535f, 0.43f, 0.39f); // of the canvas
        usual *= new Vector3(_canvas.Width, _canvas.Height, _canvas.Width);
        return _root.Attribute("data-face") is not { } own ? (usual, usual.Z)
            : Box.Numbers(own.Value) is [var x, var y, var radius] ? (new(x, y, radius), usual.Z)
            : throw new FormatException($"\"{own.Value}\" should be three numbers");
    }

    private static SKBitmap Render(Drawing drawing, SKSizeI size, float pixels)
    {
        var bitmap = new SKBitmap(new SKImageInfo(size.Width, size.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(pixels);
        drawing.Paint(canvas);
        canvas.Flush();
        return bitmap;
    }

    private XElement Alone(XElement group, Box box)
    {
        var root = new XElement(_root.Name, _root.Attributes(), _root.Elements(_root.Name.Namespace + "defs"), new XElement(group));
        root.SetAttributeValue("viewBox", FormattableString.Invariant($"{box.X} {box.Y} {box.Width} {box.Height}"));
        root.Elements().Last().SetAttributeValue("display", null); // closed eyes and the like are hidden in the file only
        return root;
    }

    /// <summary>
    /// The pivot of a figure's part is its joint, or else its parent's; that of a prop is its foot, that of anything else its middle.
    /// </summary>
    private (float X, float Y) PivotOf(XElement group, Box box)
    {
        for (var part = group; part != null; part = Groups.FirstOrDefault(g =>
            g.Attribute("id")!.Value == (string?)part.Attribute("data-parent")))
        {
            if ((part.Attribute("data-pivot") ?? part.Attribute("data-foot")) is { } joint && Box.Numbers(joint.Value) is [var x, var y])
                return ((x - box.X) / box.Width, (y - box.Y) / box.Height);
        }
        return (0.5f, 0.5f);
    }

    /// <summary>
    /// The smallest part with all visible pixels, and one more on each side inside the canvas, so that turned edges are smooth.
    /// </summary>
    internal static SKRectI FindSeen(ReadOnlySpan<byte> pixels, SKSizeI size)
    {
        var (width, height) = (size.Width, size.Height);
        int left = width, top = height, right = -1, bottom = -1;
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                if (pixels[(y * width + x) * 4 + 3] <= 2)
                    continue;
                (left, top, right, bottom) = (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x), y);
            }
        }
        return right < 0
            ? default
            : new(Math.Max(0, left - 1), Math.Max(0, top - 1), Math.Min(width, right + 2), Math.Min(height, bottom + 2));
    }

    private static byte[] Cut(ReadOnlySpan<byte> pixels, int width, SKRectI part)
    {
        var cut = new byte[part.Width * part.Height * 4];
        for (var y = 0; y < part.Height; y++)
            pixels.Slice(((part.Top + y) * width + part.Left) * 4, part.Width * 4).CopyTo(cut.AsSpan(y * part.Width * 4));
        return cut;
    }

    [GeneratedRegex("<!-- style:begin -->.*?<!-- style:end -->", RegexOptions.Singleline)]
    private static partial Regex StyleBlock();

    [GeneratedRegex(@"url\(#([^)]+)\)")]
    private static partial Regex Link();

    /// <summary>Four numbers: a rectangle, or the lengths at four sides.</summary>
    internal readonly record struct Box(float X, float Y, float Width, float Height)
    {
        public static Box Parse(string text) => Numbers(text) is [var x, var y, var width, var height]
            ? new(x, y, width, height)
            : throw new FormatException($"\"{text}\" should be four numbers");

        public Box Times(float f) => new(X * f, Y * f, Width * f, Height * f);

        public static float[] Numbers(string text) =>
            [.. text.Split([' ', ','], StringSplitOptions.RemoveEmptyEntries).Select(n => float.Parse(n, CultureInfo.InvariantCulture))];
    }
}
