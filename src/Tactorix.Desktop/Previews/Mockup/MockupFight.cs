/*
 * Stages an endless mock battle from placed units and looping routines. Place builds a unit under
 * the shared root. Duel, Cheer and March then start routines on a unit, and these never end by
 * themselves. A strike runs from the wind-up through an optional shot to Hurt, which lowers the
 * health and spawns an effect and a rising number. Figures and effects are placed in the arena's
 * space, bars and numbers in the overlay's.
 */
using System.Collections;
using System.Numerics;

namespace Tactorix.Desktop.Previews.Mockup;

/// <summary>Units that strike each other for ever, each in its own rhythm.</summary>
internal sealed class MockupFight(Camera arena, Camera overlay, SceneItem root)
{
    /// <summary>
    /// Health is a share from 0 to 1. From full, six blows leave 0.16, which is below Weak, so the
    /// seventh fills it up again and nobody dies.
    /// </summary>
    private const float Blow = 0.14f, Weak = 0.2f, Flight = 0.3f;

    private static readonly Color Teal = new Color32(0x4f, 0xe0, 0xc0);

    public MockupUnit Place(string figure, Vector3 at, float scale, bool enemy, float? health = null, float mana = 0, int stars = 1)
    {
        // The scale has to be set before Show, which mirrors an enemy by multiplying it; set
        // later, it would undo the mirroring.
        var unit = new SceneItem("Unit", root).Add<MockupUnit>();
        (unit.Transform.LocalPosition, unit.Transform.LocalScale) = (at, new(scale));
        unit.Show(figure, enemy, arena);
        // Without a health the unit gets no bars. They come after Show because their colour
        // depends on IsEnemy.
        if (health is { } share)
            unit.MakeBars(root, overlay, share, mana, stars);
        return unit;
    }

    /// <param name="blow">Seconds until the first blow lands.</param>
    /// <param name="pause">Seconds from one blow to the next.</param>
    public void Duel(MockupUnit from, MockupUnit to, float blow, float pause) => from.RunRoutine(Strike(from, to, blow, pause));

    public void Cheer(MockupUnit unit, float first) => unit.RunRoutine(Cheering(unit, first));

    /// <summary>Walks a cell towards the other one and back.</summary>
    public void March(MockupUnit unit, MockupUnit towards, float first) => unit.RunRoutine(Marching(unit, towards.Transform.Position, first));

    /// <summary>
    /// Both times count to the moment of the hit, not to the start of the animation. With a wind-up
    /// of 0.5, a flight of 0.3 and a pause of 2, the last wait is 1.2, so hits stay 2 seconds
    /// apart. Blow and pause must therefore be no shorter than wind-up plus flight.
    /// </summary>
    private IEnumerator Strike(MockupUnit from, MockupUnit to, float blow, float pause)
    {
        var animation = from.IsRanged ? "rangehit" : "hit";
        // The first event in the animation marks the hit or the release of the shot, so the
        // animation must exist for this figure.
        var windUp = from.Figure.Skeleton!.Data.FindAnimation(animation)!.FirstEventTime;
        var flight = from.IsRanged ? Flight : 0;
        yield return Wait.Seconds(blow - windUp - flight);
        while (true)
        {
            from.Play(animation);
            yield return Wait.Seconds(windUp);
            if (from.IsRanged)
            {
                Shoot(from, to);
                // As long as the shot's tween, so that the hit shows when it arrives.
                yield return Wait.Seconds(flight);
            }
            Hurt(to, from.IsMage ? "fx_hit_magic" : "fx_hit_physic", from);
            yield return Wait.Seconds(pause - windUp - flight);
        }
    }

    private IEnumerator Cheering(MockupUnit unit, float first)
    {
        yield return Wait.Seconds(first);
        while (true)
        {
            unit.Play("win");
            Flash("fx_heal", unit.Middle + Vector3.UnitZ, unit, size: 1.4f); // around and behind it
            // Makes up for almost three blows of 0.14, but never goes above full.
            unit.Health = MathF.Min(1, unit.Health + 0.4f);
            Rise("+96", unit, new(46, 10), 24, new Color32(0xd8, 0xff, 0xb0), new Color32(0x5f, 0xd6, 0x6a));
            yield return Wait.Seconds(4);
        }
    }

    private static IEnumerator Marching(MockupUnit unit, Vector3 towards, float first)
    {
        var home = unit.Transform.Position;
        // Only the side counts, not the distance: from X 300 towards X 500 it walks to 400. With
        // equal X it stays where it is.
        var there = home + new Vector3(Math.Sign(towards.X - home.X) * 100, 0, 0);
        yield return Wait.Seconds(first);
        while (true)
        {
            foreach (var place in new[] { there, home })
            {
                // Set directly, since Play would run it once and then queue the rest animation in
                // the middle of the walk.
                unit.Figure.AnimationState!.SetAnimation(0, "walking", loop: true);
                Tween.Move(unit.Transform, place, 1.4f).SetEase(Ease.Linear);
                yield return Wait.Seconds(1.4f);
                unit.Play("transition_back");
                yield return Wait.Seconds(1.5f);
                // One flip after each leg, so two in a round bring back the first facing.
                unit.Transform.LocalScale *= new Vector3(-1, 1, 1); // turns round
            }
        }
    }

    private void Hurt(MockupUnit unit, string effect, MockupUnit from)
    {
        // Only a resting figure flinches; a strike, walk or cheer under way is not cut off.
        if (unit.Figure.AnimationName == "idle")
            unit.Play("damage");
        unit.Health = unit.Health < Weak ? 1 : unit.Health - Blow;
        // 1 if the attacker stands to the right, -1 if to the left; the effect moves 20 units to
        // that side.
        var side = Math.Sign(from.Transform.Position.X - unit.Transform.Position.X);
        Flash(effect, unit.Middle + new Vector3(side * 20, 0, -1), unit, inFront: 3);
        Rise("-248", unit, new(16, 62), 30, new Color32(0xff, 0xf0, 0x7a), new Color32(0xff, 0x8a, 0x2a));
    }

    private void Shoot(MockupUnit from, MockupUnit to)
    {
        var shot = from.IsMage ? Effect("fx_shot_mage", from, inFront: 3) : Needle();
        // The aim is fixed at release, so the shot doesn't follow a target that walks on.
        var way = to.Middle - from.MuzzlePoint();
        shot.Transform.Position = from.MuzzlePoint() - Vector3.UnitZ;
        // Turns the shot along its path: a way of (100, 100) gives 45 degrees.
        shot.Transform.LocalEuler = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        shot.SetActive(true);
        Tween.Move(shot.Transform, to.Middle - Vector3.UnitZ, Flight).SetEase(Ease.Linear).OnKill(() => SceneObject.Destroy(shot, 0.1f));
    }

    private SceneItem Needle()
    {
        var needle = new SceneItem("Needle", root);
        needle.SetActive(false); // its band begins where it will be
        needle.Transform.LocalScale = new(0.5f);
        var star = needle.Add<SpriteRenderer>();
        (star.Sprite, star.SortingOrder) = (Resources.Load<SpriteAtlas>("Atlases/fx")!.GetSprite("fx_star"), 3);
        // A wide teal band that lasts longer lies under a thin white one; both narrow to nothing
        // and fade out.
        foreach (var (color, width, time) in new[] { (Teal, 24f, 0.25f), (Color.White, 12f, 0.12f) })
        {
            var band = new SceneItem("Band", needle).Add<TrailRenderer>();
            (band.startWidth, band.endWidth, band.time) = (width, 0, time);
            (band.startColor, band.endColor, band.SortingOrder) = (color, color.WithAlpha(0), color == Teal ? 2 : 3);
        }
        return needle;
    }

    private void Flash(string name, Vector3 at, MockupUnit sizedAs, int inFront = 0, float size = 1)
    {
        var effect = Effect(name, sizedAs, inFront);
        // Multiplies, because Effect has already set the scale of the unit.
        effect.Transform.LocalScale *= size;
        effect.Transform.Position = at;
        effect.SetActive(true);
        SceneObject.Destroy(effect, 2);
    }

    private SceneItem Effect(string name, MockupUnit sizedAs, int inFront)
    {
        var effect = Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Effects/battle/" + name)!, root.Transform);
        // Taken from Y, as mirroring changes only X, so an effect on an enemy isn't flipped.
        effect.Transform.LocalScale = new(MathF.Abs(sizedAs.Transform.LossyScale.Y));
        var renderers = new List<Renderer>();
        effect.GetAllInChildren(renderers, inactive: true);
        // Adds to each order instead of setting it, which keeps the effect's own layers in
        // sequence.
        foreach (var renderer in renderers)
            renderer.SortingOrder += inFront;
        return effect;
    }

    /// <summary>A number that pops up beside the unit's middle, climbs and fades.</summary>
    private void Rise(string text, MockupUnit over, Vector2 aside, float size, Color top, Color bottom)
    {
        var panel = new SceneItem(text, root) { Layer = BattleMockup.OverlayLayer }.Add<Panel>();
        panel.Depth = 10;
        // The offset is in units of the drawing: (16, 62) becomes (14.4, 55.8) in the overlay.
        panel.Transform.Position = MockupUnit.Across(over.Middle, arena, overlay) + new Vector3(aside * MockupSheet.Unit, 0);
        new MockupSheet(panel.Owner, default).Text(text, 0, 0, size, color: top, bottom: bottom);
        panel.Transform.LocalScale *= 0.4f;
        // The panel has just been shrunk to 0.4, so dividing by 0.4 gives its full scale as the
        // goal.
        Tween.Scale(panel.Transform, panel.Transform.LocalScale / 0.4f, 0.2f).SetEase(Ease.OutBack);
        Tween.LocalMoveY(panel.Transform, panel.Transform.LocalPosition.Y + 30, 0.9f).SetEase(Ease.OutCubic).OnKill(() => SceneObject.Destroy(panel.Owner));
        // Starts at 0.65 and takes 0.25 seconds, so it is invisible at 0.9, just when the climb
        // ends and the panel is destroyed.
        Tween.Float(() => panel.Alpha, alpha => panel.Alpha = alpha, 0, 0.25f).SetDelay(0.65f).SetTarget(panel);
    }
}
