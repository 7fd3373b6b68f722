using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Transport.Local;

/// <summary>Receives the events of a match's rounds, and decides when the match is over.</summary>
public interface ILocalMatchHost
{
    /// <summary>The shops are about to get their first offers.</summary>
    void BeforeFirstShopRefresh()
    {
    }

    void InvokeOnRoundUpdated(SocketsRoundData currentRound)
    {
    }

    void InvokeOnPhaseStarted(RoundPhasesData currentPhase)
    {
    }

    void InvokeOnPhaseFinished(RoundPhases currentPhase)
    {
    }

    void InvokeOnPlayerUpdated(string id, SocketsPlayerData data)
    {
    }

    void InvokeOnShopUpdated(string id, SocketsPlayerShopData shop)
    {
    }

    void InvokeOnSlotsPriceUpdate(string id, int slotPrice)
    {
    }

    void InvokeOnBattleUpdated(SocketsBattleData battle)
    {
    }

    /// <summary>Whether the match is over; then no further round begins.</summary>
    bool CheckBattleEnded(bool isSurrender);

    /// <summary>Lets the two players of a test match change places.</summary>
    void SwapPlayersTest()
    {
    }
}
