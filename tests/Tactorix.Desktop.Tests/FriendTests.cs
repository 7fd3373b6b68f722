/*
 * Puts each collectible friend into a fight and searches the fight's log for the use of its skill.
 * All fights share one FightLab, while Note gathers the errors logged meanwhile. The constructor
 * subscribes before the lab opens and Dispose unsubscribes after it closes, so errors from both
 * are heard too.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Headless;
using Tactorix.Tools.Fights;

namespace Tactorix.Desktop.Tests;

public sealed class FriendTests : IDisposable
{
    private const int Radlin = 17;

    private readonly List<string> _errors = [];
    private readonly FightLab _lab;

    public FriendTests()
    {
        Log.Received += Note;
        _lab = new(BuiltContent.Folder);
    }

    public void Dispose()
    {
        _lab.Dispose();
        Log.Received -= Note;
    }

    [Fact]
    public void Every_friend_gets_round_to_its_party_piece()
    {
        // The list is complete before anything is asserted, so one failure names all idle friends.
        var idle = MonsterDataHelper.MonstersList
            .Where(monster => monster.CanCollect && !UsesItsSkill(monster))
            .Select(monster => monster.image).ToList();

        Assert.True(idle.Count == 0, string.Join('\n', idle));
        Assert.True(_errors.Count == 0, string.Join('\n', _errors));
    }

    private bool UsesItsSkill(MonsterStaticData friend)
    {
        var log = new List<string>();
        _lab.Fight([At(friend.monsterId, 3, 1), At(Radlin, 3, 2)], [At(Radlin, 4, 1), At(Radlin, 4, 2)], 1, log.Add, withSynergies: true);
        // Only the left side counts. When Radlin itself is on trial, either of the two on the left
        // will do.
        return log.Exists(line => line.Contains($"Left {friend.image} uses its skill", StringComparison.Ordinal));
    }

    private static FightMonsterData At(int id, int x, int y) => new() { id = id, pos = new(x, y) };

    private void Note(string text, string trace, LogType type)
    {
        if (type is not (LogType.Log or LogType.Warning))
            _errors.Add(text);
    }
}
