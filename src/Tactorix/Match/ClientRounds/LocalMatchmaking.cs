namespace Tactorix.Match.ClientRounds;

// The classes of this folder run rounds on the client alone. No match does so today: each has a match side.

/// <summary>Pairs the players of a round.</summary>
public interface IMatchmaking
{
    List<BattleData> GetBattleMatches();
}

/// <summary>Two armies that meet. A shadow only lends its army: neither coins nor damage reach its owner.</summary>
public readonly record struct BattleData(
    IParticipantController participant1, bool isParticipant1Shadow, IParticipantController participant2, bool isParticipant2Shadow);

/// <summary>Pairs the remaining players in each round, the local player first. An odd one fights a copy of another player's army.</summary>
/// <remarks>Not used yet. For matches without a match side.</remarks>
public sealed class LocalMatchmaking(IParticipantsContainer participants) : IMatchmaking
{
    private int _rotationNumber;

    public List<BattleData> GetBattleMatches()
    {
        var all = participants.GetParticipantControllers();
        var local = participants.GetLocalParticipantController();
        var waiting = all.Where(controller => controller != local && !controller.GetParticipant().IsDead()).Reverse().ToList();
        if (local != null)
            waiting.Insert(0, local);
        var battles = new List<BattleData>();
        while (waiting.Count > 0)
        {
            var first = Take(waiting, 0);
            var isShadow = waiting.Count == 0;
            if (isShadow)
                waiting.Add(all[_rotationNumber % all.Count]);
            battles.Add(new(first, false, Take(waiting, _rotationNumber % waiting.Count), isShadow));
        }
        _rotationNumber++;
        return battles;
    }

    private static IParticipantController Take(List<IParticipantController> waiting, int index)
    {
        var taken = waiting[index];
        waiting.RemoveAt(index);
        return taken;
    }
}
