namespace Tactorix.Ui.Effects.Particles;

/// <summary>
/// An effect that is part of a screen and disabled until it is played. It does not play again when the screen is shown again.
/// </summary>
public sealed class OneShotEffect : SceneNode
{
    private SceneItem effect = null!; // from the blueprint
    private float _secondsLeft;

    /// <summary>Restarts the effect. Does nothing while the screen is hidden.</summary>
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
