using System.Collections;
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Ui.Framework.Counters;

namespace Tactorix.Ui.Effects.Flights;

/// <summary>Holds the counter on its item until the flying icons have reached it, then lets it count up.</summary>
public class AutoResourceContainerAnimator : SceneNode
{
    private const float UntilArrival = 1.1f;

    private AbstractResourceContainer? _autoResourceContainer;

    public AbstractResourceContainer AutoResourceContainer =>
        _autoResourceContainer != null ? _autoResourceContainer : _autoResourceContainer = Get<AbstractResourceContainer>()!;

    /// <summary>Shows the current amount and holds it. Call it before the player receives the resource.</summary>
    public void InitContainer(ResourceType resource, bool ignoreHolding = true)
    {
        if (ignoreHolding)
            AutoResourceContainer.Init(resource);
        AutoResourceContainer.UpdateResource(animate: false, useEffect: false, ignoreHolding);
        AutoResourceContainer.Hold();
    }

    /// <summary>A routine that flies icons to the counter and then lets it count up. The caller starts it.</summary>
    public IEnumerator AnimateChange(
        Vector3 fromPosition, int elementCount = 5, float delay = 0, Action? onChangeComplete = null, Action? onStartResourceCollect = null)
    {
        var counter = AutoResourceContainer;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        ResourceFlyController.ShowEffect(
            counter.Resource, elementCount, fromPosition, counter.ResourcePosition,
            counter.Resource.ToString(), startResourceCollect: onStartResourceCollect);
        yield return Wait.Seconds(UntilArrival);
        counter.Release(animate: true, useEffect: false, counter.IsDisplayedMaxCount).Always(() => onChangeComplete?.Invoke());
    }
}
