/*
 * Checks the blur, in one direction and within a band of rows, and the shrinking of textures on
 * pictures of a few pixels. Only the red channel carries values, so results can be compared as
 * short lists of numbers.
 */
using Tactorix.Ui.Effects.Blur;

namespace Tactorix.Tests.Ui.Effects;

public sealed class BlurTests : GameTest
{
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_line_is_blurred_and_in_place_smeared(bool horizontal)
    {
        var line = horizontal ? Picture(4, 1, 0, 60, 120, 180) : Picture(1, 4, 0, 60, 120, 180);
        Assert.Equal([30, 80, 120, 160], Reds(BlurUtils.BlurImage(line, 2, horizontal)));
        // Across the line a pixel has no neighbours, so nothing changes.
        Assert.Equal([0, 60, 120, 180], Reds(BlurUtils.BlurImage(line, 2, !horizontal)));
        // Source and target are the same texture, so a pixel may be read after it was overwritten,
        // and the result differs from the one above. The end of 9 lies beyond the picture and must
        // do no harm.
        BlurUtils.BlurImageIteration(line, line, 2, horizontal, 0, 9);
        Assert.Equal([30, 60, 90, 90], Reds(line));
    }

    [Fact]
    public void A_band_leaves_the_other_rows_alone()
    {
        var picture = Picture(2, 2, 0, 60, 0, 60);
        BlurUtils.BlurImageIteration(picture, picture, 2, horizontal: true, 1, 2);
        Assert.Equal([0, 60, 30, 30], Reds(picture));
    }

    /// <summary>
    /// Five columns do not divide by two, so the first block takes three and the second two: 120 /
    /// 6 = 20 and 600 / 4 = 150.
    /// </summary>
    [Fact]
    public void Shrinking_leaves_no_pixel_out() =>
        Assert.Equal([20, 150], Reds(BlurUtils.Shrink(Picture(5, 2, 0, 10, 20, 100, 200, 20, 30, 40, 100, 200), 2)));

    private static Texture Picture(int width, int height, params byte[] reds)
    {
        var picture = new Texture(width, height);
        picture.SetPixels(Array.ConvertAll(reds, red => new Color32(red, 0, 0)));
        return picture;
    }

    private static int[] Reds(Texture picture) => Array.ConvertAll(picture.GetPixels(), pixel => (int)pixel.R);
}
