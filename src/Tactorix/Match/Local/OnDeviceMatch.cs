using Tactorix.Battle.Simulation.Board;
using Tactorix.Match.Headless;
using Tactorix.Match.Pool;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Tutorial;

namespace Tactorix.Match.Local;

/// <summary>
/// A match together with the side that runs it, both on this device. The kinds of offline match differ in what they give it.
/// </summary>
internal sealed class OnDeviceMatch
{
    public OnDeviceMatch(
        IBattleController battleController, IModeDataProvider mode, IRandomProvider random, ITimeProvider time, ILocalMonsterPool pool,
        ILocalServerAiDecider ai, ILocalParticipantsInfoProvider participants, ILocalServerUnitDataProvider enemyUnits, bool isTest = false)
    {
        var playerId = participants.GetPlayerInfo().Id;
        Shop = new(mode, pool);
        var data = new LocalMatchData(mode, random, Shop, new PlayerUnitDataProvider(), enemyUnits, playerId);
        Emulator = new(mode, ai, Shop, participants, data, LocalMatchTimer.CreateNew(), isTest, new FoughtBattles(mode));
        Match = new(Emulator, playerId, mode, time, random, battleController);
    }

    public LocalShopController Shop { get; }

    public LocalServerEmulator Emulator { get; }

    public ServerMatch Match { get; }

    /// <summary>Lets the tutorial pause and steer the match.</summary>
    public void GiveTo(ITutorialMatchController tutorial, TutorialTimeProvider time, ITutorialAiController? ai)
    {
        var phases = Emulator.GetPhaseController();
        tutorial.SetMatchControllers(new LocalPauseWrapper(phases, time), ai, Shop, new TutorialPhaseController(phases));
    }
}
