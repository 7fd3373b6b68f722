/*
 * Paints the same SVG with Drawing and with Svg.Skia and compares the pixels. The text is made of
 * the real style sheet, which holds the filters and fills that the shapes refer to, with one shape
 * put in at its end. Paint gives both sides a bitmap of the same size and format, so their bytes
 * can be compared one by one.
 */
using SkiaSharp;
using Svg.Skia;
using Tactorix.Content.Art;

namespace Tactorix.Content.Tests.Art;

/// <summary>The compiler runs the filters of figures and icons itself. They must look as they do in any program that shows SVG.</summary>
public sealed class DrawingTests
{
    private const int Side = 200;

    [Theory]
    [InlineData("""<circle cx="50" cy="50" r="28" fill="#e8447c" filter="url(#toy)"/>""")]
    [InlineData("""<g transform="translate(50 54) rotate(25) scale(-.8 .8)"><path d="M-30-20h60l-8 40h-44z" fill="url(#gold)" filter="url(#bit)"/></g>""")] // its light turns with it
    [InlineData("""<path d="M-20 20h60v80h-60z" fill="#4a8fe0" filter="url(#lit)"/>""")] // partly outside of the picture
    [InlineData("""<g filter="url(#toy)" opacity=".5"><rect x="20" y="30" width="50" height="40" fill="#fff"/><circle cx="60" cy="40" r="14" fill="url(#wood)" filter="url(#bit)"/></g>""")]
    public void Filters_look_as_elsewhere(string shape)
    {
        var style = File.ReadAllText(Path.Combine(RealContent.Folder, DrawStep.Style));
        // The picture is set to 100 x 100 units, which is what the shapes and the scale in Paint
        // are made for.
        var text = SvgSheet.Parse(style, "").ToString().Replace("256 256", "100 100").Replace("</svg>", shape + "</svg>");
        using var drawing = new Drawing(text);
        using var svg = new SKSvg();
        svg.FromSvg(text);

        var (mine, theirs) = (Paint(drawing.Paint), Paint(canvas => canvas.DrawPicture(svg.Picture)));

        // Two empty pictures would agree perfectly, so the one to compare with must show
        // something.
        Assert.Contains(theirs, value => value > 0);
        // The mean runs over all four channels of all pixels. It lets slightly different edges
        // pass, but a large error in a small place can pass as well.
        Assert.InRange(mine.Zip(theirs, (a, b) => Math.Abs(a - b)).Average(), 0, 1.5); // of 255
    }

    private static byte[] Paint(Action<SKCanvas> paint)
    {
        // With premultiplied alpha a fully transparent pixel is all zero, so colors that nobody
        // can see make no difference.
        using var bitmap = new SKBitmap(new SKImageInfo(Side, Side, SKColorType.Rgba8888, SKAlphaType.Premul));
        using var canvas = new SKCanvas(bitmap);
        canvas.Clear(SKColors.Transparent);
        canvas.Scale(Side / 100f);
        paint(canvas);
        return bitmap.Bytes;
    }
}
