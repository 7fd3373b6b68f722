using System.Globalization;
using System.Runtime.InteropServices;

namespace Tactorix.Tools.Light;

/// <summary>The calling thread's time, without what other programs on the machine take away from it.</summary>
internal static partial class MainThread
{
    private const int ThreadClock = 3;
    private const string Schedule = "/proc/thread-self/schedstat";

    /// <summary>Of all threads if the system doesn't measure them separately.</summary>
    public static TimeSpan ProcessorTime
    {
        get
        {
            if (!OperatingSystem.IsLinux())
                return Environment.CpuUsage.TotalTime;
            _ = clock_gettime(ThreadClock, out var time);
            return TimeSpan.FromSeconds(time.Seconds) + TimeSpan.FromMicroseconds(time.Nanoseconds / 1000.0);
        }
    }

    /// <summary>How long the calling thread could have run while other work had the processors.</summary>
    public static TimeSpan Queued => File.Exists(Schedule)
        ? TimeSpan.FromMicroseconds(long.Parse(File.ReadAllText(Schedule).Split(' ')[1], CultureInfo.InvariantCulture) / 1000.0)
        : default;

    [LibraryImport("libc.so.6")]
    private static partial int clock_gettime(int clock, out Moment time);

    [StructLayout(LayoutKind.Sequential)]
    private struct Moment
    {
        public nint Seconds, Nanoseconds;
    }
}
