namespace Tactorix.Journey;

public interface IAnimationActor
{
    void Show();

    void Hide();
}

/// <summary>Pops up at its target for a moment. Its blueprint leaves it switched off.</summary>
public sealed class BaseAnimationActor : SceneNode, IAnimationActor
{
    // From the blueprint.
    private Transform _target = null!;
    private float _hideDelay = 2;

    private Routine? _hideCoroutine;

    /// <summary>Does nothing while it is showing.</summary>
    public void Show()
    {
        if (_hideCoroutine != null)
            return;
        Transform.Position = _target.Position;
        Owner.SetActive(true);
        if (Owner.ActiveInHierarchy)
            _hideCoroutine = RunRoutine(Initializer.After(Wait.Seconds(_hideDelay), Hide));
        else
            Hide();
    }

    public void Hide() => Owner.SetActive(false);

    protected override void OnStarted()
    {
        if (_hideCoroutine == null)
            Hide();
    }

    // Also when its window goes, which ends the routine without running it.
    protected override void OnDisabled()
    {
        _hideCoroutine?.Stop();
        _hideCoroutine = null;
    }
}
