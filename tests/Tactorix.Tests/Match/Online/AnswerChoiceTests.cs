/*
 * Checks which parts of a server response are passed on to the game while other requests are still
 * underway. The class is its own event handler: the resolver calls HandleEvent for each part it
 * lets through, and the names collect in _told, whose order is checked as well. A last case tests
 * the latency estimate by itself.
 */
using Tactorix.Match.Transport.Online;
using Tactorix.Match.Transport.Online.Resolvers;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Tests.Match.Online;

/// <summary>A response doesn't undo what the player has changed since the request.</summary>
public class AnswerChoiceTests : ISocketEventHandler
{
    private readonly List<string> _told = [];

    /// <summary>
    /// With a sale registered after the purchase, Desk, Hand and Coins are held back, as they would
    /// overwrite what the sale has already changed. A sale registered before it holds nothing back,
    /// nor do other players' responses or requests such as LeaveMatch.
    /// </summary>
    [Theory]
    [InlineData("BuyUnit", "me", "Unit Desk Hand Shop Coins")]
    [InlineData("BuyUnit SellUnit", "me", "Unit Shop")] // the response to the sale has the rest
    [InlineData("BuyUnit SellUnit", "foe", "Unit Desk Hand Shop Coins")]
    [InlineData("SellUnit BuyUnit", "me", "Unit Desk Hand Shop Coins")]
    [InlineData("BuyUnit LeaveMatch BattleResult", "me", "Unit Desk Hand Shop Coins")]
    [InlineData("", "me", "Unit Desk Hand Shop Coins")]
    public void A_purchase_response_completes_only_its_own_request(string underway, string player, string expected)
    {
        // "me" is the local player, whose own later requests are the ones that count.
        var resolver = new PlayerSocketEventResolver(this, "me");
        foreach (var request in underway.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            resolver.RegisterEvent(Enum.Parse<SocketEventType>(request), -1, request);
        resolver.ResolveEvent(SocketEventType.BuyUnit, new SocketsBuyUnitResponseData { profile_id = player });
        Assert.Equal(expected, string.Join(' ', _told));
    }

    [Fact]
    public void A_refused_request_holds_nothing_back()
    {
        var resolver = new PlayerSocketEventResolver(this, "me");
        resolver.RegisterEvent(SocketEventType.SellUnit, -1, "me1");
        resolver.RegisterEvent(SocketEventType.UpdateHandAndDesk, -1, "me2");
        // Removes the later request by its uid. Were it still registered, it could hold back parts
        // of the sale's response.
        resolver.DisposeEventOnError("me2");
        resolver.ResolveEvent(SocketEventType.SellUnit, new SocketsSellUnitResponseData { profile_id = "me" });
        Assert.Equal("Coins Hand Desk", string.Join(' ', _told));
    }

    /// <summary>
    /// In the second row 4000 is left out, and the other four average 1000 milliseconds, which is
    /// 1.0 in the seconds that Compute returns.
    /// </summary>
    [Theory]
    [InlineData(0, 5, 5, 5, 5, 5)] // none differs, so none is usual
    [InlineData(1.0, 1000, 1010, 990, 1000, 4000)]
    public void Latency_leaves_out_what_is_unusual(double seconds, params int[] milliseconds) =>
        Assert.Equal(seconds, Latency.Compute([.. milliseconds.Select(sample => TimeSpan.FromMilliseconds(sample))]), 0.01);

    void ISocketEventHandler.HandleEvent(EventUpdateTarget target, SocketsServerResponse serverResponse) => _told.Add(target.ToString());
}
