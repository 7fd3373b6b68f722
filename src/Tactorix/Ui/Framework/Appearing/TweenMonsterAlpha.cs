using Tactorix.Battle.View.Units;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Ui.Framework.Appearing;

/// <summary>Fades the figure on its item in whenever it is switched on.</summary>
/// <remarks>Not used yet. For blueprints in which a figure appears by itself.</remarks>
public sealed class TweenMonsterAlpha : SceneNodeExt
{
    private const float OutOfSight = 3000;

    private AnimatedMonster? monster;
    private SkeletonAnimation? skeleton;
    private Tween? tween;
    private bool animationShifted;

    public float StartAlpha { get; set; }
    public float EndAlpha { get; set; }
    public float Time { get; set; }
    public float Delay { get; set; }

    /// <summary>Keeps the figure above the screen until its first fade begins: one that is still loading ignores its alpha.</summary>
    public bool shiftAnimation { get; set; } = true;

    private bool HasView => monster != null || skeleton != null;

    public void TryShiftAnimation()
    {
        if (!shiftAnimation || animationShifted || !HasView)
            return;
        animationShifted = true;
        Transform.SetY(Transform.Position.Y + OutOfSight);
    }

    public void TryShiftAnimationBack()
    {
        if (!animationShifted)
            return;
        animationShifted = false;
        Transform.SetY(Transform.Position.Y - OutOfSight);
    }

    protected override void OnCreated()
    {
        monster = Get<AnimatedMonster>();
        skeleton = Get<SkeletonAnimation>();
        if (!HasView)
            Log.Error("AnimatedMonster and SkeletonAnimation not found", this);
        TryShiftAnimation();
    }

    protected override void OnEnabled()
    {
        tween?.Kill();
        if (!HasView)
            return;
        Apply(0);
        tween = Tween.Float(() => StartAlpha, Apply, EndAlpha, Time)
            .SetDelay(Delay)
            .SetTarget(this)
            .OnStart(TryShiftAnimationBack)
            .OnKill(() => tween = null);
    }

    private void Apply(float alpha)
    {
        if (monster != null)
            monster.ApplyAlpha(alpha);
        else if (skeleton != null)
            skeleton.Alpha = alpha;
    }
}
