using System.Numerics;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Desktop.Previews.Mockup;

/// <summary>The interface of the battle. Its groups hang on the edges of the window.</summary>
internal static class MockupHud
{
    private static readonly (string Badge, string Name, int Count, int Of)[] Synergies =
        [("race_plant", "Plant", 3, 4), ("class_shooter", "Shooter", 2, 2), ("race_gnome", "Gnome", 2, 2), ("class_guardian", "Guardian", 2, 4), ("race_beast", "Beast", 1, 2), ("race_elf", "Elf", 1, 2)];

    private static readonly (string Figure, string Name, int Health)[] Players =
        [("needlecap", "Needlecap", 96), ("brockwyn", "You", 78), ("petalia", "Peony", 71), ("panhandle", "Panhandle", 64), ("thimblewick", "Thimblewick", 52), ("brewster", "Squall", 33), ("toastwing", "Cinders", 18), ("forkley", "Forkley", 4)];

    private static readonly (string Rarity, string Figure, string Name, string Race, string Class, int Cost)[] Offers =
        [("common", "radlin", "Radlin", "plant", "guardian", 1), ("uncommon", "quilthorn", "Quilthorn", "beast", "warrior", 2), ("rare", "brewster", "Squall", "elemental", "mage", 3), ("epic", "toastwing", "Cinders", "demon", "soaring", 4), ("legendary", "needlecap", "Needlecap", "undead", "shooter", 5)];

    public static void Make(Camera camera, SceneItem root)
    {
        var item = new SceneItem("Interface", root) { Layer = BattleMockup.InterfaceLayer };
        item.Add<UIRoot>().Camera = camera;
        item.Add<Panel>();
        Top(Group(item, 0.5f, 1, 640, 0));
        Left(Group(item, 0, 0.5f, 0, 360));
        Right(Group(item, 1, 0.5f, 1280, 360));
        Shop(Group(item, 0.5f, 0, 640, 720));
        var corner = Group(item, 0, 1, 0, 0);
        corner.Sprite("button_round", 34, 36, 0.74f);
        corner.Sprite("icon_gear", 34, 35, 0.56f, 1);
    }

    /// <summary>A panel at a place of the window, given in shares of it; that place is (x, y) in the drawing.</summary>
    private static MockupSheet Group(SceneItem root, float shareX, float shareY, float x, float y)
    {
        var hook = new SceneItem("Group", root) { Layer = root.Layer }.Add<Widget>();
        (hook.Width, hook.Height) = (2, 2);
        hook.Anchors.Left.Set(root.Transform, shareX, -1);
        hook.Anchors.Bottom.Set(root.Transform, shareY, -1);
        var panel = new SceneItem("Panel", hook.Owner) { Layer = root.Layer }.Add<Panel>();
        return new(panel.Owner, new(x, y));
    }

    private static void Top(MockupSheet hud)
    {
        hud.Slice("panel_felt", 640, 41, 560, 148, 0, 0.5f);
        hud.Text("ROUND 7", 640, 24, 17).Color = new(0.9f, 0.83f, 1);
        hud.Text("0:24", 640, 52, 35).Color = new(1, 0.93f, 0.6f);
        foreach (var (x, side, name, figure, health) in new[] { (388f, -1, "Old Brockwyn", "brockwyn", 78), (892f, 1, "Nana Thimblewick", "thimblewick", 52) })
        {
            hud.Slice("panel_dark", x, 39, 440, 108, 0, 0.5f);
            hud.Text(name, x + side * -2, 27, 16);
            hud.Bar(x, 50, 150, health / 100f, side < 0 ? "bar_fill" : "bar_fill_red");
            hud.Text(health.ToString(System.Globalization.CultureInfo.InvariantCulture), x - side * 92, 50, 15);
            Portrait(hud, figure, x + side * 106, 39, 0.62f, mirrored: side > 0);
        }
    }

    private static void Left(MockupSheet hud)
    {
        for (var i = 0; i < Synergies.Length; i++)
        {
            var (badge, name, count, of) = Synergies[i];
            var (y, on) = (282 + i * 45, i < 4);
            hud.Slice("panel_dark", 70, y, 248, 80, 0, 0.5f).Alpha = on ? 1 : 0.62f;
            hud.Sprite(badge, 28, y, 0.8f, 1).Alpha = on ? 1 : 0.55f;
            hud.Text(name, 54, y - 8, 15, Pivot.Left).Alpha = on ? 1 : 0.6f;
            for (var k = 0; k < of; k++)
                hud.Slice(k < count ? "bar_fill_yellow" : "bar_back", 61 + k * 17, y + 9, 56, 26, 2, 0.26f).Alpha = on ? 1 : 0.6f;
        }
    }

    private static void Right(MockupSheet hud)
    {
        for (var i = 0; i < Players.Length; i++)
        {
            var (figure, name, health) = Players[i];
            var y = 278 + i * 36;
            hud.Slice("panel_dark", 1208, y, 264, 66, 0, 0.5f);
            hud.Text(name, 1150, y - 6, 14, Pivot.Left);
            hud.Bar(1184, y + 8, 60, health / 100f, health < 35 ? "bar_fill_yellow" : "bar_fill");
            Portrait(hud, figure, 1254, y, 0.37f, mirrored: true);
        }
    }

    private static void Shop(MockupSheet hud)
    {
        hud.Slice("panel_felt", 640, 661, 1720, 316, 0, 0.6f);
        hud.Sprite("icon_coin", 170, 604, 0.82f, 1);
        hud.Text("34", 198, 604, 34, Pivot.Left).Color = new(1, 0.93f, 0.6f);
        hud.Slice("button_green", 226, 668, 178, 66, 1, 0.9f);
        hud.Text("Slot 5/6", 210, 664, 19);
        hud.Slice("button_yellow", 1053, 612, 166, 66, 1, 0.9f);
        hud.Sprite("icon_refresh", 1012, 608, 0.5f, 2);
        hud.Sprite("icon_coin", 1054, 608, 0.44f, 2);
        hud.Text("2", 1080, 608, 24);
        hud.Slice("button_grey", 1053, 678, 166, 60, 1, 0.9f);
        hud.Sprite("icon_lock", 1014, 674, 0.48f, 2);
        hud.Text("Lock", 1072, 674, 19);
        for (var i = 0; i < Offers.Length; i++)
            Card(hud, Offers[i], 380 + i * 128);
    }

    private static void Card(MockupSheet hud, (string Rarity, string Figure, string Name, string Race, string Class, int Cost) offer, float x)
    {
        const float size = 0.755f;
        hud.Sprite("card_" + offer.Rarity, x, 643, size, 1);
        Figure(hud, offer.Figure, x, 688, 0.36f);
        var front = new MockupSheet(new("Front", hud.Item) { Layer = hud.Item.Layer }, Vector2.Zero); // over the figure
        front.Item.Add<Panel>().DepthDelta = 2;
        front.Item.Transform.LocalPosition = hud.Place(0, 0);
        front.Sprite("race_" + offer.Race, x - 44, 598, 0.42f);
        front.Sprite("class_" + offer.Class, x - 44, 622, 0.42f);
        front.Text(offer.Name, x - 47, 691, 12, Pivot.Left);
        front.Sprite("icon_coin", x + 28, 691, 0.36f);
        front.Text(offer.Cost.ToString(System.Globalization.CultureInfo.InvariantCulture), x + 45, 691, 15);
    }

    private static void Portrait(MockupSheet hud, string figure, float x, float y, float size, bool mirrored)
    {
        hud.Sprite("portrait", x, y, size, 1);
        Figure(hud, figure, x, y + 36 * size, figure is "brockwyn" or "thimblewick" ? size * 0.27f : size * 0.34f, mirrored);
    }

    /// <summary>A living figure, bound to the panel that it stands in.</summary>
    private static void Figure(MockupSheet hud, string name, float x, float y, float scale, bool mirrored = false)
    {
        var figure = SkeletonAnimation.AddToSceneItem(new(name, hud.Item) { Layer = hud.Item.Layer }, Resources.Load<SkeletonDataAsset>($"Animations/{name}/SkeletonData"));
        (figure.Transform.LocalPosition, figure.Transform.LocalScale) = (hud.Place(x, y), new Vector3(mirrored ? -scale : scale, scale, 1));
        figure.Loop = true;
        figure.AnimationName = "stand";
        figure.relativeDepth = 1;
        figure.AttachToPanel();
    }
}
