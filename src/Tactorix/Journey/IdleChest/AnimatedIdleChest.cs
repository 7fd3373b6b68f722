using Tactorix.Assets.Sounds.Library;
using Tactorix.Journey.Services;

namespace Tactorix.Journey.IdleChest;

/// <summary>The basket on the map and in its window, whose look follows how full it is.</summary>
public sealed class AnimatedIdleChest : SceneNode
{
    // From the blueprint.
    private Transform _spawnTransform = null!;
    private ParticleSystem _openEffect = null!;

    private IdleChestAnimatedElement? _element;
    private AnimatedIdleChestFillState _fillState;

    public void Init(IJourneyBlueprintFabric blueprintFabric, AnimatedIdleChestFillState fillState)
    {
        _fillState = fillState;
        if (_element != null)
        {
            if (_element.FillState == fillState)
                return;
            blueprintFabric.Push(_element);
        }
        _element = blueprintFabric.CreateAnimatedElement(fillState, _spawnTransform);
    }

    /// <returns>Resolves at the effect's end; never for an empty chest, which has none.</returns>
    public IPromise PlayOpen() => Steps.When(done =>
    {
        if (_fillState == AnimatedIdleChestFillState.Empty)
            return;
        AudioLibrary.JourneySounds.IdleOpen();
        _openEffect.Owner.SetActive(true);
        _openEffect.Restart();
        JourneyModuleUtils.WaitForProcedure(_openEffect.main.Duration, done);
    });

    public void Show()
    {
        if (this == null)
            Log.Error($"AnimatedIdleChest: no game object! _fillState:{_fillState}");
        else
            Owner.SetActive(true);
    }

    public void Hide() => Owner.SetActive(false);

    public void StartAnimations() => _element.Live()?.StartAnimation();

    public void StopAnimations()
    {
        _openEffect.Stop();
        _element.Live()?.StopAnimation();
    }

    // The effect would play again by itself when the chest comes back.
    protected override void OnDisabled() => _openEffect.Owner.SetActive(false);
}

/// <summary>One look of the basket.</summary>
public sealed class IdleChestAnimatedElement : SceneNode
{
    // From the blueprint.
    private AnimatedIdleChestFillState _fillState;
    private Animator _animator = null!;
    private ParticleSystem? _glowParticles, _starParticles;

    public AnimatedIdleChestFillState FillState => _fillState;

    public void StartAnimation()
    {
        _starParticles.Live()?.Play();
        _glowParticles.Live()?.Play();
        _animator.Enabled = true;
    }

    public void StopAnimation()
    {
        _starParticles.Live()?.Pause();
        _glowParticles.Live()?.Pause();
        _animator.Rebind();
        _animator.Enabled = false;
    }
}
