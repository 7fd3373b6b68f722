using System.IO.Compression;
using Enginekit.Platform;

namespace Enginekit;

/// <summary>The resources in a ZIP file, by lower-case paths.</summary>
internal sealed class ZipFiles : IResourceFiles, IDisposable
{
    private readonly Lock _lock = new(); // pictures are read on other threads
    private readonly ZipArchive _zip;
    private readonly Dictionary<string, ZipArchiveEntry> _entries = [];

    /// <exception cref="IOException">There is no such file.</exception>
    /// <exception cref="InvalidDataException">It is no ZIP file, or a torn one.</exception>
    public ZipFiles(string file)
    {
        // Shared, so that a newer version can replace the file while this one is open.
        _zip = new(new FileStream(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete));
        foreach (var entry in _zip.Entries)
            _entries[entry.FullName.ToLowerInvariant()] = entry;
    }

    /// <summary>Whether an object that was read from the file may read more of it later.</summary>
    public bool IsStillNeeded { get; private set; }

    public bool Has(string file) => _entries.ContainsKey(file);

    public Stream Open(string file)
    {
        var entry = _entries[file];
        lock (_lock)
        {
            using var packed = entry.Open();
            return new UnpackedFile(packed, (int)entry.Length);
        }
    }

    public Func<Stream> Lasting(string file)
    {
        IsStillNeeded = true;
        return () => Open(file);
    }

    public IEnumerable<string> Below(string folder) => _entries.Keys.Where(k => k.StartsWith(folder, StringComparison.Ordinal));

    public void Dispose()
    {
        lock (_lock)
            _zip.Dispose();
    }

    /// <summary>
    /// Outside the managed heap: a hundred pictures of figures would otherwise cause full collections while the game starts.
    /// </summary>
    private sealed unsafe class UnpackedFile : UnmanagedMemoryStream
    {
        private readonly PixelMemory _memory;

        public UnpackedFile(Stream packed, int length)
        {
            _memory = new(length);
            packed.ReadAtLeast(_memory.GetSpan(), length, throwOnEndOfStream: false);
            Initialize((byte*)_memory.Pin().Pointer, length, length, FileAccess.Read);
        }

        protected override void Dispose(bool disposing)
        {
            base.Dispose(disposing);
            ((IDisposable)_memory).Dispose();
        }
    }
}
