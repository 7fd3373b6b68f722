using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Ui.Effects.Flights;

namespace Tactorix.Journey.Services;

public interface IJourneyAutoResourceContainerAnimator
{
    /// <summary>Lets pieces fly into the held counter; resolves when it has counted up.</summary>
    IPromise AnimateChange(Vector3 initialPosition, int elementCount, float delay);

    void Hold();

    void SetVisible(bool visible);

    void InitContainer(ResourceType resource, bool ignoreHolding);
}

/// <summary>A counter's animator as the campaign's reward claim uses it.</summary>
public sealed class JourneyAutoResourceContainerAnimator : AutoResourceContainerAnimator, IJourneyAutoResourceContainerAnimator
{
    public IPromise AnimateChange(Vector3 initialPosition, int elementCount, float delay) => Owner.ActiveInHierarchy
        ? Steps.When(done => RunRoutine(AnimateChange(initialPosition, elementCount, delay, done))).Surely(this)
        : Steps.None;

    public void Hold() => AutoResourceContainer.Hold();

    public void SetVisible(bool visible) => Owner.SetActive(visible);
}
