/*
 * Builds a battle interface from fixed sample data. Make creates the root and hangs one group on
 * each edge and one in the top left corner; every group is a sheet that takes coordinates of the
 * 1280 x 720 drawing. Top, Left, Right and Shop then fill their sheets once, the last three with
 * rows from the tables above them. After that only the figures on the cards move, and NarrowFit
 * rescales the shop in each frame.
 */
using System.Globalization;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Desktop.Previews.Mockup;

/// <summary>The interface of the battle. Its groups hang on the edges of the window.</summary>
internal static class MockupHud
{
    /// <summary>
    /// Lime marks Brockwyn and Coral marks Thimblewick. Gold stands for everybody else, and Right
    /// draws no outline for it.
    /// </summary>
    private static readonly Color Gold = new Color32(0xff, 0xc9, 0x4d), Lime = new Color32(0xb6, 0xee, 0x5c), Coral = new Color32(0xff, 0x8a, 0x6a);
    private static readonly Color Pale = new Color32(0xff, 0xfb, 0xe0), Honey = new Color32(0xff, 0xd2, 0x5a), Faded = new Color32(0xa7, 0x9f, 0xb8);

    /// <summary>
    /// Order matters: Left shows the first four rows as active by their index, whatever their
    /// counts are.
    /// </summary>
    private static readonly (string Badge, string Name, int Count, int Of)[] Synergies =
        [("race_plant", "Plant", 3, 4), ("class_shooter", "Shooter", 2, 2), ("race_gnome", "Gnome", 2, 2), ("class_guardian", "Guardian", 2, 4), ("race_beast", "Beast", 1, 2), ("race_elf", "Elf", 1, 2)];

    /// <summary>
    /// Listed from top to bottom as drawn, by falling health. A health of 0 shows the player as
    /// out.
    /// </summary>
    private static readonly (string Figure, string Name, int Health, Color32 Ground)[] Players =
    [
        ("needlecap", "Needlecap", 96, new(0xb7, 0x9a, 0xe8)), ("brockwyn", "You", 78, new(0x8f, 0xc7, 0xff)), ("petalia", "Peony", 71, new(0xff, 0xb9, 0xd8)),
        ("panhandle", "Panhandle", 64, new(0xff, 0xd2, 0x7a)), ("thimblewick", "Thimblewick", 52, new(0xff, 0xb0, 0xa0)), ("brewster", "Squall", 33, new(0x9f, 0xe6, 0xf0)),
        ("toastwing", "Cinders", 18, new(0xe8, 0x8a, 0x8a)), ("forkley", "Forkley", 0, new(0x8d, 0x86, 0xa0)),
    ];

    // The last three numbers: which point of the figure, seen from its ground point, is in the middle of the card, and how large it is.
    private static readonly (string Rarity, string Figure, string Name, string Race, string Class, int Cost, float X, float Y, float Size)[] Offers =
    [
        ("common", "radlin", "Radlin", "plant", "guardian", 1, -2, 112, 0.56f), ("uncommon", "quilthorn", "Quilthorn", "beast", "warrior", 2, 14, 102, 0.6f),
        ("rare", "brewster", "Squall", "elemental", "mage", 3, 2, 114, 0.56f), ("epic", "toastwing", "Cinders", "demon", "soaring", 4, 0, 114, 0.56f),
        ("legendary", "needlecap", "Needlecap", "undead", "shooter", 5, -6, 120, 0.56f),
    ];

    public static void Make(Camera camera, SceneItem root)
    {
        var item = new SceneItem("Interface", root) { Layer = BattleMockup.InterfaceLayer };
        item.Add<UIRoot>().Camera = camera;
        item.Add<Panel>();
        // Shares count from the bottom left of the window, the drawing from its top left. So share
        // (0.5, 1) belongs to (640, 0), the middle of the upper edge, and the shop's (0.5, 0) to
        // (640, 720).
        Top(Group(item, 0.5f, 1, 640, 0));
        Left(Group(item, 0, 0.5f, 0, 360));
        Right(Group(item, 1, 0.5f, 1280, 360));
        var shop = Group(item, 0.5f, 0, 640, 720);
        // Sits on the panel, whose origin is the middle of the lower edge, so the shop shrinks
        // towards that point and stays on the edge.
        shop.Item.Add<NarrowFit>();
        Shop(shop);
        var corner = Group(item, 0, 1, 0, 0);
        corner.Sprite("button_round", 34, 36, 0.74f);
        corner.Sprite("icon_gear", 34, 35, 0.56f, 1);
    }

    /// <summary>A panel at a place of the window, given in shares of it; that place is (x, y) in the drawing.</summary>
    private static MockupSheet Group(SceneItem root, float shareX, float shareY, float x, float y)
    {
        // Two units wide and high and anchored one unit left of and below the point, the hook has
        // its middle exactly there.
        var hook = new SceneItem("Group", root) { Layer = root.Layer }.Add<Widget>();
        (hook.Width, hook.Height) = (2, 2);
        hook.Anchors.Left.Set(root.Transform, shareX, -1);
        hook.Anchors.Bottom.Set(root.Transform, shareY, -1);
        var panel = new SceneItem("Panel", hook.Owner) { Layer = root.Layer }.Add<Panel>();
        // The origin makes (x, y) of the drawing fall on the hook, so callers can use the
        // drawing's coordinates unchanged.
        return new(panel.Owner, new(x, y));
    }

    private static void Top(MockupSheet hud)
    {
        hud.Slice("panel_felt", 500, 4, 280, 74, 0.5f);
        hud.Text("ROUND 7", 640, 30, 17, color: new Color32(0xe6, 0xd4, 0xff));
        hud.Text("0:24", 640, 65, 35, color: Pale, bottom: Honey);
        hud.Slice("panel_dark", 278, 12, 220, 54, 0.6f);
        // The share repeats the 78 written below, as 0.52 does for the 52; both also appear in
        // Players, so change them together.
        hud.Bar(320, 44, 162, 11, 0.78f, "bar_fill");
        hud.Text("Old Brockwyn", 320, 34, 16, Pivot.Left);
        hud.Text("78", 476, 55, 15);
        hud.Portrait("brockwyn", 292, 39, 23, Lime, new Color32(0x8f, 0xc7, 0xff));
        hud.Slice("panel_dark", 782, 12, 220, 54, 0.6f);
        hud.Bar(798, 44, 162, 11, 0.52f, "bar_fill_red");
        hud.Text("Nana Thimblewick", 960, 34, 16, Pivot.Right);
        hud.Text("52", 804, 55, 15);
        hud.Portrait("thimblewick", 988, 39, 23, Coral, new Color32(0xff, 0xb0, 0xa0));
    }

    private static void Left(MockupSheet hud)
    {
        for (var i = 0; i < Synergies.Length; i++)
        {
            var (badge, name, count, of) = Synergies[i];
            // Rows are 40 high and 45 apart, from 262 down to 527 for six of them.
            var (y, on) = (262 + i * 45, i < 4);
            hud.Slice("panel_dark", 8, y, 124, 40, 0.5f).Alpha = on ? 1 : 0.62f;
            hud.Sprite(badge, 28, y + 20, 0.8f, 1).Alpha = on ? 1 : 0.55f;
            hud.Text(name, 54, y + 18, 15, Pivot.Left, on ? null : Faded);
            // Pills up to the count are lit, the others dark. Plant, 3 of 4, gets gold ones at 54,
            // 71 and 88 and a dark one at 105.
            for (var k = 0; k < of; k++)
                hud.Slice("pill", 54 + k * 17, y + 24, 14, 7, 0.5f, 2).Color = k >= count ? new Color32(0x5b, 0x47, 0x80) : on ? Gold : Faded;
        }
    }

    private static void Right(MockupSheet hud)
    {
        for (var i = 0; i < Players.Length; i++)
        {
            var (figure, name, health, ground) = Players[i];
            var (y, isOut) = (262 + i * 36, health == 0);
            var ring = figure == "brockwyn" ? Lime : figure == "thimblewick" ? Coral : Gold;
            hud.Slice("panel_dark", 1142, y, 132, 33, 0.5f).Alpha = isOut ? 0.5f : 1;
            if (ring != Gold)
                hud.Slice("outline", 1142, y, 132, 33, 0.5f, 1).Color = ring;
            hud.Text(name, 1150, y + 16, 14, Pivot.Left, isOut ? Faded : null);
            // Dividing by a float keeps the fraction; whole numbers would leave every bar here
            // empty. Below 35 the bar turns yellow, as for Squall with 33.
            hud.Bar(1152, y + 22, 54, 5, health / 100f, health < 35 ? "bar_fill_yellow" : "bar_fill");
            hud.Text(isOut ? "out" : health.ToString(CultureInfo.InvariantCulture), 1232, y + 29, 13, Pivot.Right);
            hud.Portrait(figure, 1254, y + 16.5f, 15, ring, ground);
        }
    }

    private static void Shop(MockupSheet hud)
    {
        // Reaches down to 756, past the drawing's 720, so that its lower border lies outside the
        // window.
        hud.Slice("panel_felt", 124, 566, 1032, 190, 0.6f);
        hud.Sprite("icon_coin", 170, 604, 0.82f, 1);
        hud.Text("34", 198, 616, 34, Pivot.Left, Pale, Honey);
        hud.Slice("button_green", 146, 640, 160, 60, 0.9f, 1);
        hud.Text("Slot 5/6", 210, 673, 19);
        hud.Sprite("icon_coin", 268, 660, 0.34f, 2);
        hud.Text("8", 284, 667, 17);
        hud.Slice("button_yellow", 978, 584, 150, 60, 0.9f, 1);
        hud.Sprite("icon_refresh", 1010, 610, 0.5f, 2);
        hud.Sprite("icon_coin", 1054, 610, 0.44f, 2);
        hud.Text("2", 1080, 619, 24);
        hud.Slice("button_grey", 978, 650, 150, 54, 0.9f, 1);
        hud.Sprite("icon_lock", 1012, 673, 0.48f, 2);
        hud.Text("Lock", 1072, 681, 19);
        // Cards are about 113 wide and 128 apart. The fifth ends near 949, before the buttons at
        // 978.
        for (var i = 0; i < Offers.Length; i++)
            Card(hud, i, 324 + i * 128, 572);
    }

    private static void Card(MockupSheet hud, int index, float x, float y)
    {
        // Places on the card are given for a card of 150 x 188 and multiplied by size. As floats,
        // width and height also keep the shares below from being cut to 0.
        const float size = 0.755f, width = 150, height = 188;
        var (rarity, figure, name, race, kind, cost, lookX, lookY, zoom) = Offers[index];
        hud.Sprite("card_" + rarity, x + width / 2 * size, y + height / 2 * size, size, 1);
        // Finds the ground point that brings the chosen point of the figure to (75, 72) on the
        // card. For Radlin, -2 and 112 at 0.56 give (76.1, 134.7) before size is applied.
        Figure(hud, figure, x + (75 - lookX * zoom) * size, y + (72 + lookY * zoom) * size, zoom * size);
        var front = hud.Above(2);
        // Draws the card's lower 58 units and 14 at either side again, over the figure. The top
        // gets no strip, so a head may stick out there.
        foreach (var (side, share) in new[] { (Fill.Up, 58 / height), (Fill.Right, 14 / width), (Fill.Left, 14 / width) })
        {
            var frame = front.Sprite("card_" + rarity, x + width / 2 * size, y + height / 2 * size, size); // the figure looks out of it
            (frame.Shape, frame.Fill, frame.FillAmount) = (SpriteShape.Filled, side, share);
        }
        front.Sprite("race_" + race, x + 17 * size, y + 23 * size, 0.58f * size, 1);
        front.Sprite("class_" + kind, x + 17 * size, y + 57 * size, 0.58f * size, 1);
        front.Text(name, x + 13 * size, y + 162 * size, 16.5f * size, Pivot.Left);
        front.Sprite("icon_coin", x + 109 * size, y + 154 * size, 0.54f * size, 1);
        front.Text(cost.ToString(CultureInfo.InvariantCulture), x + 131 * size, y + 163 * size, 20 * size, color: new Color32(0xff, 0xf3, 0xa8));
    }

    /// <summary>A living figure by its ground point, bound to the panel that it stands in.</summary>
    private static void Figure(MockupSheet hud, string name, float x, float y, float scale)
    {
        var figure = SkeletonAnimation.AddToSceneItem(new(name, hud.Item) { Layer = hud.Item.Layer }, Resources.Load<SkeletonDataAsset>($"Animations/{name}/SkeletonData"));
        (figure.Transform.LocalPosition, figure.Transform.LocalScale) = (hud.Place(x, y), new(scale * MockupSheet.Unit));
        figure.Loop = true;
        figure.AnimationName = "stand";
        // The track exists only once the animation is named. Cards 128 apart start roughly 0.4
        // seconds apart.
        figure.AnimationState!.GetCurrent(0)!.Time = x / 300; // nobody breathes in step
        figure.relativeDepth = 1;
        figure.AttachToPanel();
    }

    /// <summary>Shrinks the shop where the window is narrower than it.</summary>
    private sealed class NarrowFit : SceneNode
    {
        /// <summary>
        /// A little more than the 1032 of the shop's felt, which leaves a narrow margin.
        /// </summary>
        private const float Width = 1050, Height = 720;

        /// <summary>
        /// Works out how many units of the drawing the window is wide at a height of 720. At 1024 x
        /// 768 that is 960, so the scale is 0.91; from 1050 up it stays 1. Checked in each frame,
        /// it follows a resized window.
        /// </summary>
        protected override void OnFrame() => Transform.LocalScale = new(MathF.Min(1, Height * Screen.Width / Screen.Height / Width));
    }
}
