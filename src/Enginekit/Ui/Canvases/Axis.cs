/*
 * Tells lengths apart by direction: Canvas.Fit sets width along Horizontal, height along Vertical.
 */
namespace Enginekit;

public enum Axis
{
    Horizontal,
    Vertical,
}
