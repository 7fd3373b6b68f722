using System.Buffers;
using System.Runtime.InteropServices;

namespace Enginekit;

/// <summary>
/// Bytes of a large picture outside the managed heap. They are free at once when the GPU has them: a game at rest allocates nothing,
/// so that its heap would keep them for ever.
/// </summary>
internal sealed unsafe class PixelMemory(int length) : MemoryManager<byte>
{
    private void* _start = NativeMemory.Alloc((nuint)length);

    ~PixelMemory() => Dispose(false);

    public override Span<byte> GetSpan() => _start == null ? throw new ObjectDisposedException(nameof(PixelMemory)) : new(_start, length);

    public override MemoryHandle Pin(int elementIndex = 0) => new((byte*)_start + elementIndex); // it never moves

    public override void Unpin()
    {
    }

    protected override void Dispose(bool disposing)
    {
        NativeMemory.Free(_start);
        _start = null;
    }
}
