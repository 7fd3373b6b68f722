using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Battle.Simulation.Synergies;
using Tactorix.Match.Participants;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Headless;

/// <summary>Lets the armies fight it out unseen: the battle's seed and the players' records decide.</summary>
public sealed class FoughtBattles(IModeDataProvider mode) : IBattleJudge
{
    public BattleVerdict Judge(SocketsBattleData battle, IReadOnlyDictionary<string, SocketsPlayerData> players)
    {
        var fight = new Fight(Army(players[battle.opponents[0]]), Army(players[battle.opponents[1]]));
        var field = new FieldController(
            new FieldDataProviderForLauncher(BattleSeed.FromText(battle.seed), null), new Synergies(mode), new DefaultTimeline(new ConfigTimescaleProvider()),
            FightVisualType.NoVisual);
        var verdict = new BattleVerdict("", []);
        BattleResultCalculator.Fight(field, fight, mode.BattlePhaseDurationInSeconds()).Done(end =>
        {
            if (end.WinningSide != ArmySide.NoSide)
                verdict = new(
                    battle.opponents[end.WinningSide == ArmySide.Left ? 0 : 1], end.RemainingMobs.ConvertAll(unit => unit.GetData()!.MonsterUid));
        });
        return verdict;
    }

    private IReadOnlyDictionary<BattlePosition, IHandMonster> Army(SocketsPlayerData record)
    {
        var player = new ServerParticipant(record.profile_id, mode, isLocal: false);
        player.UpdateParticipant(record);
        return player.GetArmy();
    }

    private sealed class Fight(IReadOnlyDictionary<BattlePosition, IHandMonster> left, IReadOnlyDictionary<BattlePosition, IHandMonster> right)
        : IFightDataProvider
    {
        private readonly Dictionary<BattlePosition, IHandMonster> _right =
            right.ToDictionary(unit => BattlePosition.GetMirrorPosition(unit.Key, 4), unit => unit.Value);

        public IReadOnlyDictionary<BattlePosition, IHandMonster> GetUnitsBySide(ArmySide side) => side == ArmySide.Left ? left : _right;

        public ITimer GetBattleTimer() => throw new NotSupportedException("The calculator brings its own");
    }

    private sealed class Synergies(IModeDataProvider mode) : ISynergyControllerFabric
    {
        public ISynergyController CreateSynergyController(IFieldController fieldController) => mode.GetSynergyToUse() == SynergyType.No
            ? new NoSynergyController(fieldController)
            : new SynergyController(fieldController, null, useWarlordSynergy: false, withHand: false);
    }
}
