using SkiaSharp;

namespace Enginekit.Platform;

/// <summary>
/// Collects the garbage of loading in the first quiet moment. It would otherwise stay, since an idle game allocates nothing.
/// </summary>
internal sealed class HeapCare
{
    private const long Worthwhile = 12 << 20, Quiet = 1 << 20;
    private const double Interval = 2, LeastPause = 10;

    private long _allocated, _tidied;
    private double _sinceLook, _sinceTidied = LeastPause;

    /// <summary>Returns true when it is time to <see cref="Collect"/>.</summary>
    /// <param name="isBusy">The player would feel a late frame.</param>
    public bool IsDue(double seconds, bool isBusy)
    {
        _sinceTidied += seconds;
        if ((_sinceLook += seconds) < Interval || isBusy)
            return false;
        var lately = GC.GetTotalAllocatedBytes() - _allocated;
        _allocated = _allocated + lately;
        _sinceLook = 0;
        return lately <= Quiet && _sinceTidied >= LeastPause && GC.GetGCMemoryInfo().TotalCommittedBytes >= _tidied + Worthwhile;
    }

    public void Collect()
    {
        SKGraphics.PurgeAllCaches(); // they keep fonts whose packages have gone
        GC.Collect(2, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        NativeHeap.Trim();
        _tidied = GC.GetGCMemoryInfo().TotalCommittedBytes;
        _sinceTidied = 0;
    }
}
