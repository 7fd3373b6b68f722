using System.Buffers;
using System.IO.MemoryMappedFiles;

namespace Enginekit.Platform;

/// <summary>
/// Bytes of a large picture, all 0 at first, straight from the system and back to it as soon as the GPU has them. A game at rest allocates nothing,
/// so the managed heap would keep them for ever, and the native one keeps what the decoding threads give back.
/// </summary>
internal sealed unsafe class PixelMemory : MemoryManager<byte>
{
    private readonly int _length;
    private readonly MemoryMappedFile _pages;
    private readonly MemoryMappedViewAccessor _view;
    private byte* _start;

    public PixelMemory(int length)
    {
        _length = length;
        _pages = MemoryMappedFile.CreateNew(null, length);
        _view = _pages.CreateViewAccessor();
        _view.SafeMemoryMappedViewHandle.AcquirePointer(ref _start);
    }

    public override Span<byte> GetSpan() => _start == null ? throw new ObjectDisposedException(nameof(PixelMemory)) : new(_start, _length);

    public override MemoryHandle Pin(int elementIndex = 0) => new(_start + elementIndex); // it never moves

    public override void Unpin()
    {
    }

    protected override void Dispose(bool disposing)
    {
        if (!disposing || _start == null)
            return;
        _start = null;
        _view.SafeMemoryMappedViewHandle.ReleasePointer();
        _view.Dispose();
        _pages.Dispose();
    }
}
