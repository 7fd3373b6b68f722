/*
 * Holds one figure with its shadow and, if wanted, bars that float over it in another camera's
 * space. Show has to come first, since it creates the figure and measures its height; MakeBars may
 * follow. Others then set Health and call Play, while OnLateFrame keeps the bars above the head
 * and eases the fill towards Health.
 */
using System.Globalization;
using System.Numerics;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Desktop.Previews.Mockup;

/// <summary>A figure on the board and the bar over its head, which another camera draws.</summary>
[RunLast]
internal sealed class MockupUnit : SceneNode
{
    private const float BarWidth = 60, Gap = 12;

    /// <summary>
    /// Height of the figure in its own units, from which Middle and the place of the bars are
    /// derived.
    /// </summary>
    private float _top;
    private Camera _arena = null!, _overlayCamera = null!; // set when it is shown
    private Transform? _bars;
    private SpriteWidget? _fill;

    public SkeletonAnimation Figure { get; private set; } = null!;
    public float Health { get; set; } = 1;
    public bool IsEnemy { get; private set; }
    public bool IsRanged { get; private set; }
    public bool IsMage { get; private set; }

    /// <summary>The middle of its body.</summary>
    public Vector3 Middle => Transform.ToWorld(new(0, _top * 0.45f, 0));

    public void Show(string figure, bool enemy, Camera arena)
    {
        (_arena, IsEnemy) = (arena, enemy);
        // Keeps the size that the caller has set and mirrors an enemy. A second call for an enemy
        // would turn it back.
        Transform.LocalScale *= new Vector3(enemy ? -1 : 1, 1, 1);
        IsMage = figure is "petalia" or "brewster";
        IsRanged = IsMage || figure is "needlecap" or "toastwing";
        var shadow = new SceneItem("Shadow", Owner).Add<SpriteRenderer>();
        (shadow.Sprite, shadow.SortingOrder) = (Resources.Load<SpriteAtlas>("Atlases/fx")!.GetSprite("fx_shadow"), -1);
        (shadow.Transform.LocalPosition, shadow.Transform.LocalScale) = (new(4, 4, 0), new(1.9f));
        Figure = SkeletonAnimation.AddToSceneItem(new(figure, Owner), Resources.Load<SkeletonDataAsset>($"Animations/{figure}/SkeletonData"));
        Figure.Loop = true;
        Figure.AnimationName = "idle";
        Figure.AnimationState!.GetCurrent(0)!.Time = EngineRandom.Float(0, 2); // nobody breathes in step
        // Measured once, so the bars don't bob with the animation.
        _top = Figure.meshFilter.SharedMesh!.Bounds.Max.Y;
    }

    /// <summary>Plays it once and goes back to rest.</summary>
    public TrackEntry Play(string animation)
    {
        var entry = Figure.AnimationState!.SetAnimation(0, animation, loop: false);
        Figure.AnimationState.AddAnimation(0, "idle", loop: true, 0);
        return entry;
    }

    public Vector3 MuzzlePoint()
    {
        // The figure's skeleton must have this bone, or the call fails.
        var bone = Figure.Skeleton!.FindBone("weapon_point")!;
        return Figure.Transform.ToWorld(new(bone.X, bone.Y, 0));
    }

    /// <summary>The same spot of the window in the overlays' space.</summary>
    public static Vector3 Across(Vector3 world, Camera from, Camera to)
    {
        // Goes through the screen point, as the cameras share only the window; the depth is
        // dropped.
        var seen = to.ScreenToWorld(from.WorldToScreen(world));
        return new(seen.X, seen.Y, 0);
    }

    /// <summary>Health over mana, and the stars at their left.</summary>
    public void MakeBars(SceneItem overlays, Camera overlayCamera, float health, float mana, int stars)
    {
        (_overlayCamera, Health) = (overlayCamera, health);
        // Hangs under the overlays, not the unit, so mirroring and scale don't reach the bars.
        var panel = new SceneItem("Bars", overlays) { Layer = BattleMockup.OverlayLayer }.Add<Panel>();
        _bars = panel.Transform;
        var hud = new MockupSheet(panel.Owner, default);
        hud.Bar(6 - BarWidth / 2, 8, BarWidth, 3, mana, "bar_fill_blue", 0);
        _fill = hud.Bar(6 - BarWidth / 2, 0, BarWidth, 6, health, IsEnemy ? "bar_fill_red" : "bar_fill");
        hud.Sprite("icon_star", -BarWidth / 2 - 1, 4, 0.4f, 4);
        hud.Text(stars.ToString(CultureInfo.InvariantCulture), -BarWidth / 2 - 1, 9, 12);
    }

    protected override void OnLateFrame()
    {
        // A unit without bars has nothing to update.
        if (_fill == null)
            return;
        _bars!.Position = Across(Transform.ToWorld(new(0, _top + Gap, 0)), _arena, _overlayCamera);
        // Covers a share of the gap in each frame, about 0.13 at 60 frames a second. The limit of
        // 1 prevents overshooting when a frame takes longer than an eighth of a second.
        _fill.FillAmount += (Health - _fill.FillAmount) * MathF.Min(1, Time.Delta * 8);
    }
}
