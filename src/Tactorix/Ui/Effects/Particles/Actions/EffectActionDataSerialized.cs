namespace Tactorix.Ui.Effects.Particles.Actions;

/// <summary>The actions of one effect, grouped by the control that drives them.</summary>
public sealed class EffectActionDataSerialized
{
    private readonly List<EffectAction<float>> _scaleActions = [], _alphaActions = [], _particlesAlphaActions = [];
    private readonly List<SortingOrderAction> _sortingOrderActions = [];

    public void PushAction(ParticleSystemScaleAction action) => _scaleActions.Add(action);

    public void PushAction(TrailRendererScaleAction action) => _scaleActions.Add(action);

    public void PushAction(ParticleSystemAlphaAction action) =>
        (action is ParticlesAlphaAction ? _particlesAlphaActions : _alphaActions).Add(action);

    public void PushAction(TrailRendererAlphaAction action) => _alphaActions.Add(action);

    public void PushAction(SortingOrderAction action) => _sortingOrderActions.Add(action);

    public List<EffectAction<float>> GetScaleActions() => [.. _scaleActions];

    /// <summary>Actions for trails and for particles that are emitted from now on.</summary>
    public List<EffectAction<float>> GetAlphaActions() => [.. _alphaActions];

    /// <summary>Actions for living particles.</summary>
    public List<EffectAction<float>> GetParticleAlphaActions() => [.. _particlesAlphaActions];

    /// <summary>Returns the sorting actions and subscribes both callbacks to them. Repeated calls do not subscribe twice.</summary>
    public List<EffectAction<int>> GetSortingOrderActions(Action<int> onNewMin, Action<int> onNewMax)
    {
        foreach (var action in _sortingOrderActions)
        {
            action.OnNewMinOrder -= onNewMin;
            action.OnNewMinOrder += onNewMin;
            action.OnNewMaxOrder -= onNewMax;
            action.OnNewMaxOrder += onNewMax;
        }
        return [.. _sortingOrderActions];
    }
}
