using System.Numerics;
using Tactorix.Ui.Effects.Templates;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Shaders;

/// <summary>Shakes a panel while it turns white, then plays effects on it, for example when a card is upgraded.</summary>
public sealed class ShakePanelAndWhite : SceneNodeExt
{
    // Blueprints fill these by their names.
    [Data] private float time;
    [Data] private float speed; // radians a second
    [Data] private float xAmplitude = 20, yAmplitude = 5;
    [Data] private bool revertOnComplete = true, showEffects = true;
    [Data] private List<string> effects = ["Rays_Effect", "Sparks_Effect"];

    private ShaderAnimation? _sAnimation;
    private Vector3 _normalPosition;
    private MaterializationAnimator? _animator;

    /// <summary>Stores the current position as the rest position. Only the first call has an effect.</summary>
    public void Init()
    {
        if (_sAnimation == null)
        {
            _sAnimation = Get<ShaderAnimation>();
            _normalPosition = Transform.LocalPosition;
        }
    }

    /// <param name="onCompleted">Runs while the panel is completely white.</param>
    public void Animate(Action? onCompleted = null)
    {
        Init();
        _animator = _sAnimation!.AnimateMaterialization(MaterialType.WhiteNoShake, time);
        Tween.Float(() => 0, Shake, speed * time, time).SetTarget(this).OnComplete(() => Finish(onCompleted));
    }

    /// <summary>Removes the white effect.</summary>
    public void Reset()
    {
        Init();
        _animator?.Revert(0, Ease.Linear);
        _animator = null;
    }

    private void Shake(float angle) =>
        Transform.LocalPosition = _normalPosition + new Vector3(MathF.Sin(angle) * xAmplitude, MathF.Cos(angle) * yAmplitude, 0);

    private void Finish(Action? onCompleted)
    {
        Transform.LocalPosition = _normalPosition;
        foreach (var name in showEffects ? effects : [])
            EffectCreator.CreateEffect(name, Owner, new(0, 0, -5), lifeTime: 1);
        onCompleted?.Invoke();
        if (revertOnComplete && this != null)
            Reset();
    }
}
