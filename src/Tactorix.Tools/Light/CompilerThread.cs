namespace Tactorix.Tools.Light;

/// <summary>On this thread the runtime compiles code again that has run often.</summary>
internal static class CompilerThread
{
    private const string Threads = "/proc/self/task", Name = ".NET Tiered Com"; // the system keeps 15 letters

    /// <summary>Zero while there is no such thread, and where the system doesn't measure threads separately.</summary>
    public static TimeSpan ProcessorTime
    {
        get
        {
            var thread = Directory.Exists(Threads)
                ? Directory.GetDirectories(Threads).FirstOrDefault(thread => Read(thread, "comm").TrimEnd() == Name)
                : null;
            return thread != null && long.TryParse(Read(thread, "schedstat").Split(' ')[0], out var nanoseconds)
                ? TimeSpan.FromMicroseconds(nanoseconds / 1000.0)
                : default;
        }
    }

    private static string Read(string thread, string file)
    {
        try
        {
            return File.ReadAllText(Path.Combine(thread, file));
        }
        catch (IOException)
        {
            return ""; // it has just ended
        }
    }
}
