namespace Tactorix.Journey;

/// <summary>Promises for the campaign's chains of windows and animations.</summary>
public static class Steps
{
    /// <summary>A step with nothing to wait for.</summary>
    public static IPromise None => new Deferred().Resolve();

    /// <summary>A step that ends when the callback that <paramref name="start"/> is given runs for the first time.</summary>
    public static IPromise When(Action<Action> start)
    {
        var step = new Deferred();
        start(() =>
        {
            if (BaseDeferred.IsPending(step))
                step.Resolve();
        });
        return step;
    }

    /// <summary>A step that ends with the tween, also when that is killed or its target goes.</summary>
    public static IPromise Finished(this Tween tween) => When(done => tween.OnComplete(done).OnKill(done));
}
