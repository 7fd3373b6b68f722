using System.Runtime.InteropServices;

namespace Tactorix.Tools.Light;

/// <summary>The processor time of the calling thread, which other programs don't stretch as they do the time of the day.</summary>
internal static partial class MainThread
{
    private const int ThreadClock = 3;

    public static TimeSpan ProcessorTime
    {
        get
        {
            if (!OperatingSystem.IsLinux())
                return Environment.CpuUsage.TotalTime; // of all threads
            _ = clock_gettime(ThreadClock, out var time);
            return TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromMicroseconds(time.Nanoseconds / 1000.0);
        }
    }

    [LibraryImport("libc.so.6")]
    private static partial int clock_gettime(int clock, out Moment time);

    [StructLayout(LayoutKind.Sequential)]
    private struct Moment
    {
        public nint Seconds, Nanoseconds;
    }
}
