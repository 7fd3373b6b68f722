/*
 * Lists the kinds by which live events are sorted and named in actions.
 */
namespace Tactorix.Events.MiniEvents;

public enum MiniEventType
{
    QuestMiniEvent = 0,
    QuestChainMiniEvent = 1,
    BundleMiniEvent = 2,
    ChainMiniEvent = 3,
    ShopMiniEvent = 4,
    ExchangeCode = 5,
    Unidentified = 6,
    RouletteMiniEvent = 7,
    LoginBonus = 8,
}
