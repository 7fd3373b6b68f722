using System.Collections;
using System.Numerics;
using Tactorix.Config.Currencies;
using Tactorix.Ui.Framework.Counters;

namespace Tactorix.Ui.Effects.Flights;

/// <summary>Keeps the counter on its item still until what was won has flown into it.</summary>
public class AutoResourceContainerAnimator : SceneNode
{
    private const float UntilArrival = 1.1f;

    private AbstractResourceContainer? _autoResourceContainer;

    public AbstractResourceContainer AutoResourceContainer =>
        _autoResourceContainer != null ? _autoResourceContainer : _autoResourceContainer = Get<AbstractResourceContainer>()!;

    /// <summary>Shows the present amount and stops there. Call it before the player is given more.</summary>
    public void InitContainer(ResourceType resource, bool ignoreHolding = true)
    {
        if (ignoreHolding)
            AutoResourceContainer.Init(resource);
        AutoResourceContainer.UpdateResource(animate: false, useEffect: false, ignoreHolding);
        AutoResourceContainer.Hold();
    }

    /// <summary>Steps for a routine of the caller's: icons fly to the counter, which then counts up.</summary>
    public IEnumerator AnimateChange(
        Vector3 fromPosition, int elementCount = 5, float delay = 0, Action? onChangeComplete = null, Action? onStartResourceCollect = null)
    {
        var counter = AutoResourceContainer;
        if (delay > 0)
            yield return Wait.Seconds(delay);
        ResourceFlyController.ShowEffect(
            counter.Resource, elementCount, fromPosition, counter.ResourcePosition, counter.Resource.ToString(), startResourceCollect: onStartResourceCollect);
        yield return Wait.Seconds(UntilArrival);
        counter.Release(animate: true, useEffect: false, counter.IsDisplayedMaxCount).Always(() => onChangeComplete?.Invoke());
    }
}
