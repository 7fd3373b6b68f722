using System.Collections;
using System.Numerics;

namespace Tactorix.Desktop.Previews.Mockup;

/// <summary>Units that strike each other for ever, each in its own rhythm.</summary>
internal sealed class MockupFight(Camera arena, Camera overlay, SceneItem root)
{
    private const float Blow = 0.14f, Weak = 0.2f;

    private readonly SpriteAtlas _effects = Resources.Load<SpriteAtlas>("Atlases/fx")!;

    public MockupUnit Place(string figure, Vector3 at, float scale, bool enemy, bool bar)
    {
        var unit = new SceneItem("Unit", root).Add<MockupUnit>();
        (unit.Transform.LocalPosition, unit.Transform.LocalScale) = (at, new(scale));
        unit.Show(figure, enemy, arena, bar ? root : null, overlay);
        return unit;
    }

    public void Duel(MockupUnit from, MockupUnit to, float first, float pause) => from.RunRoutine(Strike(from, to, first, pause));

    public void Cheer(MockupUnit unit, float first) => unit.RunRoutine(Cheering(unit, first));

    /// <summary>Walks a cell towards the other one and back.</summary>
    public void March(MockupUnit unit, MockupUnit towards) => unit.RunRoutine(Marching(unit, towards.Transform.Position));

    private IEnumerator Strike(MockupUnit from, MockupUnit to, float first, float pause)
    {
        yield return Wait.Seconds(first);
        while (true)
        {
            var animation = from.Play(from.IsRanged ? "rangehit" : "hit").Animation;
            yield return Wait.Seconds(animation.FirstEventTime);
            if (from.IsRanged)
            {
                Shoot(from, to);
                yield return Wait.Seconds(0.3f);
            }
            Hurt(to);
            yield return Wait.Seconds(pause);
        }
    }

    private IEnumerator Cheering(MockupUnit unit, float first)
    {
        yield return Wait.Seconds(first);
        while (true)
        {
            unit.Play("win");
            Flash("fx_heal", unit);
            unit.Health = MathF.Min(1, unit.Health + 0.4f);
            Rise("+96", unit, new Color(0.85f, 1, 0.69f));
            yield return Wait.Seconds(4);
        }
    }

    private static IEnumerator Marching(MockupUnit unit, Vector3 towards)
    {
        var home = unit.Transform.Position;
        var there = home + new Vector3(Math.Sign(towards.X - home.X) * 100, 0, 0);
        while (true)
        {
            foreach (var place in new[] { there, home })
            {
                unit.Figure.AnimationState!.SetAnimation(0, "walking", loop: true);
                Tween.Move(unit.Transform, place, 1.4f).SetEase(Ease.Linear);
                yield return Wait.Seconds(1.4f);
                unit.Play("transition_back");
                yield return Wait.Seconds(1.5f);
                unit.Transform.LocalScale *= new Vector3(-1, 1, 1); // turns round
            }
        }
    }

    private void Hurt(MockupUnit unit)
    {
        if (unit.Figure.AnimationName == "idle")
            unit.Play("damage");
        unit.Health = unit.Health < Weak ? 1 : unit.Health - Blow;
        Flash("fx_hit_physic", unit);
        Rise("-248", unit, new Color(1, 0.8f, 0.3f));
    }

    private void Shoot(MockupUnit from, MockupUnit to)
    {
        var shot = new SceneItem("Shot", root).Add<SpriteRenderer>();
        (shot.Sprite, shot.SortingOrder) = (_effects.GetSprite("fx_star"), 2);
        (shot.Transform.Position, shot.Transform.LocalScale) = (from.MuzzlePoint(), new(0.45f));
        Tween.Move(shot.Transform, to.Middle, 0.3f).SetEase(Ease.Linear).OnKill(() => SceneObject.Destroy(shot.Owner));
    }

    private void Flash(string name, MockupUnit over)
    {
        var effect = Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Effects/battle/" + name)!, root.Transform);
        (effect.Transform.Position, effect.Transform.LocalScale) = (over.Middle - Vector3.UnitZ, new(MathF.Abs(over.Transform.LossyScale.Y)));
        effect.SetActive(true);
        SceneObject.Destroy(effect, 2);
    }

    private void Rise(string text, MockupUnit over, Color color)
    {
        var panel = new SceneItem(text, root) { Layer = BattleMockup.OverlayLayer }.Add<Panel>();
        panel.Depth = 10;
        panel.Transform.Position = MockupUnit.Across(over.Middle, arena, overlay) + new Vector3(20, 40, 0);
        new MockupSheet(panel.Owner, default).Text(text, 0, 0, 28).Color = color;
        Tween.LocalMoveY(panel.Transform, panel.Transform.LocalPosition.Y + 40, 0.8f).OnKill(() => SceneObject.Destroy(panel.Owner));
    }
}
