/*
 * Maps each kind of response to the parts of a player that it updates, and passes these to the
 * event handler one by one. It keeps no record of requests; PlayerSocketEventResolver derives from
 * it, reuses the table and adds that record.
 */
using Tactorix.Match.Transport.Records;
using static Tactorix.Match.Transport.Online.Resolvers.EventUpdateTarget;

namespace Tactorix.Match.Transport.Online.Resolvers;

/// <summary>Applies all responses to the match.</summary>
public class DefaultEventResolver(ISocketEventHandler eventHandler) : ISocketEventResolver
{
    /// <summary>
    /// The handler is called in the order of each array. PlayerSocketEventResolver also reads the
    /// table to see what a later request will replace, so a missing target affects both.
    /// </summary>
    private static readonly Dictionary<SocketEventType, EventUpdateTarget[]> _eventData = new()
    {
        [SocketEventType.BuyUnit] = [Unit, Desk, Hand, EventUpdateTarget.Shop, Coins],
        [SocketEventType.BuySlot] = [Coins, DeskSlots, SlotPrice],
        [SocketEventType.SellUnit] = [Coins, Hand, Desk],
        [SocketEventType.ChangUnitPosition] = [Hand, Desk],
        [SocketEventType.UpdateHandAndDesk] = [Hand, Desk],
        [SocketEventType.AddUnit] = [Unit, Hand, Desk],
        [SocketEventType.AddCoins] = [Coins],
        [SocketEventType.RefreshShop] = [EventUpdateTarget.Shop, Coins],
        [SocketEventType.SwitchShopLock] = [EventUpdateTarget.Shop],
    };

    /// <summary>
    /// Nothing to remember, as no response is skipped here.
    /// </summary>
    public virtual void RegisterEvent(SocketEventType eventType, int revision, string eventUid)
    {
    }

    public virtual void ResolveEvent(SocketEventType eventType, SocketsServerResponse serverResponse)
    {
        foreach (var target in TargetsOf(eventType))
            eventHandler.HandleEvent(target, serverResponse);
    }

    public virtual void DisposeEventOnError(string eventUid)
    {
    }

    /// <summary>
    /// LeaveMatch, BattleResult and AddRounds have no entry and get an empty array, so callers can
    /// loop without a null check.
    /// </summary>
    protected static EventUpdateTarget[] TargetsOf(SocketEventType eventType) => _eventData.GetValueOrDefault(eventType, []);

    protected void Handle(EventUpdateTarget target, SocketsServerResponse serverResponse) =>
        eventHandler.HandleEvent(target, serverResponse);
}
