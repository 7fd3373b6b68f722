using Enginekit.Platform.OpenGl;

namespace Enginekit.Platform.Lean;

/// <summary>
/// Keeps a copy of what stands still behind a veil, the plain colour that darkens the scene behind a window. Where something moves in
/// front of the veil, the copy takes the place of many layers.
/// </summary>
internal sealed class Backdrop(GlCard card)
{
    /// <summary>Copying is not worthwhile for less than this share of the tiles.</summary>
    private const int SmallestShare = 24;

    private readonly TileChanges _changes = new();
    private readonly TileSet _still = new(), _part = new();
    private readonly TileSet _bare = new(), _veiled = new(); // the copied tiles, without the veil and with it
    private readonly List<(int Left, int Top, int Right, int Bottom)> _parts = [];
    private int _width, _height, _tile;
    private ulong _veil;
    private bool _isSteady, _isNew = true; // the veil looks as in the last frame; there was none

    /// <param name="tile">The side of a tile in pixels.</param>
    public void Resize(int width, int height, int tile) => (_width, _height, _tile) = (width, height, tile);

    /// <summary>The copy is no longer true.</summary>
    public void Forget()
    {
        _changes.Forget();
        _bare.Clear();
        _veiled.Clear();
        _isNew = true;
    }

    public void Note(int row, UInt128 columns, ulong seen) => _changes.Note(row, columns, seen);

    /// <summary>Ends the first pass over a frame's shapes.</summary>
    /// <param name="shown">
    /// Knows what the window shows until the frame is drawn. Where a veil begins to fall, that is all that lies behind it.
    /// </param>
    /// <param name="veil">Its checksum; null if there is none.</param>
    public void EndSurvey(TileRange window, TileChanges shown, ulong? veil)
    {
        if (veil is not { } sum)
        {
            Forget();
            card.DropCopy();
            return;
        }
        _isSteady = sum == _veil;
        _veil = sum;
        _changes.FindEqual(window, shown, _part);
        _changes.FindUnchanged(window, _still);
        for (var row = 0; row < window.Top; row++)
        {
            _bare[row] &= _still[row];
            _veiled[row] &= _isSteady ? _still[row] : 0;
            _part[row] &= ~(_bare[row] | _veiled[row]);
            _bare[row] |= _part[row];
            if (_isNew)
                _still[row] = window.Columns; // perhaps
        }
        _isNew = false;
        CopyPart(back: false);
    }

    /// <summary>
    /// Brings back the copied tiles that are not hidden, and hides them from all that is drawn after this. Called just
    /// before the veil, and behind it.
    /// </summary>
    /// <param name="finished">Tiles in which nothing more may be drawn.</param>
    /// <returns>Whether much of the window should be copied as soon as the rest is drawn.</returns>
    public bool Restore(TileRange window, TileSet hidden, TileSet finished, bool withVeil)
    {
        var due = 0;
        for (var row = 0; row < window.Top; row++)
        {
            _part[row] = (withVeil ? _veiled : _bare)[row] & ~hidden[row];
            finished[row] |= _part[row];
            hidden[row] |= _part[row];
            if (withVeil == _isSteady)
                due += (int)UInt128.PopCount(_still[row] &= ~hidden[row]);
        }
        CopyPart(back: true);
        return due * SmallestShare >= window.Right * window.Top;
    }

    /// <summary>Copies the other tiles that stand still; with the veil, unless that is fading.</summary>
    public void Copy()
    {
        for (var row = 0; row < TileSet.Side; row++)
        {
            _part[row] = _still[row];
            (_isSteady ? _veiled : _bare)[row] |= _part[row];
            _bare[row] &= ~_veiled[row];
        }
        CopyPart(back: false);
    }

    private void CopyPart(bool back)
    {
        _parts.Clear();
        for (var row = 0; row < TileSet.Side; row++)
        {
            while (_part.TryTake(row, out var part))
                _parts.Add(
                    (part.Left * _tile, _height - Math.Min(part.Top * _tile, _height),
                        Math.Min(part.Right * _tile, _width), _height - part.Bottom * _tile));
        }
        if (_parts.Count > 0)
            card.CopySheet(_parts, back);
    }
}
