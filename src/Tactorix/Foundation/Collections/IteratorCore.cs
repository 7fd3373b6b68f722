namespace Tactorix.Foundation.Collections;

/// <summary>Runs an action for each element. The action calls back when it is done.</summary>
public class IteratorCore
{
    /// <summary>Starts all actions at once, without waiting for any.</summary>
    public virtual void IterateOnActions<T>(IEnumerable<T> elements, Action<T, Action> action, Action onCompleted)
    {
        foreach (var element in elements)
            action(element, static () => { });
        onCompleted();
    }

    /// <summary>Stops everything that runs, without calling <c>onCompleted</c>.</summary>
    public virtual void Break()
    {
    }
}

/// <summary>Runs the actions one after the other: each starts when the one before is done.</summary>
/// <remarks>Not used yet. For lists whose entries appear one after another.</remarks>
public sealed class AnimatedIterator : IteratorCore
{
    private int _breaks;

    /// <inheritdoc/>
    public override void IterateOnActions<T>(IEnumerable<T> elements, Action<T, Action> action, Action onCompleted)
    {
        var (left, breaks) = (new Queue<T>(elements), _breaks);
        Next();

        void Next()
        {
            if (breaks != _breaks)
                return;
            if (left.TryDequeue(out var element))
                action(element, Next);
            else
                onCompleted();
        }
    }

    /// <inheritdoc/>
    public override void Break() => _breaks++;
}
