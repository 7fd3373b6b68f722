using System.Runtime.InteropServices;

namespace Enginekit.Platform;

/// <summary>The memory that drivers and libraries take. The C library of Linux would keep what they give back, a picture's megabytes too.</summary>
internal static unsafe partial class NativeHeap
{
    private const int LargePage = 2 << 20, WorthLargePages = 512 << 10, AdviseLargePages = 14;

    private const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8;

    private static readonly bool IsGlibc = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library) && NativeLibrary.TryGetExport(library, "malloc_trim", out _);

    /// <summary>From now on large blocks come straight from the system, and threads share their small ones.</summary>
    public static void KeepSmall()
    {
        if (!IsGlibc)
            return;
        _ = mallopt(MapThreshold, 256 << 10);
        _ = mallopt(TrimThreshold, 16 << 20); // a software driver allocates this much for each frame
        _ = mallopt(MostArenas, 2);
    }

    /// <summary>Gives free pages back to the system.</summary>
    public static void Trim()
    {
        if (IsGlibc)
            _ = malloc_trim(0);
    }

    /// <summary>
    /// Memory that is all 0, in the system's large pages if it has them: a virtual machine may take longer to hand out the small ones of
    /// a picture than the picture takes to decode.
    /// </summary>
    public static byte* TakeBlock(int length)
    {
        var isLarge = length >= WorthLargePages;
        var size = isLarge ? ((nuint)length + LargePage - 1) / LargePage * LargePage : (nuint)length;
        var block = (byte*)NativeMemory.AlignedAlloc(size, isLarge ? LargePage : (nuint)sizeof(nint));
        if (isLarge && IsGlibc)
            _ = madvise(block, size, AdviseLargePages);
        NativeMemory.Clear(block, (nuint)length);
        return block;
    }

    public static void ReturnBlock(byte* block) => NativeMemory.AlignedFree(block);

    [LibraryImport("libc.so.6")]
    private static partial int madvise(byte* block, nuint size, int advice);

    [LibraryImport("libc.so.6")]
    private static partial int mallopt(int option, int value);

    [LibraryImport("libc.so.6")]
    private static partial int malloc_trim(nuint keep);
}
