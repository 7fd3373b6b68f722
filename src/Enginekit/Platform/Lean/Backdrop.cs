using Enginekit.Platform.OpenGl;

namespace Enginekit.Platform.Lean;

/// <summary>
/// Keeps a copy of what stands still behind a veil, the plain colour that darkens the scene behind a window. Where something moves in
/// front of the veil, the copy takes the place of many layers.
/// </summary>
internal sealed class Backdrop(GlCard card)
{
    /// <summary>Copying is not worthwhile for less than this share of the tiles.</summary>
    private const int SmallestShare = 8;

    private readonly TileChanges _changes = new();
    private readonly TileSet _still = new(), _kept = new(), _part = new();
    private readonly List<(int Left, int Top, int Right, int Bottom)> _parts = [];
    private int _width, _height, _tile;

    /// <summary>Much of the window should be copied as soon as it is drawn up to the veil.</summary>
    public bool IsCopyDue { get; private set; }

    /// <param name="tile">The side of a tile in pixels.</param>
    public void Resize(int width, int height, int tile) => (_width, _height, _tile) = (width, height, tile);

    /// <summary>The copy is no longer true.</summary>
    public void Forget()
    {
        _changes.Forget();
        DropTiles();
    }

    /// <summary>The copy must be made again, though what lies behind the veil may stand still.</summary>
    public void DropTiles() => _kept.Clear();

    public void Note(int row, UInt128 columns, ulong seen) => _changes.Note(row, columns, seen);

    /// <summary>Ends the first pass over a frame's shapes.</summary>
    public void EndSurvey(TileRange window, bool hasVeil)
    {
        if (!hasVeil)
        {
            Forget();
            card.DropCopy();
            return;
        }
        _changes.FindUnchanged(window, _still);
        for (var row = 0; row < window.Top; row++)
            _kept[row] &= _still[row];
    }

    /// <summary>Brings back the copied tiles that are not hidden, and hides them from all that lies behind the veil.</summary>
    /// <param name="finished">Tiles in which nothing more may be drawn.</param>
    public void Restore(TileRange window, TileSet hidden, TileSet finished)
    {
        var due = 0;
        for (var row = 0; row < window.Top; row++)
        {
            _part[row] = _kept[row] & ~hidden[row];
            finished[row] |= _part[row];
            hidden[row] |= _part[row];
            _still[row] &= ~hidden[row];
            due += (int)UInt128.PopCount(_still[row]);
        }
        CopyPart(back: true);
        IsCopyDue = due * SmallestShare >= window.Right * window.Top;
    }

    /// <summary>Copies the other tiles that stand still.</summary>
    public void Copy()
    {
        for (var row = 0; row < TileSet.Side; row++)
            _kept[row] |= _part[row] = _still[row];
        CopyPart(back: false);
    }

    private void CopyPart(bool back)
    {
        _parts.Clear();
        for (var row = 0; row < TileSet.Side; row++)
        {
            while (_part.TryTake(row, out var part))
                _parts.Add((part.Left * _tile, _height - Math.Min(part.Top * _tile, _height), Math.Min(part.Right * _tile, _width), _height - part.Bottom * _tile));
        }
        if (_parts.Count > 0)
            card.CopySheet(_parts, back);
    }
}
