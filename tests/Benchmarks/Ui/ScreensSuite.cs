using System.Diagnostics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Meta.Equipment;
using Tactorix.Player.Army;
using Tactorix.Tools.Harness;
using Tactorix.Tools.Tours;

namespace Benchmarks.Ui;

/// <summary>The screens around the match for a player who has much: 60 friends and 500 pieces of every kind.</summary>
public sealed partial class ScreensSuite : Suite
{
    private const int Pieces = 500, Promotion = 40, Round = 400;
    private const double FrameMilliseconds = 16;

    public override void Run()
    {
        ReadInOtherShapes();
        MeasureWindows();
        Log.Handler = new QuietLog();
        using var game = new ServedGame();
        game.Start();
        Enrich(game);
        MeasureForge(game);
        MeasureFriends(game);
        MeasureBank(game);
        MeasureJourney(game);
    }

    private static void Enrich(ServedGame game)
    {
        UserArmyModule.instance.EnableToPromote([.. MonsterDataHelper.MonstersCanCollect.Select(friend => friend.monsterId)]);
        var items = EquipDataHelper.GetAllItems(useLock: false);
        game.GrantEquipment(string.Join(' ', Enumerable.Range(0, Pieces)
            .Select(i => items[i % items.Count].UID)
            .CountBy(uid => uid)
            .Select(stack => $"{stack.Key}*{stack.Value}")));
        game.EditProfile(profile =>
        {
            foreach (var (_, friend) in profile.Bits["ArmyBit"]!["collection"]!.AsObject())
                friend!["promote_num"] = Promotion;
        });
    }

    /// <summary>There and back again, for a list that is scrolled: each round has the same frames.</summary>
    private static float Swing(int frame) => Math.Abs(frame % Round - Round / 2) * 2f / Round;

    /// <summary>
    /// The most that a frame allocates every round, once warm. Allocations of a single round come from requests to the server.
    /// </summary>
    private static long BytesOfFrame(Action before)
    {
        const int WarmUp = 2, Rounds = 4;
        var bytes = Enumerable.Repeat(long.MaxValue, Round).ToArray();
        for (var i = 0; i < (WarmUp + Rounds) * Round; i++)
        {
            var start = GC.GetAllocatedBytesForCurrentThread();
            before();
            Enginekit.Engine.Step(ServedGame.Frame);
            if (i >= WarmUp * Round)
                bytes[i % Round] = Math.Min(bytes[i % Round], GC.GetAllocatedBytesForCurrentThread() - start);
        }
        return bytes.Max();
    }

    /// <summary>The best of several runs, since other work on the machine only ever adds.</summary>
    private static double Milliseconds(Action run, Action between)
    {
        var best = double.MaxValue;
        for (var i = 0; i < 8; i++)
        {
            var start = Stopwatch.GetTimestamp();
            run();
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
            between();
        }
        return best;
    }
}
