using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.Trails;

/// <summary>
/// Disables trails for the first frames when a pooled effect is enabled again. They would draw a streak from its last position.
/// </summary>
/// <remarks>Not used yet. For blueprints of pooled effects with trails of their own.</remarks>
public sealed class TrailDisableHelper : SceneNodeExt
{
    private const int SettlingFrames = 4;

    private readonly List<TrailRenderer> trailRenderers = []; // by default all on the item and below
    private float[]? trailTimes;

    /// <summary>Set before the first use, and while the trails wait to be enabled again.</summary>
    private bool _lockOnce = true;

    /// <summary>Stores the length of the trails. Only the first call has an effect.</summary>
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
