using System.Numerics;

namespace Enginekit;

// Pointer events of the widget toolkit. All components of the hit item are called, and no others.

public interface IPress
{
    void OnPress(bool down);
}

/// <summary>Pressed and released over the same item, without scrolling in between.</summary>
public interface IClick
{
    void OnClick();
}

public interface IHover
{
    void OnHover(bool over);
}

/// <summary>Begins once the pointer has moved 10 pixels while it is pressed.</summary>
public interface IDrag
{
    /// <param name="delta">Pixels since the last call.</param>
    void OnDrag(Vector2 delta);
}

/// <summary>The wheel.</summary>
public interface IScroll
{
    void OnScroll(float delta);
}
