using Tactorix.Economy.Shop;
using Tactorix.Net;
using Tactorix.Net.Summons;

namespace Tactorix.Player.Summons;

// The game server draws what a summon gives.
public sealed partial class SummonModule
{
    /// <summary>
    /// Asks for the draw of a lot. It waits until the server has heard of the last summon and of promotions, for these change what can be drawn.
    /// </summary>
    /// <param name="onGetSummon">Gets the draw, or null with the error.</param>
    public void RequestSummon(ISummonLot lot, Action<MvlError, SummonDraw?> onGetSummon)
    {
        if (_countActiveApplySummonUpdates > 0)
            Initializer.WaitForCondition(() => _countActiveApplySummonUpdates == 0, Send);
        else
            Send();

        void Send() => ProfileHandler.Instance.WhenSent(() => SendRequest(lot, onGetSummon));
    }

    private static void SendRequest(ISummonLot lot, Action<MvlError, SummonDraw?> onGetSummon)
    {
        var (count, group) = (lot.IsMultiplied ? lot.Multiplier : 1, lot.SummonPageType == SummonPageType.equip ? "equip" : "monster");
        if (lot.IsSpecialSummon)
            SummonHandler.Instance.GetSpecialSummons(new(count, group), onGetSummon);
        else
            SummonHandler.Instance.GetSummons(new(lot.Id, count, group), onGetSummon);
    }
}
