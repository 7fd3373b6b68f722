using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Trails;

/// <summary>Keeps trails off for the first frames when a used effect is switched on again: they would draw a streak from its last place.</summary>
public sealed class TrailDisableHelper : SceneNodeExt
{
    private const int SettlingFrames = 4;

    private readonly List<TrailRenderer> trailRenderers = []; // all on the item and below it, unless the blueprint names some
    private float[]? trailTimes;

    /// <summary>Before the first use, and while the trails wait to come back.</summary>
    private bool _lockOnce = true;

    /// <summary>Notes, once, how long the trails are.</summary>
    public void InitTime()
    {
        if (trailTimes != null)
            return;
        if (trailRenderers.Count == 0)
            GetAllInChildren(trailRenderers, inactive: true);
        trailTimes = [.. trailRenderers.Select(trail => trail.time)];
    }

    protected override void OnEnabled()
    {
        _lockOnce = !_lockOnce;
        if (!_lockOnce)
            return;
        Initializer.WaitForFramesCount(SettlingFrames, () =>
        {
            if (_lockOnce)
                SetTrails(true);
        });
    }

    protected override void OnDisabled() => SetTrails(false);

    private void SetTrails(bool on)
    {
        _lockOnce = false;
        InitTime();
        for (var i = 0; i < trailRenderers.Count; i++)
        {
            if (trailRenderers[i].Live() is not { } trail)
                continue;
            trail.Clear();
            trail.time = on ? trailTimes![i] : 0;
            trail.Enabled = on;
        }
    }
}
