/*
 * Shows the badges of leagues 10, 20, 30, 40 and 50, one column for each. Build reads the leagues
 * while the compiled tables are in use, then creates a large badge, three small ones and a canvas
 * image per league. Badge collects the sprites in two lists, which the checks read later: the
 * small ones at once, the large ones after half a second.
 */
using Tactorix.Assets;
using Tactorix.Assets.Packages;
using Tactorix.Config.Tables;
using Tactorix.Player.Leagues;
using Tactorix.Ui.Framework.Portraits;

namespace Tactorix.Tools.Gallery.Controls;

/// <summary>The badge of each ten leagues: large, from its package, and in its small forms.</summary>
public sealed class LeagueBadges : GalleryScene
{
    protected override void Build()
    {
        new SceneItem("Initializer", Stage.Root.Owner).Add<Initializer>();
        LocalPackages.Offer(Folders.Data);
        AssetServices.Register();
        ConfigsStorageManager.UseCompiledTables(Path.Combine(Folders.Data, "tables"));
        // The object is not kept, since GetLeague is static; it only has to be constructed before
        // the first lookup.
        _ = new LeagueDataHelper(read_xml: true);
        // ToList runs the lookups now. Left lazy, they would run only after the tables have been
        // put away below.
        var leagues = Enumerable.Range(1, 5).Select(ten => LeagueDataHelper.GetLeague(ten * 10)!).ToList();
        ConfigsStorageManager.UseCompiledTables(null); // for the next scene

        var (big, small, images) = (new List<SpriteWidget>(), new List<SpriteWidget>(), new List<CanvasImage>());
        for (var i = 0; i < leagues.Count; i++)
        {
            // The middle column is at 0: i = 0 gives -440, i = 4 gives 440.
            var x = (i - 2) * 220;
            Badge(x, 90, 210, big).ShowBigSprite(leagues[i], scaleToWidth: true);
            Badge(x - 66, -90, 64, small).ShowSmallSprite(leagues[i], scaleToWidth: true);
            Badge(x, -90, 56, small).ShowIconSprite(leagues[i], scaleToWidth: true);
            Badge(x + 56, -90, 44, small).ShowGoldIconSprite(leagues[i], scaleToWidth: true);
            images.Add(new SceneItem("Badge", Stage.Canvas.Owner).Add<CanvasImage>());
            images[i].Rect.SizeDelta = new(96);
            images[i].Rect.AnchoredPosition = new((i - 2) * 305, -260);
            images[i].Owner.Add<ChessPieceVisual>().ShowIconSprite(leagues[i]);
        }
        Step("the small ones are there at once", () => { });
        // Each league adds three small sprites, so the last is the gold icon of league 50.
        Check("in the interface's atlas", () => small.TrueForAll(IsSquarePicture) && small[^1].SpriteName == "chess_small_5");
        Check("on canvases as well", () =>
            images.Select(image => image.Sprite!.Name).SequenceEqual(leagues.Select(league => league.GetSmallIcon())));
        Step("the large ones have come", () => { }, 0.5f);
        // Index 1 is the second league, number 20.
        Check("each with its own", () => big.TrueForAll(IsSquarePicture) && big[1].SpriteName == "tinmug_league_big");
    }

    /// <summary>
    /// Badge sets only a width, so equal sides show that the height has been set to match. The name
    /// must also exist in the sprite's current atlas.
    /// </summary>
    private static bool IsSquarePicture(SpriteWidget sprite) =>
        sprite.Atlas!.Get(sprite.SpriteName) != null && sprite.Width == sprite.Height;

    /// <summary>
    /// The sprite gets its atlas and width before the badge component joins it on the same item. It
    /// is also put into the given list, because the caller gets only the component back.
    /// </summary>
    private ChessPieceVisualWDGT Badge(float x, float y, int width, List<SpriteWidget> into)
    {
        var sprite = new SceneItem("Badge", Stage.Panel.Owner).Add<SpriteWidget>();
        sprite.Atlas = Resources.Load<WidgetAtlas>("Atlases/Interface");
        sprite.Width = width;
        sprite.Transform.LocalPosition = new(x, y, 0);
        into.Add(sprite);
        return sprite.Owner.Add<ChessPieceVisualWDGT>();
    }
}
