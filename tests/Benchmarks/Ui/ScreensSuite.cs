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
    private const int Pieces = 500, Promotion = 40;
    private const double FrameMilliseconds = 16;

    public override void Run()
    {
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
        game.GrantEquipment(string.Join(' ', Enumerable.Range(0, Pieces).Select(i => items[i % items.Count].UID).CountBy(uid => uid).Select(stack => $"{stack.Key}*{stack.Value}")));
        game.EditProfile(profile =>
        {
            foreach (var (_, friend) in profile.Bits["ArmyBit"]!["collection"]!.AsObject())
                friend!["promote_num"] = Promotion;
        });
    }

    /// <summary>Bytes that nine of ten frames stay within, once warm: now and then one talks to the server.</summary>
    private static long BytesOfFrame(Action before)
    {
        var bytes = new long[2000];
        for (var i = 0; i < bytes.Length; i++)
        {
            var start = GC.GetAllocatedBytesForCurrentThread();
            before();
            Enginekit.Engine.Step(ServedGame.Frame);
            bytes[i] = GC.GetAllocatedBytesForCurrentThread() - start;
        }
        return bytes.Skip(bytes.Length / 2).Order().ElementAt(bytes.Length * 9 / 20);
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
