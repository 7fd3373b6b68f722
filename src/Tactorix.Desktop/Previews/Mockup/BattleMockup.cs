using System.Numerics;
using Tactorix.Battle.View;

namespace Tactorix.Desktop.Previews.Mockup;

/// <summary>
/// A whole battle screen put together from the art as it is: the arena before a perspective camera, figures that fight on it,
/// their bars in a camera of their own, and the interface over all.
/// </summary>
internal sealed class BattleMockup : IPreviewKind
{
    public const int ArenaLayer = 0, OverlayLayer = 11, InterfaceLayer = 14;

    /// <summary>From the camera to the plane on which a unit is as long as one of the arena's drawing.</summary>
    private const float Distance = 1000;

    /// <summary>Seconds until the picture is taken.</summary>
    private const float Moment = 3;

    // The drawing of the board: the middle of each row and the width of its cells, from the back to the front.
    private static readonly (float Y, float Cell)[] Rows = [(208, 88.7f), (272, 94), (345, 100), (428, 106.7f)];

    public (string, string) Help => ("battle-mockup", "a battle screen made of the art as it is");

    public bool Show(string name, Stage stage)
    {
        if (name != "battle-mockup")
            return false;
        stage.Root.Get<Panel>()!.Enabled = false;
        var arena = MakeCamera("Arena", ArenaLayer, 0, stage);
        (arena.Orthographic, arena.Near, arena.Far, arena.Clear) = (false, 1, 10000, new Color(0.37f, 0.7f, 0.86f));
        arena.Transform.LocalPosition = new(0, 0, -Distance);
        arena.Owner.Add<SafeFrame>().FullWidth = 1390; // the camera wanders
        arena.Owner.Add<Wander>();
        MakeArena(stage);
        PlaceUnits(new MockupFight(arena, MakeCamera("Overlay", OverlayLayer, 1, stage), stage.Root));
        MockupHud.Make(MakeCamera("Interface", InterfaceLayer, 2, stage), stage.Root);
        (stage.Fits, stage.Frames) = (false, (int)(Moment * 60));
        return true;
    }

    private static Camera MakeCamera(string name, int layer, int order, Stage stage)
    {
        var camera = new SceneItem(name, stage.Root).Add<Camera>();
        (camera.CullingMask, camera.Order, camera.Transform.LocalPosition) = (1 << layer, order, new(0, 0, -100));
        return camera;
    }

    /// <summary>What moves less than the board when the camera does lies farther away, and is as much larger.</summary>
    private static void MakeArena(Stage stage)
    {
        (string Sprite, float Parallax)[] layers =
        [
            ("sky", 0.15f), ("clouds", 0.2f), ("hills", 0.3f), ("mid", 0.7f), ("podium_left", 0.9f), ("podium_right", 0.9f), ("board", 1), ("bench", 1.08f),
            ("near_bottom_left", 1.3f), ("near_bottom_right", 1.3f), ("near_top_left", 1.3f), ("near_top_right", 1.3f),
        ];
        var atlas = Resources.Load<SpriteAtlas>("Atlases/arenas/lawn")!;
        foreach (var (name, parallax) in layers)
        {
            var layer = new SceneItem(name, stage.Root).Add<SpriteRenderer>();
            (layer.Sprite, layer.SortingOrder) = (atlas.GetSprite(name), parallax > 1.2f ? 5 : -5);
            (layer.Transform.LocalPosition, layer.Transform.LocalScale) = (new(0, 0, Distance / parallax - Distance), new((name == "sky" ? 1.04f : 1) / parallax));
        }
    }

    private static void PlaceUnits(MockupFight fight)
    {
        fight.Place("brockwyn", Painted(176, 230, 0.9f), 0.42f / 0.9f, enemy: false);
        fight.Place("thimblewick", Painted(1104, 230, 0.9f), 0.42f / 0.9f, enemy: true);
        var petalia = On(1, 0, "petalia", 0.9f, 0.6f, 2);
        var brewster = On(6, 0, "brewster", 0.7f, 0.2f, 2, enemy: true);
        var toastwing = On(2, 1, "toastwing", 0.8f, 0.9f, 1);
        var quilthorn = On(3, 1, "quilthorn", 0.65f, 0.4f, 3);
        var victim = On(4, 1, "radlin", 0.49f, 0.8f, 1, enemy: true);
        var needlecap = On(0, 2, "needlecap", 1, 0.5f, 2);
        var forkley = On(5, 2, "forkley", 0.85f, 0.3f, 2, enemy: true);
        var radlin = On(1, 3, "radlin", 0.95f, 0.2f, 1);
        var panhandle = On(3, 3, "panhandle", 0.5f, 0.7f, 2);
        var archer = On(6, 3, "needlecap", 0.6f, 0.5f, 1, enemy: true);
        for (var i = 0; i < 3; i++)
            fight.Place(new[] { "panhandle", "petalia", "quilthorn" }[i], Painted(318 + i * 92, 530, 1.08f), 0.33f / 1.08f, enemy: false);
        // Much happens at once when the picture is taken.
        fight.Duel(quilthorn, victim, Moment - 0.08f, 1.9f);
        fight.Duel(victim, quilthorn, Moment + 0.9f, 1.9f);
        fight.Duel(brewster, petalia, Moment + 0.26f, 2.6f);
        fight.Duel(petalia, brewster, Moment + 1.2f, 2.6f);
        fight.Duel(needlecap, forkley, Moment + 0.06f, 2.1f);
        fight.Duel(toastwing, victim, Moment + 2.6f, 3.1f);
        fight.Duel(archer, panhandle, Moment + 1.6f, 2.3f);
        fight.March(forkley, needlecap, Moment - 0.15f);
        fight.Cheer(panhandle, Moment - 0.42f);
        fight.Duel(radlin, archer, Moment + 2, 2.9f);

        MockupUnit On(int column, int row, string figure, float health, float mana, int stars, bool enemy = false)
        {
            var (y, cell) = Rows[row];
            return fight.Place(figure, Painted(640 + (column - 3.5f) * cell, y + cell * 0.2f, cell / 100), 0.51f, enemy, health, mana, stars);
        }
    }

    /// <summary>Where something stands that is seen at this place of the drawing, and as large as that.</summary>
    private static Vector3 Painted(float x, float y, float size) => new((x - 640) / size, (360 - y) / size, Distance / size - Distance);

    /// <summary>Lets the camera drift, so that one sees how deep the arena is.</summary>
    private sealed class Wander : SceneNode
    {
        protected override void OnFrame()
        {
            var time = MathF.Max(0, Time.Now - Moment);
            Transform.LocalPosition = new(MathF.Sin(time * 0.4f) * 16, MathF.Sin(time * 0.27f) * 5, -Distance);
        }
    }
}
