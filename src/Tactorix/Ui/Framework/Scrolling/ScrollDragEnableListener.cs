using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Ui.Framework.Scrolling;

/// <summary>Keeps a list still under a drag that begins where a tutorial allows no taps.</summary>
/// <remarks>Not used yet. For canvas lists in which a lesson points at one entry.</remarks>
public sealed class ScrollDragEnableListener : UiBehaviour, IBeginDrag
{
    private ScrollRect scroll = null!; // from the blueprint

    private (bool Vertical, bool Horizontal)? _own;

    public void OnBeginDrag(PointerEventData e)
    {
        var own = _own ??= (scroll.Vertical, scroll.Horizontal);
        var allowed = IsActive && !RaycastMask.Blocks(e.PressPosition);
        scroll.Vertical = allowed && own.Vertical;
        scroll.Horizontal = allowed && own.Horizontal;
    }
}
