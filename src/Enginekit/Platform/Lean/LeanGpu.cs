using System.Numerics;
using System.Runtime.InteropServices;
using Enginekit.Platform.OpenGl;

namespace Enginekit.Platform.Lean;

/// <summary>Gathers what all cameras draw, and gives the card only what is seen of it, with only the pictures that this takes.</summary>
internal sealed class LeanGpu : IGpu, IDisposable
{
    private readonly GlCard _card;
    private readonly ParameterCopy _rows = new();
    private readonly List<GpuVertex> _vertices = [];
    private readonly List<Shape> _shapes = [];

    public LeanGpu(GlCard card)
    {
        _card = card;
        Pages = new(card);
        Trimmer = new(Pages, _rows, Calls);
    }

    public PageStore Pages { get; }

    public Trimmer Trimmer { get; }

    public CallList Calls { get; } = new();

    public void Resize(int width, int height)
    {
        _card.Resize(width, height);
        Trimmer.Resize(width, height);
    }

    public int AddTexture(int width, int height, ReadOnlySpan<byte> pixels, int levels) => Pages.Add(width, height, pixels, levels);

    public int AddTexture(PictureFile file) => Pages.Add(file);

    public void Warm(int texture) => Pages.Warm(texture);

    public void ChangeTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels)
    {
        var page = Pages[texture]!;
        page.Cover = null;
        _card.ChangeTexture(page.Name, x, y, width, height, pixels);
    }

    public void DropTexture(int texture)
    {
        Flush();
        Pages.Drop(texture);
    }

    public void Clear(Color color)
    {
        Forget(); // none of it would be seen
        _card.Clear(color);
    }

    public void SetRows(int first, ReadOnlySpan<Vector4> rows)
    {
        if (_rows.ChangesWhatIsInUse(first, rows))
            Flush();
        _rows.Set(first, rows);
        _card.SetRows(first, rows);
    }

    public void Draw(ReadOnlySpan<GpuVertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<GpuBatch> batches)
    {
        var first = _vertices.Count;
        _vertices.AddRange(vertices);
        foreach (var batch in batches)
        {
            var (picture, glyphs, pattern) = (Pages[batch.Picture], Pages[batch.Glyphs], Pages[batch.Pattern]);
            for (var rest = indices.Slice(batch.FirstIndex, batch.Count); rest.Length >= 3;)
            {
                var isQuad = rest.Length >= 6 && rest[3] == rest[0] && rest[4] == rest[2];
                var brush = vertices[rest[0]].Brush;
                var isGlyph = brush.Slot != PageSlot.Picture;
                _rows.NoteUse(brush);
                _shapes.Add(new(first + rest[0], first + rest[1], first + rest[2], first + rest[isQuad ? 5 : 2],
                    isGlyph ? null : picture, isGlyph ? glyphs : null, (Effect)brush.Effect is Effect.Frozen or Effect.Sectors ? pattern : null));
                rest = rest[(isQuad ? 6 : 3)..];
            }
        }
    }

    public void EndFrame(double now)
    {
        Flush();
        Pages.Tidy(now);
    }

    public void Capture(int width, int height, Span<byte> pixels)
    {
        Flush();
        _card.Capture(width, height, pixels);
    }

    public void Dispose() => Pages.DropAll();

    private void Flush()
    {
        if (_shapes.Count == 0)
            return;
        Trimmer.Trim(CollectionsMarshal.AsSpan(_shapes), CollectionsMarshal.AsSpan(_vertices));
        Pages.Fetch();
        Calls.Draw(_card, _vertices);
        Forget();
    }

    private void Forget()
    {
        _shapes.Clear();
        _vertices.Clear();
        _rows.ForgetUses();
    }
}
