namespace Tactorix.Ui.Effects.Particles;

/// <summary>An effect that stands ready in a screen, switched off. It doesn't play again when the screen comes back.</summary>
public sealed class OneShotEffect : SceneNode
{
    private SceneItem effect = null!; // from the blueprint
    private float _secondsLeft;

    /// <summary>Begins anew. Does nothing while the screen is hidden.</summary>
    public void Play(float lifeTime = 1.5f)
    {
        Stop();
        if (!Owner.ActiveInHierarchy)
            return;
        _secondsLeft = lifeTime;
        effect.SetActive(true);
    }

    public void Stop()
    {
        _secondsLeft = 0;
        effect.Live()?.SetActive(false);
    }

    protected override void OnFrame()
    {
        if (_secondsLeft > 0 && (_secondsLeft -= Time.Delta) <= 0)
            Stop();
    }

    protected override void OnDisabled() => Stop();
}
