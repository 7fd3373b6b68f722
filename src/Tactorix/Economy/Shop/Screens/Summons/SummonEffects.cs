using System.Collections;
using System.Numerics;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Ui.Effects.Pools;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>
/// Borrows the effects of a reveal, and draws them over the canvas that it lies in. They go back when it is switched off.
/// </summary>
public sealed class SummonEffects : SceneNode
{
    private const string Folder = "/Summon/Monster/";

    private readonly List<SceneItem> _placed = [];
    private readonly List<ParticleRenderer> _renderers = [];
    private readonly List<ParticleSystem> _systems = [];

    // From the blueprint.
    private string _fxAnimationNamePrefix = "";
    private float _secondsToFade = 0.9f;

    /// <param name="postfix">"_start", "_middle", "_end", or empty for the whole show in one.</param>
    public SceneItem? Place(Rarity rarity, string postfix)
    {
        var name = $"{_fxAnimationNamePrefix}_{(rarity > Rarity.LEGENDARY ? Rarity.LEGENDARY : rarity).ToString().ToLowerInvariant()}_CNVS{postfix}";
        if (UiEffectManager.GetEffect(name, Folder).Live() is not { } effect)
            return null;
        effect.Transform.SetParent(Transform, keepWorld: false);
        effect.Transform.LocalPosition = Vector3.Zero;
        effect.Transform.LocalScale = Vector3.One;
        MyUtil.SetLayerRecursively(effect, Owner.Layer);
        _renderers.Clear();
        effect.GetAllInChildren(_renderers, inactive: true);
        var order = GetInParents<Canvas>()!.SortingOrder + 1;
        _renderers.ForEach(renderer => renderer.SortingOrder = order);
        effect.SetActive(true);
        _placed.Add(effect);
        return effect;
    }

    public void Push(SceneItem? effect)
    {
        if (effect != null && _placed.Remove(effect))
            UiEffectManager.PushEffect(effect);
    }

    /// <summary>Takes the effect back once its last particles are gone.</summary>
    public void FadeOut(SceneItem? effect)
    {
        if (effect == null || !_placed.Contains(effect))
            return;
        _systems.Clear();
        effect.GetAllInChildren(_systems, inactive: false);
        _systems.ForEach(system => system.Stop());
        RunRoutine(PushLater());

        IEnumerator PushLater()
        {
            yield return Wait.Seconds(_secondsToFade);
            Push(effect);
        }
    }

    protected override void OnDisabled()
    {
        foreach (var effect in _placed.ToList())
            Push(effect);
        _placed.Clear();
    }
}
