/*
 * Checks how a posed skeleton turns into vertices, parts and materials, and how a skeleton asset
 * reports a file it can't read. The constructor writes a skeleton, an atlas and its page image
 * into the test's content folder and must do so before it loads the asset. The tests then take the
 * skeleton data from that asset and pass it to a SkeletonMeshBuilder, whose mesh and materials are
 * rebuilt in place.
 */
using System.Numerics;
using SkiaSharp;

namespace Enginekit.Tests.Skeletons;

public class SkeletonMeshTests : EngineTest
{
    private readonly SkeletonDataAsset _asset;

    public SkeletonMeshTests()
    {
        Write("resources/Frog.skeleton", AnimationStateTests.Frog);
        // name, page, place on the page, margins, border, pivot, pixels per unit: a 4 x 2 body with a margin of 2 at its left
        Write("resources/Frog.atlas", "body\t1 0 0 2 2 2 0 0 0 0 0 0 0 0.5 0.5 1\nopen\t1 2 0 1 1 0 0 0 0 0 0 0 0 0.5 0.5 1\n");
        using var bitmap = new SKBitmap(4, 4);
        File.WriteAllBytes(Path.Combine(ContentFolder, "resources/Frog.1.png"), bitmap.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        _asset = Resources.Load<SkeletonDataAsset>("Frog")!;
    }

    [Fact]
    public void A_pose_becomes_corners_and_premultiplied_colours()
    {
        var frog = new Skeleton(_asset.GetSkeletonData(quiet: false)!);
        var builder = new SkeletonMeshBuilder();
        Assert.True(builder.Build(frog, default, Color.White.WithAlpha(0.5f)));
        // Nothing has changed since the last call, so Build answers false and the mesh stays as it
        // was.
        Assert.False(builder.Build(frog, default, Color.White.WithAlpha(0.5f)));
        // Two slots with a picture give two quads of four corners, and both share one page and so
        // one part.
        Assert.Equal(8, builder.Mesh.VertexCount);
        Assert.Equal(1, builder.Mesh.PartCount);
        Assert.Same(_asset.Atlases[0].Materials[0], Assert.Single(builder.Materials));
        // Right half of the body at (0, 10).
        Assert.Equal(new(new Vector3(0, 9, 0), new(0, 0.5f), new(127, 127, 127, 127)), builder.Mesh.Vertices[0]);
        var eye = builder.Mesh.Vertices[4].Position; // 2 along an arm that points up from (5, 10)
        // The eye's lower left corner is (1.5, -0.5) on the arm. The quarter turn makes it (0.5,
        // 1.5), which added to (5, 10) gives (5.5, 11.5).
        Assert.True((eye - new Vector3(5.5f, 11.5f, 0)).Length() < 1e-4f, $"{eye}");

        builder.Build(frog, default, Color.White.WithAlpha(1.2f));
        Assert.Equal(new Color32(255, 255, 255, 255), builder.Mesh.Vertices[0].Color); // a tween may overshoot

        // A separator starts a new part at its slot, even though the material is the same on both
        // sides.
        Assert.True(builder.Build(frog, new() { Separators = [frog.FindSlot("eyes")!] }, Color.White));
        Assert.Equal(2, builder.Mesh.PartCount);
        Assert.Equal(2, builder.Materials.Count);
        _asset.Unload();
        builder.Build(frog, default, Color.White);
        Assert.Equal(0, builder.Mesh.VertexCount);
        Assert.Empty(builder.Materials);
    }

    [Fact]
    public void A_broken_file_gives_no_data_and_says_why_once()
    {
        Write("resources/Torn.skeleton", """{"slots": [{"name": "a", "bone": "nowhere"}]}""");
        var torn = Resources.Load<SkeletonDataAsset>("Torn")!;
        Assert.Null(torn.GetSkeletonData(quiet: true));
        Assert.Empty(Errors);
        Assert.Null(torn.GetAnimationStateData());
        // The quiet request must not use up the message: this later call still has to report the
        // missing bone, and the three requests together leave one error.
        Assert.Null(torn.GetSkeletonData(quiet: false));
        Assert.Contains("nowhere", Assert.Single(Errors));
        Errors.Clear();
    }
}
