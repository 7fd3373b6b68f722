using System.Collections;

namespace Tactorix.Meta.Tutorial.Actions;

/// <summary>
/// Places what a lesson shows beside an item once more when the window has changed its size, and with it the item's place.
/// </summary>
internal sealed class WindowShapeWatch : IDisposable
{
    private readonly Routine _routine;

    /// <param name="item">While it is hidden, nothing can be placed beside it.</param>
    public WindowShapeWatch(ObjectRelativePosition item, Action place) => _routine = Initializer.instance.RunRoutine(Watch(item, place));

    private static (int, int) Size => (Screen.Width, Screen.Height);

    public void Dispose() => _routine.Stop();

    private static IEnumerator Watch(ObjectRelativePosition item, Action place)
    {
        var placed = Size;
        while (true)
        {
            yield return null;
            if (placed == Size)
                continue;
            yield return null; // the screen is arranged anew
            if (item.Find().Live() == null)
                continue;
            placed = Size;
            place();
        }
    }
}
