/*
 * Plays the wheel's effects from copies borrowed from UiEffectManager. PlayEffect borrows a copy
 * when it has none or when duplicates are allowed, moves it into the container and restarts it.
 * Copies are held by name along with the blueprint's local placement until one of the Push methods
 * gives them back. StopEffect merely hides them, so the next PlayEffect can use them again.
 */
using System.Numerics;
using Tactorix.Ui.Effects.Pools;

namespace Tactorix.Events.Views.Roulette;

/// <summary>The wheel's effects. Each name has one copy that moves to where it is played, unless several may play at once.</summary>
public interface IRouletteFxModule
{
    /// <param name="isCanDuplicate">Leaves copies that are still playing alone.</param>
    void PlayEffect(string fxName, Transform container, bool isCanDuplicate);

    void StopEffect(string fxName);

    /// <summary>Gives all copies back.</summary>
    void PushAllEffects();

    void PushEffects(IEnumerable<string> fxNames);

    /// <summary>Gives all copies back but one of each.</summary>
    void ClearDuplicates();
}

/// <inheritdoc cref="IRouletteFxModule"/>
public sealed class RouletteFxModule : IRouletteFxModule
{
    private const string EffectDirector = "/Roulette/";

    /// <summary>
    /// No entry has an empty list: CreateEffect adds a copy right after making the entry, and
    /// PushEffects removes the entry whole.
    /// </summary>
    private readonly Dictionary<string, FxInfo> _fxChased = [];

    public void PlayEffect(string fxName, Transform container, bool isCanDuplicate)
    {
        // A name played for the first time needs a copy even when duplicates are not wanted.
        if (isCanDuplicate || !_fxChased.ContainsKey(fxName))
            CreateEffect(fxName);
        if (!_fxChased.TryGetValue(fxName, out var info))
            return; // it is in the log
        // The newest copy is the one just created for a duplicate; otherwise the first is moved,
        // wherever it was playing.
        var item = info.Components[isCanDuplicate ? ^1 : 0];
        var place = item.Transform;
        place.SetParent(container, keepWorld: false);
        // The copy may carry the placement of its last use, so the blueprint's values are
        // restored, after the new parent is set because they are local to it.
        place.LocalRotation = info.BlueprintRotation;
        place.LocalScale = info.BlueprintScale;
        place.LocalPosition = info.BlueprintPosition;
        MyUtil.SetLayerRecursively(item, container.Owner.Layer);
        item.SetActive(false); // restarts an effect that is still playing
        item.SetActive(true);
    }

    public void StopEffect(string fxName) => _fxChased.GetValueOrDefault(fxName)?.Components.ForEach(effect => effect.SetActive(false));

    /// <summary>
    /// PushEffects removes entries as it goes, so it gets a copy of the names, not the live key
    /// collection.
    /// </summary>
    public void PushAllEffects() => PushEffects([.. _fxChased.Keys]);

    public void PushEffects(IEnumerable<string> fxNames)
    {
        foreach (var name in fxNames)
            if (_fxChased.Remove(name, out var info))
                Push(info.Components);
    }

    public void ClearDuplicates()
    {
        foreach (var info in _fxChased.Values)
        {
            // Must come before the removal, since Skip reads the list lazily and would then find
            // nothing to give back. Of three copies, the second and third go.
            Push(info.Components.Skip(1));
            info.Components.RemoveRange(1, info.Components.Count - 1);
        }
    }

    private static void Push(IEnumerable<SceneItem> effects)
    {
        foreach (var effect in effects)
            if (effect != null)
                UiEffectManager.PushEffect(effect);
    }

    private void CreateEffect(string fxName)
    {
        if (UiEffectManager.GetEffect(fxName, EffectDirector).Live() is not { } effect)
        {
            Log.Error($"[Effect] FX: {fxName}\nThere is no such effect");
            return;
        }
        if (!_fxChased.TryGetValue(fxName, out var info))
        {
            // Read from the blueprint, not from the borrowed copy, whose placement may have been
            // changed by earlier use.
            var template = UiEffectManager.GetBlueprintEffect(fxName)!.Transform;
            _fxChased[fxName] = info = new([], template.LocalRotation, template.LocalScale, template.LocalPosition);
        }
        info.Components.Add(effect);
    }

    private sealed record FxInfo(
        List<SceneItem> Components, Quaternion BlueprintRotation, Vector3 BlueprintScale, Vector3 BlueprintPosition);
}
