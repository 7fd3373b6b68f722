/*
 * Supplies the two kinds of bubbles, ready for Show, with their words looked up by key. Hint
 * bubbles come from a pool and go back to it when hidden. Speakers are cloned from templates by
 * name, kept by the factory and used again, so two phrases of one speaker share an element and the
 * later data replaces the former.
 */
using System.Numerics;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Dialogs;

/// <summary>Makes the bubbles.</summary>
public interface IDialogElementFabric
{
    IDialogElement GetHintElement(IDialogHintData data, Vector3 position);

    /// <summary>Each speaker is made once. One that there isn't is replaced by the first that was made.</summary>
    IDialogElement GetPhraseElement(IDialogPhraseData data);
}

/// <summary>Finds what is said.</summary>
public interface IDialogLocalization
{
    string GetText(string key);
}

/// <inheritdoc cref="IDialogLocalization"/>
public sealed class DialogLocalization(ILocalizeService localizeService) : IDialogLocalization
{
    public string GetText(string key) => localizeService.Localize(key);
}

/// <inheritdoc cref="IDialogElementFabric"/>
public sealed class DialogElementFabric(IDialogLocalization dialogLocalization, Transform dialogRoot) : IDialogElementFabric
{
    private const string AnimatedDialogElementsPath = "Blueprints/Tutorial/AnimatedDialogElements/";

    /// <summary>
    /// Ordered, because the first entry is what a speaker without a template is replaced by.
    /// </summary>
    private readonly OrderedDictionary<string, AnimatedDialogElementWrapper> _animatedDialogElements = [];

    public IDialogElement GetHintElement(IDialogHintData data, Vector3 position)
    {
        var element = BlueprintCreator.CreateDefault<DialogElement>(dialogRoot, usePool: true).Live()
            ?? throw new InvalidOperationException("There is no template for hints");
        element.Transform.Position = position;
        // Hide gives the element back to the pool, so the caller must not use it afterwards.
        element.Initialize(dialogLocalization, () => InstantiateHelper.Push(element));
        element.SetData(data);
        return element;
    }

    public IDialogElement GetPhraseElement(IDialogPhraseData data)
    {
        var element = Find(data.Blueprint);
        // No hide action: a speaker switches itself off and stays in the dictionary for its next
        // phrase.
        element.Initialize(dialogLocalization, null);
        element.SetData(data);
        return element;
    }

    private AnimatedDialogElementWrapper Find(string name)
    {
        if (_animatedDialogElements.TryGetValue(name, out var known))
            return known;
        // The replacement isn't stored under the missing name, so each request for that name tries
        // to load again. With no speaker made yet, it throws.
        if (Resources.Load<SceneItem>(AnimatedDialogElementsPath + name) is not { } template)
            return _animatedDialogElements.Count > 0
                ? _animatedDialogElements.GetAt(0).Value
                : throw new InvalidOperationException($"Nobody is called {name}");
        var item = Blueprint.Clone(template, dialogRoot);
        MyUtil.SetLayerRecursively(item, dialogRoot.Owner.Layer);
        return _animatedDialogElements[name] = item.Get<AnimatedDialogElementWrapper>()!;
    }
}
