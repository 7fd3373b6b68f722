using System.Collections;

namespace Tactorix.Foundation.Async;

// Delayed procedures that are known by a number: they can be cancelled, and stopped and resumed all together.
public partial class Initializer
{
    private static readonly Dictionary<int, WaitProc> ProcPool = [];

    private static int _curMaxId;
    private static bool _isStopped;

    public static Routine WaitForProcedure(float time, Action procedure, string procName = "") =>
        Run(Perform(Remember(time, procedure, procName), unscaled: false));

    /// <summary>Waits in unscaled time, then runs the procedure. Returns the id that cancels it.</summary>
    public static int WaitForProcedureUnscaled(float time, Action procedure, string procName = "")
    {
        var id = Remember(time, procedure, procName);
        Run(Perform(id, unscaled: true));
        return id;
    }

    public static void CancelDelayedProcedure(int procId) => ProcPool.Remove(procId);

    /// <summary>Stops every routine on the frame host, no matter who started it. Only procedures can be resumed.</summary>
    public static void StopAllDelayedProcedures()
    {
        Log.Info("StopAllDelayedProcedures");
        instance.StopRoutines();
        foreach (var proc in ProcPool.Values)
            proc.StopTime = DateTimeModule.now;
        _isStopped = true;
    }

    /// <summary>Lets the procedures of the last stop wait for the rest of their time, in scaled seconds.</summary>
    public static void ResumeAllDelayedProcedures()
    {
        if (!_isStopped)
            return;
        _isStopped = false;
        foreach (var (id, proc) in ProcPool.ToList())
        {
            proc.Time = Math.Max(0, proc.Time - (float)(proc.StopTime - proc.StartTime).TotalSeconds);
            proc.StartTime = DateTimeModule.now;
            Run(Perform(id, unscaled: false));
        }
    }

    private static int Remember(float time, Action procedure, string name)
    {
        ProcPool.Add(++_curMaxId, new()
        {
            StartTime = DateTimeModule.now,
            Time = time,
            Procedure = procedure,
            Name = name.Length > 0 ? name : MyUtil.GetNewGuidString(),
        });
        return _curMaxId;
    }

    private static IEnumerator Perform(int id, bool unscaled)
    {
        var proc = ProcPool[id];
        yield return unscaled ? Wait.RealSeconds(proc.Time) : Wait.Seconds(proc.Time);
        if (!ProcPool.ContainsKey(id))
            yield break; // cancelled
        try
        {
            proc.Procedure();
        }
        finally
        {
            ProcPool.Remove(id);
        }
    }

    /// <summary>One procedure that has neither run nor been cancelled.</summary>
    private sealed class WaitProc
    {
        public required Action Procedure { get; init; }

        /// <summary>Identifies the procedure in a debugger.</summary>
        public required string Name { get; init; }

        public required float Time { get; set; }

        public required DateTime StartTime { get; set; }

        public DateTime StopTime { get; set; }
    }
}
