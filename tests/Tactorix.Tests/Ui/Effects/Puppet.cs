/*
 * Supplies the skeleton tests with an asset that needs no built content. Load writes the skeleton,
 * its atlas and an image into the resources folder and then reads them back through Resources, so
 * the usual loading path is exercised as well.
 */
using SkiaSharp;

namespace Tactorix.Tests.Ui.Effects;

/// <summary>A small skeleton with two slots on one page, for tests.</summary>
internal static class Puppet
{
    /// <summary>
    /// Both slots show the same picture and differ in bone and blending. Each animation drives just
    /// the arm, in one way: idle moves it by 10 along x, hit turns it by 90, so a test can tell the
    /// two apart.
    /// </summary>
    private const string Skeleton = """
        {
          "bones": [{"name": "root"}, {"name": "arm", "parent": "root", "x": 5, "y": 10}],
          "slots": [{"name": "body", "bone": "root", "picture": "body"}, {"name": "glow", "bone": "arm", "picture": "body", "blend": "additive"}],
          "skins": {"default": {"body": {"body": {}}, "glow": {"body": {}}}},
          "animations": {
            "idle": {"duration": 1, "bones": {"arm": {"move": [[0, 0, 0], [1, 10, 0]]}}},
            "hit": {"duration": 1, "bones": {"arm": {"turn": [[0, 0], [1, 90]]}}}
          }
        }
        """;

    /// <summary>
    /// The folder must be the one from which Resources reads in the running test. The three files
    /// share the name Puppet and have to exist before the asset is asked for.
    /// </summary>
    public static SkeletonDataAsset Load(string contentFolder)
    {
        var folder = Directory.CreateDirectory(Path.Combine(contentFolder, "resources")).FullName;
        File.WriteAllText(Path.Combine(folder, "Puppet.skeleton"), Skeleton);
        File.WriteAllText(Path.Combine(folder, "Puppet.atlas"), "body\t1 0 0 2 2 0 0 0 0 0 0 0 0 0.5 0.5 1\n");
        using var page = new SKBitmap(4, 4);
        File.WriteAllBytes(Path.Combine(folder, "Puppet.1.png"), page.Encode(SKEncodedImageFormat.Png, 100).ToArray());
        return Resources.Load<SkeletonDataAsset>("Puppet")!;
    }
}
