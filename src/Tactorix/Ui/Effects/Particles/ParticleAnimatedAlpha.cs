using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Particles;

/// <summary>Fades several particle systems with one value, multiplied by a base alpha for each.</summary>
public sealed class ParticleAnimatedAlpha : SceneNode
{
    private IReadOnlyList<AlphaKey> _startTrailAlphaKeysValues = [];
    private float _prevAlpha = -1; // nothing has been applied yet

    // Blueprints fill these by their names.
    [Data] private ParticleSystem[] particleSystems = [];
    [Data] private float[]? particleSystemsDefaultAlpha;

    /// <summary>Applied at the end of the frame.</summary>
    [Data] public float alpha = 1;

    public void SetAlpha(float value) => alpha = value;

    /// <summary>Stores which alpha keys of the trails are transparent at the start. They stay transparent.</summary>
    public void SetBaseTrailGradientAlphaKeys()
    {
        foreach (var system in particleSystems)
        {
            if (system == null)
                ReportOutdated();
            else if (system.trails is { Enabled: true, ColorOverLifetime.GradientMax: { } gradient })
                _startTrailAlphaKeysValues = gradient.AlphaKeys;
        }
    }

    public void SetAlphaColor()
    {
        for (var i = 0; i < particleSystems.Length; i++)
        {
            var system = particleSystems[i];
            if (system == null)
            {
                ReportOutdated();
                continue;
            }
            var own = alpha * particleSystemsDefaultAlpha![i];
            var start = system.main.StartColor;
            system.main.StartColor = start with { ColorMin = start.ColorMin.WithAlpha(own), ColorMax = start.ColorMax.WithAlpha(own) };
            system.SetOpacity((byte)Math.Clamp(own * 255, 0, 255));
            SetTrailAlpha(i);
        }
    }

    public void SetTrailAlpha(int index)
    {
        var trails = particleSystems[index].trails;
        if (!trails.Enabled || trails.ColorOverLifetime.GradientMax is not { } gradient)
            return;
        if (_startTrailAlphaKeysValues.Count == 0)
            SetBaseTrailGradientAlphaKeys();
        var keys = gradient.AlphaKeys.Select((key, i) => IsFaded(i, gradient.AlphaKeys.Count) ? key with { Alpha = alpha } : key);
        trails.ColorOverLifetime = new Gradient(gradient.ColorKeys, keys) { Stepped = gradient.Stepped };
    }

    protected override void OnCreated()
    {
        SetBaseTrailGradientAlphaKeys(); // first: an effect that begins invisible would otherwise keep invisible trails
        Apply();
    }

    protected override void OnLateFrame() => Apply();

    private void Apply()
    {
        if (alpha == _prevAlpha)
            return;
        if (particleSystemsDefaultAlpha?.Length == particleSystems.Length)
            SetAlphaColor();
        else
            ReportOutdated();
        _prevAlpha = alpha;
    }

    private bool IsFaded(int key, int count) =>
        _startTrailAlphaKeysValues.Count == count && MathF.Abs(_startTrailAlphaKeysValues[key].Alpha) > 1e-5f;

    private void ReportOutdated() => MyUtil.DevLogError($"Need to update effect: /{Transform.GetHierarchyPath()}");
}
