/*
 * Checks how pictures reach the screen: loading sprites from packages, making an atlas out of a
 * single texture, and placing icons with corrections for size and position. Loading takes several
 * frames, so those tests wait with Until for a sprite or a count of finished loads. The icon test
 * first writes an atlas collection, an atlas and its page into the content folder, which the slot
 * looks up by icon name.
 */
using System.Numerics;
using Tactorix.Assets;
using Tactorix.Assets.Loaders;
using Tactorix.Assets.Packages;
using Tactorix.Ui.Framework.Atlases;

namespace Tactorix.Tests.Ui.Framework;

public sealed class PictureTests : ControlTest
{
    /// <summary>
    /// The placeholder takes the picture's name. An empty one leaves the loading to the test.
    /// </summary>
    private const string Loader = "<node type='CanvasImage'/><node type='CnvsSpriteLoader' _targetImage='@Item' _bundleName='{0}'/>";

    public PictureTests() => AssetServices.Register();

    [Fact]
    public void An_image_gets_its_picture_once_the_list_of_packages_has_come()
    {
        var image = Make<CanvasImage>(string.Format(null, Loader, "tinmug_league_big"));
        Frames(2);
        Assert.Null(image.Sprite);
        LocalPackages.Offer(BuiltContent.Folder);
        Until(() => image.Sprite != null);
        var shown = image.Sprite;
        image.Get<CnvsSpriteLoader>()!.UnloadSprite();
        Frames(1);
        Assert.True(image.Sprite == null);
        // The variable still holds a reference, yet the sprite compares as null because unloading
        // has destroyed it. Assert.Null would look at the bare reference, hence the comparison
        // with ==.
        Assert.True(shown == null);
    }

    [Fact]
    public void A_picture_that_comes_too_late_is_dropped_and_ends_the_wait()
    {
        LocalPackages.Offer(BuiltContent.Folder);
        var (gone, busy) =
            (Make<CnvsSpriteLoader>(string.Format(null, Loader, "")), Make<CnvsSpriteLoader>(string.Format(null, Loader, "")));
        var ended = 0;
        // This picture is loaded fully first, so that its sprite can be compared with the one
        // shown at the end.
        busy.LoadSprite("chinacup_league_big").Done(() => ended++);
        Until(() => ended == 1);
        var wanted = busy.Get<CanvasImage>()!.Sprite;
        // Both late loads are overtaken: one loader is destroyed and the other is asked for a
        // different picture. Their waits must end all the same, which takes the count from 1 to 3.
        gone.LoadSprite("tinmug_league_big", async: true).Done(() => ended++);
        busy.LoadSprite("tinmug_league_big", async: true).Done(() => ended++);
        busy.LoadSprite("chinacup_league_big");
        SceneObject.DestroyNow(gone.Owner);
        Until(() => ended == 3);
        Assert.Same(wanted, busy.Get<CanvasImage>()!.Sprite);
    }

    /// <summary>
    /// The numbers are the first and last visible column and row, with rows counted from the
    /// bottom. Rows 30 to 79 leave 30 free below and 20 above; the atlas counts Y from the top, so
    /// it is 20 and the height is 50. A picture with nothing visible is kept whole.
    /// </summary>
    [Theory]
    [InlineData(10, 89, 30, 79, "10 20 80 50, 10 10 30 20")]
    [InlineData(0, 99, 0, 99, "0 0 100 100, 0 0 0 0")]
    [InlineData(1, 0, 1, 0, "0 0 100 100, 0 0 0 0")] // nothing to be seen
    public void The_atlas_of_a_picture_leaves_its_margins_out(int left, int right, int bottom, int top, string expected)
    {
        var picture = new Texture(100, 100) { Name = "cake" };
        // An alpha of 1 out of 255 already counts as visible.
        picture.SetPixels([.. Enumerable.Range(0, 100 * 100).Select(i =>
            new Color32(0, 0, 0, (byte)(i % 100 >= left && i % 100 <= right && i / 100 >= bottom && i / 100 <= top ? 1 : 0)))]);
        picture.Apply();
        var atlas = AtlasCreator.TryCreateOnePictureAtlas(picture, "Cakes", null);
        var s = atlas.Sprites.Single();
        Assert.Equal(expected, $"{s.X} {s.Y} {s.Width} {s.Height}, {s.PaddingLeft} {s.PaddingRight} {s.PaddingBottom} {s.PaddingTop}");
        // Without a picture, the atlas made earlier under the same name is handed back.
        Assert.Same(atlas, AtlasCreator.TryCreateOnePictureAtlas(null, "Cakes", null));

        var (one, other) = (UIUtils.GetSprite(atlas, "cake")!, UIUtils.GetSprite(atlas, "cake")!);
        Assert.NotSame(one, other);
        // The sprite's rectangle counts from the bottom, unlike the atlas entry: for the first
        // case 100 - 20 - 50 = 30, which is the lower margin.
        Assert.Equal(s.PaddingBottom, one.Rect.Y);
        Assert.Null(UIUtils.GetSprite(atlas, "pie"));
    }

    [Fact]
    public void Another_picture_takes_the_place_of_the_first_and_a_missing_one_doesnt()
    {
        var atlas = AtlasCreator.CreatePreloadedOnePictureAtlas(new(4, 4) { Name = "cake" }, null);
        // The atlas keeps the name it got from the first picture, while its entry and its material
        // change to the second. The missing texture after it is only logged, so "pie" stays.
        AtlasCreator.LoadTextureToAtlas(atlas, new(8, 8) { Name = "pie" });
        AtlasCreator.LoadTextureToAtlas(atlas, null);
        ExpectLogged("There are some textures missing!");
        Assert.Equal("Fb_cake", atlas.Name);
        Assert.Equal(8, atlas.Get("pie")!.Width);
        Assert.Equal(8, atlas.SpriteMaterial!.MainTexture!.Width);
        Assert.Null(atlas.Get("cake"));
    }

    [Fact]
    public void An_icon_without_a_correction_lies_as_its_blueprint_says()
    {
        WriteIcons();
        var slot = Make<ImageWithResizeSettings>("""
            <node type="CanvasImage"/>
            <node type="ImageWithResizeSettings" image="@Item"><_iconsInfo><e spriteName="chest" size="40 90" pos="0 9 0" rotation="0 0 30"/></_iconsInfo></node>
            """, "size='64 64' pos='5 0'");
        var rect = (RectTransform)slot.Transform;
        slot.Init("chest");
        AssertLies(new(40, 90), new(0, 9, 0), turn: 30);
        slot.Init("nothing");
        ExpectLogged("icon (nothing) is null! exception! path Item");
        // "coin" has no correction, so size, place and turn must return to what the blueprint
        // gave, not stay as "chest" left them.
        slot.Init("coin");
        AssertLies(new(64, 64), new(5, 0, 0), turn: 0);

        void AssertLies(Vector2 size, Vector3 place, int turn)
        {
            Assert.Equal(size, rect.SizeDelta);
            Assert.Equal(place, rect.LocalPosition);
            Assert.Equal(turn, (int)MathF.Round(rect.LocalEuler.Z));
        }
    }

    [Fact]
    public void A_widget_sprite_uses_its_size_settings()
    {
        var slot = Make<SpriteWithResizeSettings>("""
            <node type="SpriteWidget"/>
            <node type="SpriteWithResizeSettings" sprite="@Item"><iconsInfo><e spriteName="chest" scale="2 3" pos="0 9 0"/></iconsInfo></node>
            """, "pos='5 0'");
        slot.Init("chest");
        // Two numbers of scale leave the third at 1. The corrected place is expected at z = 1,
        // while the uncorrected one below keeps the blueprint's 0.
        Assert.Equal(new Vector3(2, 3, 1), slot.Transform.LocalScale);
        Assert.Equal(new Vector3(0, 9, 1), slot.Transform.LocalPosition);
        slot.Init("coin");
        Assert.Equal(Vector3.One, slot.Transform.LocalScale);
        Assert.Equal(new Vector3(5, 0, 0), slot.Transform.LocalPosition);
    }

    /// <summary>
    /// Writes the three files an icon lookup goes through. The collection names the atlas "Icons",
    /// so the atlas and its page must carry that name. Only "chest" and "coin" are listed, which
    /// makes any other name unknown.
    /// </summary>
    private void WriteIcons()
    {
        var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources", "Blueprints", "UIElements")).FullName;
        File.WriteAllText(
            Path.Combine(folder, "AtlasesCollection.xml"),
            "<asset type='AtlasesCollection'><_atlasCollection><e key='ui'>res:Icons</e></_atlasCollection></asset>");
        File.WriteAllLines(
            Path.Combine(ContentFolder, "resources", "Icons.atlas"),
            ((string[])["chest", "coin"]).Select(name => name + "\t1 0 0 2 2 0 0 0 0 0 0 0 0 0.5 0.5 1"));
        using var page = new SkiaSharp.SKBitmap(4, 4);
        File.WriteAllBytes(
            Path.Combine(ContentFolder, "resources", "Icons.1.png"), page.Encode(SkiaSharp.SKEncodedImageFormat.Png, 100).ToArray());
    }
}
