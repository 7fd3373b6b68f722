using Tactorix.Economy.Offers;
using Tactorix.Events.MiniEvents;

namespace Tactorix.Events.Views;

/// <summary>An entry of the events' list: an event, or the groups of offers that share a page.</summary>
public sealed record MiniEventEntity
{
    public MiniEventEntity(MiniEventData miniEventData) => (Type, MiniEventData) = (MiniEventEntityType.Event, miniEventData);

    public MiniEventEntity(IReadOnlyList<IBundleGroupData> bundleGroupData) =>
        (Type, BundleGroupData) = (MiniEventEntityType.Bundle, bundleGroupData);

    public MiniEventEntityType Type { get; }

    public MiniEventData? MiniEventData { get; }

    public IReadOnlyList<IBundleGroupData>? BundleGroupData { get; }

    public int Order => MiniEventData?.MiniEventConfigData.Order ?? BundleGroupData![0].StaticData.Order;

    public bool IsExhausted => MiniEventData?.IsExhausted ?? BundleGroupData![0].IsExhausted;
}
