namespace Enginekit;

/// <summary>An animation that an animator can play. Its length is in seconds.</summary>
public sealed record Clip(string Name, float Length);

/// <summary>States with their animations, and the transitions between them. Shared by all animators that use it.</summary>
public sealed class AnimatorController : SceneObject
{
    /// <summary>The layer of states that name none.</summary>
    internal const string BaseLayer = "Base Layer";

    internal AnimatorController(IReadOnlyList<AnimatorState> states, IReadOnlyList<Transition> fromAnywhere)
    {
        States = [.. states];
        FromAnywhere = fromAnywhere;
        LayerCount = states.Count == 0 ? 0 : states.Max(s => s.Layer) + 1;
        Clips = [.. states.Select(s => new Clip(s.Name, s.Length))];
    }

    public IReadOnlyList<Clip> Clips { get; }

    internal AnimatorState[] States { get; } // an array, which is walked without an enumerator
    internal IReadOnlyList<Transition> FromAnywhere { get; }
    internal int LayerCount { get; }

    /// <summary>By the hash of its name, alone or with its layer ("Base Layer.Show"); -1 looks through all layers.</summary>
    internal AnimatorState? Find(int hash, int layer)
    {
        foreach (var state in States)
        {
            if ((state.Hash == hash || state.FullHash == hash) && (layer < 0 || state.Layer == layer))
                return state;
        }
        return null;
    }

    internal AnimatorState? DefaultOf(int layer)
    {
        AnimatorState? first = null;
        foreach (var state in States)
        {
            if (state.Layer != layer)
                continue;
            if (state.IsDefault)
                return state;
            first ??= state;
        }
        return first;
    }
}
