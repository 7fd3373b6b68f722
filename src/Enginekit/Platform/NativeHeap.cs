using System.Runtime.InteropServices;

namespace Enginekit.Platform;

/// <summary>
/// Tunes the native heap that drivers and libraries use. By default, glibc keeps even large freed blocks, such as pictures.
/// </summary>
internal static unsafe partial class NativeHeap
{
    private const int LargePage = 2 << 20, WorthLargePages = 512 << 10, AdviseLargePages = 14;

    private const int TrimThreshold = -1, MapThreshold = -3, MostArenas = -8;

    private static readonly bool IsGlibc = OperatingSystem.IsLinux() && NativeLibrary.TryLoad("libc.so.6", out var library)
        && NativeLibrary.TryGetExport(library, "malloc_trim", out _);

    /// <summary>From now on, large blocks are allocated directly from the system, and threads share arenas for small ones.</summary>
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
    /// Allocates zeroed memory, in huge pages where the system supports them: on a virtual machine, page faults may take longer than
    /// decoding the picture.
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
