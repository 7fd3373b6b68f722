/*
 * Turns a behaviour's name into a HintBehaviour bound to one source's events. Create looks the
 * name up in the table from GetBehaviours, which joins the default constructors with those of the
 * subclass; the constructor it finds subscribes the new object to the given event system. Instance
 * loads the asset that holds all this and throws when there is none.
 */
using Constructors = System.Collections.Generic.Dictionary<string,
    System.Func<Tactorix.Ui.Tooltips.Canvases.Behaviours.HintEventSystem, Tactorix.Ui.Tooltips.Canvases.Behaviours.HintBehaviour>>;

namespace Tactorix.Ui.Tooltips.Canvases.Behaviours;

/// <summary>Makes behaviours by the names that blueprints use.</summary>
public abstract class HintBehaviourFactory : SettingsAsset
{
    private const string Path = "Hints/HintProjectBehaviourFactory";

    private Constructors? _behaviourDict;

    public static HintBehaviourFactory Instance => Resources.Load<HintBehaviourFactory>(Path)
        ?? throw new InvalidOperationException($"There is no {Path}");

    public static Constructors GetDefaultBehaviours() => new()
    {
        [HintBehaviourClickDefault.Name] = HintBehaviour.Create<HintBehaviourClickDefault>,
        [HintBehaviourHoldDefault.Name] = HintBehaviour.Create<HintBehaviourHoldDefault>,
        [HintBehaviourHoverDefault.Name] = HintBehaviour.Create<HintBehaviourHoverDefault>,
    };

    /// <returns>Null for an unknown name.</returns>
    public HintBehaviour? Create(string behaviourName, HintEventSystem eventSystem) =>
        GetBehaviours().GetValueOrDefault(behaviourName)?.Invoke(eventSystem);

    /// <summary>
    /// Built at the first call and then kept. The dictionary's constructor throws on a repeated
    /// key, so a custom "Hold (default)" fails here instead of replacing the default.
    /// </summary>
    public Constructors GetBehaviours() => _behaviourDict ??= new(GetDefaultBehaviours().Concat(GetCustomBehaviours() ?? []));

    /// <summary>Further behaviours; a name that exists already is an error.</summary>
    protected abstract Constructors? GetCustomBehaviours();
}

/// <summary>The game has the default behaviours only.</summary>
public sealed class HintProjectBehaviourFactory : HintBehaviourFactory
{
    protected override Constructors GetCustomBehaviours() => [];
}
