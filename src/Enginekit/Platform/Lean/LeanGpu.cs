/*
 * Gathers a frame's shapes in lists and draws them late, when it is known what hides what. Clear
 * and Draw only add to the lists; Flush has the trimmer survey them, fetches pages, trims, lets
 * the call list draw, and empties the lists. EndFrame flushes, and so does whatever would change
 * or read something that waiting shapes affect: new values in rows in use, a dropped texture, a
 * capture. Shapes name their corners by index into the shared vertex list, so both lists are
 * filled and emptied together.
 */
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Enginekit.Platform.OpenGl;

namespace Enginekit.Platform.Lean;

/// <summary>
/// Collects what all cameras draw, and sends only the visible, changed parts to the graphics card, with only the textures that they need.
/// </summary>
internal sealed class LeanGpu : IGpu, IDisposable
{
    private readonly GlCard _card;
    private readonly ParameterCopy _rows = new();
    private readonly List<GpuVertex> _vertices = [];
    private readonly List<Shape> _shapes = [];
    /// <summary>
    /// One white pixel, so that a cleared background is a shape like the others and takes its
    /// colour from its corners.
    /// </summary>
    private readonly Page _plain;
    private bool _isWhole; // the waiting shapes begin with one that fills the window
    private bool _isBegun; // this frame has had such a shape

    public LeanGpu(GlCard card)
    {
        _card = card;
        Pages = new(card);
        Trimmer = new(Pages, _rows, Calls, new(card));
        _plain = Pages[Pages.Add(1, 1, [255, 255, 255, 255], levels: 1, needsTwoChannels: false)]!;
    }

    public PageStore Pages { get; }

    public Trimmer Trimmer { get; }

    public CallList Calls { get; } = new();

    /// <summary>
    /// Does everything as usual except the drawing itself, for tools that measure a fast-forwarded game. The code that runs in each
    /// frame gets as fast as in play.
    /// </summary>
    public bool DrawsNothing { get; set; }

    public void Resize(int width, int height)
    {
        _card.Resize(width, height);
        Trimmer.Resize(width, height);
    }

    public int AddTexture(int width, int height, ReadOnlySpan<byte> pixels, int levels, bool needsTwoChannels) =>
        Pages.Add(width, height, pixels, levels, needsTwoChannels);

    public int AddTexture(PictureFile file) => Pages.Add(file);

    public void Warm(int texture) => Pages.Warm(texture);

    /// <summary>
    /// Reaches the card at once, ahead of the waiting shapes, and so relies on nothing having been
    /// drawn from that part yet.
    /// </summary>
    public void ChangeTexture(int texture, int x, int y, int width, int height, ReadOnlySpan<byte> pixels) =>
        _card.ChangeTexture(Pages[texture]!.Name, x, y, width, height, pixels);

    /// <summary>
    /// Waiting shapes hold the page itself, so they are drawn before it goes.
    /// </summary>
    public void DropTexture(int texture)
    {
        Flush();
        Pages.Drop(texture);
    }

    public void Clear(Color color)
    {
        Forget(); // none of it would be seen
        foreach (var corner in (ReadOnlySpan<Vector2>)[new(-1, -1), new(-1, 1), new(1, 1), new(1, -1)])
            _vertices.Add(new() { Position = new(corner, 0, 1), Color = color.Premultiplied() with { A = 255 } });
        // The corners are 0 to 3 because Forget has just emptied the list.
        _shapes.Add(new(0, 1, 2, 3, _plain, null, null));
        _isWhole = _isBegun = true;
    }

    public void SetRows(int first, ReadOnlySpan<Vector4> rows)
    {
        // Waiting corners name rows by number and would be drawn with the new values, so they go
        // first.
        if (_rows.ChangesWhatIsInUse(first, rows))
            Flush();
        _rows.Set(first, rows);
        _card.SetRows(first, rows);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Draw(ReadOnlySpan<GpuVertex> vertices, ReadOnlySpan<ushort> indices, ReadOnlySpan<GpuBatch> batches)
    {
        Begin();
        // Read after Begin, which may have added the background's four corners: indices of a
        // frame's first batch then start at 4.
        var first = _vertices.Count;
        _vertices.AddRange(vertices);
        foreach (var batch in batches)
        {
            var (picture, glyphs, pattern) = (Pages[batch.Picture], Pages[batch.Glyphs], Pages[batch.Pattern]);
            for (var rest = indices.Slice(batch.FirstIndex, batch.Count); rest.Length >= 3;)
            {
                // Indices 0 1 2 0 2 3 make one quad with the corners 0 1 2 3; otherwise three
                // indices make a triangle, whose last corner is repeated.
                var isQuad = rest.Length >= 6 && rest[3] == rest[0] && rest[4] == rest[2]
                    && Shape.AreEven(vertices[rest[0]], vertices[rest[1]], vertices[rest[2]], vertices[rest[5]]);
                var brush = vertices[rest[0]].Brush;
                var isGlyph = brush.Slot != PageSlot.Picture;
                _rows.NoteUse(brush);
                // Pages the shape doesn't read stay null, which lets the call list merge it with
                // neighbours that use others.
                _shapes.Add(new(first + rest[0], first + rest[1], first + rest[2], first + rest[isQuad ? 5 : 2],
                    isGlyph ? null : picture, isGlyph ? glyphs : null,
                    (Effect)brush.Effect is Effect.Frozen or Effect.Sectors ? pattern : null));
                rest = rest[(isQuad ? 6 : 3)..];
            }
        }
    }

    public void EndFrame(double now)
    {
        Begin();
        Flush();
        _isBegun = false;
        Pages.Tidy(now);
    }

    public void Capture(int width, int height, Span<byte> pixels)
    {
        Flush();
        _card.Capture(width, height, pixels);
    }

    public void Dispose() => Pages.DropAll();

    private void Begin()
    {
        if (!_isBegun)
            Clear(Color.Black);
    }

    private void Flush()
    {
        if (_shapes.Count == 0)
            return;
        Trimmer.Survey(CollectionsMarshal.AsSpan(_shapes), CollectionsMarshal.AsSpan(_vertices), _isWhole);
        Pages.Fetch();
        Trimmer.Trim(CollectionsMarshal.AsSpan(_shapes), CollectionsMarshal.AsSpan(_vertices));
        if (DrawsNothing)
            Trimmer.ForgetWindow();
        // Appends the corners of cut shapes to the vertices, so spans taken earlier must not be
        // used after this.
        Calls.Draw(DrawsNothing ? null : _card, _vertices);
        Forget();
    }

    /// <summary>
    /// Leaves _isBegun alone: after a flush in mid-frame, further shapes are drawn over the earlier
    /// ones, without a new background.
    /// </summary>
    private void Forget()
    {
        _shapes.Clear();
        _vertices.Clear();
        _rows.ForgetUses();
        _isWhole = false;
    }
}
