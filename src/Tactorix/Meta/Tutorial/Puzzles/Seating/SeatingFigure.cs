/*
 * Draws one friend on the cloth and plays its short animations. Init places it, picks its side and
 * calls Show, which sets the monster that Strike and Face rely on, so Init has to come first.
 * Carry and GoTo share _walk and _isCarried, and the position they set also decides Depth, by
 * which the board sorts its figures. The effects are separate tweens that run beside the walk
 * without waiting for it.
 */
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View.Units;
using Tactorix.Meta.Heroes;
using Tactorix.Ui.Effects.Skeletons;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Puzzles.Seating;

/// <summary>A friend on the puzzle's cloth, with its companies, its grade and, in the fight, its health.</summary>
[DefaultBlueprint("Blueprints/Puzzles/SeatingFigure")]
public sealed class SeatingFigure : SceneNode
{
    private const float Size = 0.62f, GrowthPerGrade = 0.12f, ShotDelay = 0.15f, ShotSeconds = 0.2f, FlashSeconds = 0.4f;

    private static readonly Color Hurt = new(1, 0.6f, 0.6f);

    // From the blueprint.
    private AnimatedCNVSMonster _figure = null!;
    private CanvasGroup _body = null!;
    private RaceClassElement _race = null!, _class = null!;
    private SceneItem _badges = null!, _bar = null!;
    private CanvasImage _grade = null!, _ownHealth = null!, _enemyHealth = null!;
    private CanvasImage _puff = null!, _burst = null!, _shot = null!;

    private MonsterData _monster = null!;
    private Tween? _walk;
    private Tween? _flinch;
    private float _facing;
    private bool _isCarried;

    /// <summary>The greater is drawn in front.</summary>
    public float Depth => _isCarried ? float.MaxValue : (Transform.LocalPosition.X / 1000) - Transform.LocalPosition.Y;

    public void Init(MonsterData monster, Vector2 at, ArmySide side)
    {
        Transform.LocalPosition = new(at, 0);
        // Set before Show, which passes it on to Face; left at 0, it would scale the figure to no
        // width.
        _facing = side == ArmySide.Left ? 1 : -1;
        _ownHealth.Owner.SetActive(side == ArmySide.Left);
        _enemyHealth.Owner.SetActive(side != ArmySide.Left);
        Show(monster);
    }

    public void Show(MonsterData monster)
    {
        _monster = monster;
        _figure.SetAnimation(monster.GetAnimationName(), showAnimated: true, manualShow: false);
        _race.Init(monster.race, locked: false, isFaded: false);
        _class.Init(monster.monsterClass, locked: false, isFaded: false);
        _grade.Owner.SetActive(monster.starGrade > 1);
        _grade.Sprite = AtlasesCollectionLoader.GetSpriteByName($"grade_star_{monster.starGrade}");
        // Applies the size of the new grade and keeps the direction in which the figure last
        // looked.
        Face(_facing);
    }

    public void Carry(Vector2 to)
    {
        // A walk still running would pull the figure away from the pointer.
        _walk?.Kill();
        _isCarried = true;
        Transform.LocalPosition = new(to, 0);
    }

    public void GoTo(Vector2 point, float seconds = 0.18f)
    {
        // The new walk starts from wherever the old one had got to, so quick steps don't make the
        // figure jump.
        _walk?.Kill();
        _isCarried = false;
        _walk = Tween.LocalMove(Transform, new(point, 0), seconds).SetEase(Ease.OutQuad);
    }

    /// <summary>Shows the bar in place of the badges.</summary>
    public void ShowHealth(float share)
    {
        _badges.SetActive(false);
        _bar.SetActive(true);
        // Both bars are filled, as Init has left only the one for the figure's side visible.
        _ownHealth.FillAmount = _enemyHealth.FillAmount = share;
    }

    public void Strike(SeatingFigure? target)
    {
        _figure.AnimateOnce(_monster.IsMelee ? MonsterAnimationType.MeleeHit : MonsterAnimationType.RangedShot);
        // A target without a figure still gets the attack animation, but no turn and no shot.
        if (target == null)
            return;
        var way = target.Transform.LocalPosition - Transform.LocalPosition;
        // A target almost straight above or below leaves the direction alone; a sign of 0 would
        // also flatten the figure to no width.
        if (MathF.Abs(way.X) > 1)
            Face(MathF.Sign(way.X));
        if (_monster.IsMelee)
            return;
        // The shot moves in the figure's own space, from its origin along the way to the target,
        // and is turned to match: a target straight above, at (0, 112), gives 90 degrees. It
        // appears only when the delay is over.
        _shot.Transform.LocalPosition = Vector3.Zero;
        _shot.Transform.LocalEuler = new(0, 0, float.RadiansToDegrees(MathF.Atan2(way.Y, way.X)));
        Tween.LocalMove(_shot.Transform, way, ShotSeconds).SetEase(Ease.Linear).SetDelay(ShotDelay)
            .OnStart(() => _shot.Owner.SetActive(true)).OnComplete(() => _shot.Owner.SetActive(false));
    }

    public void Flinch()
    {
        var graphic = _figure.Graphic;
        // A new hit ends the old fade and starts again from the full tint, so two tweens never
        // fight over the colour.
        _flinch?.Kill();
        graphic.Color = Hurt;
        _flinch = Tween.Color(() => graphic.Color, color => graphic.Color = color, Color.White, 0.2f).SetTarget(this);
    }

    public void Sparkle() => Flash(_burst);

    public void Cheer() => _figure.AnimateOnce(MonsterAnimationType.Victory);

    /// <summary>Vanishes in a cloud of flour.</summary>
    public void Leave()
    {
        Flash(_puff);
        // The body is gone after 0.2 seconds, while the puff takes 0.4 and covers it. Only the
        // body is switched off; the figure itself stays in the board's list until ClearFigures.
        Tween.Float(() => _body.Alpha, alpha => _body.Alpha = alpha, 0, FlashSeconds / 2)
            .SetTarget(this)
            .OnComplete(() => _body.Owner.SetActive(false));
    }

    private static void Flash(CanvasImage image)
    {
        // Colour and scale are reset each time, because the last flash left the image grown and
        // transparent.
        image.Owner.SetActive(true);
        image.Color = Color.White;
        image.Transform.LocalScale = new(0.5f);
        Tween.Scale(image.Transform, new(1.2f), FlashSeconds).SetEase(Ease.OutCubic);
        Tween.Color(() => image.Color, color => image.Color = color, Color.White.WithAlpha(0), FlashSeconds)
            .SetEase(Ease.InQuad)
            .SetTarget(image);
    }

    private void Face(float facing)
    {
        _facing = facing;
        // Grade 1 gives 0.62 and grade 3 gives 0.62 + 2 * 0.12 = 0.86. Facing -1 makes the X scale
        // negative, which mirrors the figure.
        var size = Size + (GrowthPerGrade * (_monster.starGrade - 1));
        _figure.Transform.LocalScale = new(size * facing, size, 1);
    }
}
