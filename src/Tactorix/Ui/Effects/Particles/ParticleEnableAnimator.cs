using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Ui.Effects.Particles;

/// <summary>Starts an effect whenever its item is enabled: a frame later, or fading in.</summary>
/// <remarks>Not used yet. For blueprints of effects that must not appear at once.</remarks>
public sealed class ParticleEnableAnimator : SceneNodeExt
{
    // Blueprints fill these by their names.
    [Data] private AnimationType animationType;
    [Data] private ParticleSystem? parentSystem;
    [Data] private ParticleRenderer[] particleRenderers = [];
    [Data] private string[] propertyNames = []; // colour property of each renderer; an empty name leaves that renderer unchanged
    [Data] private TweenSettings alphaTweenSettings = new();

    private int[]? _colorPropertyIDs;
    private Color[] _targetColors = [];
    private PropertyBlock?[] _propertyBlocks = [];
    private Tween? _fading;

    public enum AnimationType
    {
        FrameDelay,
        Alpha,
    }

    public IReadOnlyList<int> colorPropertyIDs => _colorPropertyIDs ??= [.. propertyNames.Select(Shader.PropertyId)];

    public void HandleAnimation()
    {
        if (animationType == AnimationType.FrameDelay)
            Initializer.WaitForOneFrame(Play);
        else if (animationType == AnimationType.Alpha)
            FadeIn();
    }

    public void SetParticlesAlpha(float value)
    {
        for (var i = 0; i < particleRenderers.Length; i++)
        {
            if (_propertyBlocks[i] is not { } block)
                continue;
            block.Set(colorPropertyIDs[i], _targetColors[i] = _targetColors[i].WithAlpha(value));
            particleRenderers[i].SetOverride(block);
        }
    }

    protected override void OnEnabled() => HandleAnimation();

    private void Play()
    {
        if (parentSystem != null)
            parentSystem.Play();
    }

    private void FadeIn()
    {
        _targetColors = new Color[particleRenderers.Length];
        _propertyBlocks = new PropertyBlock?[particleRenderers.Length];
        for (var i = 0; i < particleRenderers.Length; i++)
        {
            if (i >= propertyNames.Length || propertyNames[i].Length == 0 || particleRenderers[i].SharedMaterial.Live() is not { } material)
                continue;
            _targetColors[i] = material.GetColor(colorPropertyIDs[i]);
            _propertyBlocks[i] = new();
        }
        SetParticlesAlpha(0);
        var shown = 0f;
        _fading?.Kill(); // its end would show the new fade's particles in full
        _fading = Tween.Float(() => shown, value => SetParticlesAlpha(shown = value), 1, alphaTweenSettings.time)
            .SetEase(alphaTweenSettings.ease)
            .SetDelay(alphaTweenSettings.delay)
            .SetTarget(this)
            .OnComplete(ShowOwnColors);
        Play();
    }

    private void ShowOwnColors()
    {
        foreach (var renderer in particleRenderers)
            renderer.SetOverride(null);
    }
}
