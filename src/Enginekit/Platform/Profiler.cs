namespace Enginekit;

/// <summary>Counts the managed memory, for tools that developers switch on.</summary>
public static class Profiler
{
    /// <summary>Off in the game as it is shipped.</summary>
    public static bool Enabled { get; set; }

    /// <summary>In bytes.</summary>
    public static long UsedHeap => GC.GetTotalMemory(forceFullCollection: false);

    /// <summary>What the heap holds of the machine's memory, in bytes.</summary>
    public static long ReservedHeap => Math.Max(GC.GetGCMemoryInfo().TotalCommittedBytes, UsedHeap);
}
