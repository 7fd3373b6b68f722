namespace Tactorix.Foundation.Collections;

/// <summary>Runs an action for each element, which tells by a callback when it is done.</summary>
public class IteratorCore
{
    /// <summary>All at once; nobody is waited for.</summary>
    public virtual void IterateOnActions<T>(IEnumerable<T> elements, Action<T, Action> action, Action onCompleted)
    {
        foreach (var element in elements)
            action(element, static () => { });
        onCompleted();
    }

    /// <summary>Stops everything that runs: nobody is told of an end.</summary>
    public virtual void Break()
    {
    }
}

/// <summary>The same, one after the other: each waits until the one before is done.</summary>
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
