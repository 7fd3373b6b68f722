using System.Numerics;
using Tactorix.Config.Texts;

namespace Tactorix.Events.BattlePass;

/// <summary>Counts the points within the pass's current level while a claimed reward flies to it.</summary>
public sealed class BattlePassPointsContainer : SceneNode
{
    // From the blueprint.
    private CanvasText _resourceCount = null!;
    private CanvasImage _sprite = null!;
    private float _animationTime = 0.9f;

    private IBattlePass? _battlePass;
    private int _previousPoints;
    private Tween? _tween;

    public Vector3 ResourcePosition => _sprite.Transform.Position;

    /// <summary>Shows the points as they were before the reward. Does nothing without a running pass.</summary>
    public void Init(int rewardQuantity)
    {
        if (Locator.GetService<IBattlePassController>()?.GetCurrentBattlePass() is not { } pass)
            return;
        _battlePass = pass;
        _previousPoints = pass.BattlePoints - rewardQuantity;
        ShowTotal(_previousPoints);
    }

    /// <summary>Counts up to the present points, starting over at a level's threshold.</summary>
    public void UpdateAnimated()
    {
        _tween?.Kill();
        if (_battlePass != null)
            _tween = Tween.Int(() => _previousPoints, ShowTotal, _battlePass.BattlePoints, _animationTime).SetTarget(this);
    }

    public void SetResourceCountLabel(int count) => Localization.Localize(
        _resourceCount,
        _battlePass != null && _battlePass.Level == _battlePass.MaxLevel
            ? "#battle_pass_points_max"
            : MyUtil.GetShortNumberString(Math.Max(0, count)));

    private void ShowTotal(int points)
    {
        var pass = _battlePass!;
        var levelStart = pass.GetRequiredBattlePoints(pass.Level);
        if (points < levelStart)
            levelStart = pass.GetRequiredBattlePoints(pass.Level - 1);
        SetResourceCountLabel(points - levelStart);
    }
}
