namespace Enginekit;

// Pointer events that components on canvases can handle. An event goes to the nearest item, from the one under the pointer upwards,
// that has a handler for it, and there to every component that does.

public interface IPointerDown
{
    void OnPointerDown(PointerEventData e);
}

/// <summary>After a press, wherever the pointer is by then; also when a list takes the drag over.</summary>
public interface IPointerUp
{
    void OnPointerUp(PointerEventData e);
}

/// <summary>Pressed and released over the same handler, and no list has scrolled in between.</summary>
public interface IPointerClick
{
    void OnPointerClick(PointerEventData e);
}

/// <summary>The pointer enters the item or something below it. All handlers up to the root are called.</summary>
public interface IPointerEnter
{
    void OnPointerEnter(PointerEventData e);
}

public interface IPointerExit
{
    void OnPointerExit(PointerEventData e);
}

/// <summary>The wheel.</summary>
public interface IScrollHandler
{
    void OnScroll(PointerEventData e);
}

/// <summary>Once the pointer has moved 10 pixels while it is pressed, before anything follows it.</summary>
public interface IBeginDrag
{
    void OnBeginDrag(PointerEventData e);
}

public interface IDragHandler
{
    void OnDrag(PointerEventData e);
}

/// <summary>Something that a press may come to drag.</summary>
internal interface IHeld
{
    void OnHeld();
}

public interface IEndDrag
{
    void OnEndDrag(PointerEventData e);
}
