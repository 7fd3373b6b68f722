using System.Buffers;

namespace Enginekit.Platform;

/// <summary>
/// Bytes of a large picture, all 0 at first, straight from the system and back to it as soon as the GPU has them. A game at rest allocates
/// nothing, so the managed heap would never shrink.
/// </summary>
internal sealed unsafe class PixelMemory(int length) : MemoryManager<byte>
{
    private byte* _start = NativeHeap.TakeBlock(length);

    ~PixelMemory() => Dispose(disposing: false); // not every texture is ever sent

    public override Span<byte> GetSpan() => _start == null ? throw new ObjectDisposedException(nameof(PixelMemory)) : new(_start, length);

    public override MemoryHandle Pin(int elementIndex = 0) => new(_start + elementIndex); // it never moves

    public override void Unpin()
    {
    }

    protected override void Dispose(bool disposing)
    {
        NativeHeap.ReturnBlock(_start);
        _start = null;
    }
}
