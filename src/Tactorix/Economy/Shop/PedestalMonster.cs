/*
 * Draws one animated monster or warlord on a canvas, with a pedestal sprite, glows behind and in
 * front, and placement presets. The Init methods switch the containers, place figure and podium
 * and load the skeleton, whose animation starts in the callback given to the loader. currentData
 * remembers the monster on show, so that InitBattleMonster can tell a new figure from a repeated
 * one. The fades share one tween and work on the alpha of the graphic. Parts that a blueprint may
 * leave out are nullable, and the steps that need them are skipped.
 */
using System.Numerics;
using Tactorix.Assets.Loaders;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Economy.Rewards.Pictures;
using Tactorix.Ui.Effects.Pools;
using Tactorix.Ui.Framework.Atlases;
using static Tactorix.Economy.Rewards.RewardUtils;

namespace Tactorix.Economy.Shop;

/// <summary>A monster or a warlord as a living figure on a canvas, on a pedestal that glows with its rarity.</summary>
public sealed class PedestalMonster : SceneNode
{
    private const string Victory = "win", Idle = "idle";
    private const float FadeTime = 0.5f;
    /// <summary>
    /// From this grade on, the figure's place comes from the second preset asset: grade 2 reads
    /// PedestalMonster, grade 3 reads PedestalMonsterLvl3.
    /// </summary>
    private const int LargeGrade = 3;

    // From the blueprint. The battle's shop has the figure alone.
    private SkeletonCNVSLoader _animatedCNVSMonster = null!;
    private SceneItem? _effectsParentFront;
    private SceneItem? _effectsParentBack;
    private SceneItem? _unknownMonsterContainer;
    private SceneItem? _animatedMonsterContainer;
    private CanvasImage? _pedestalImage;
    private Transform? _animationContainer;
    private RectTransform? _podiumContainer;
    private PedestalMonsterPresets? _warlordPresets;

    private SceneItem? _currentBackEffect;
    private SceneItem? _currentFrontEffect;
    /// <summary>
    /// The place before the first preset, stored once by Place. A figure without a preset returns
    /// to it instead of inheriting the place of the figure before.
    /// </summary>
    private (Vector3 Position, Vector3 Scale)? _defaultAnimation;
    private (Vector2 Position, Vector3 Scale)? _defaultPodium;
    private Tween? _fading;

    public MonsterData? currentData { get; private set; }

    public WarlordData? currentWarlordData { get; private set; }

    private SkeletonGraphic Graphic => _animatedCNVSMonster.Get<SkeletonGraphic>()!;

    /// <summary>Empty for rarities that don't glow.</summary>
    public static string GetFxByRarity(Rarity rarity, bool isFrontEffect) =>
        MonsterPodiumEffect.GetFxByRarity(rarity) is { Length: > 0 } glow ? $"{glow}_{(isFrontEffect ? "front" : "back")}_cnvs" : "";

    public static Sprite? GetPedestalSpriteByRarity(Rarity rarity) =>
        AtlasesCollectionLoader.GetSpriteByName(MonsterDataUtils.GetPedestalSpriteName(rarity));

    /// <param name="isRandomView">Shows a silhouette instead of the monster.</param>
    public void InitMonster(MonsterData monster, int grade, bool isRandomView, VisualOptions options)
    {
        ShowFigure(!isRandomView, monster.rarity);
        // A silhouette leaves no monster remembered, so a later InitBattleMonster loads and greets
        // even for this same monster.
        currentData = isRandomView ? null : monster;
        if (isRandomView)
        {
            // The grade parameter counts only here; a known monster is placed by its own
            // starGrade. The presets are asked with Rarity.NO, while the pedestal sprite and the
            // glows still follow the monster's rarity.
            ApplyPreset(grade, Rarity.NO, null);
        }
        else
        {
            Load(monster.GetAnimationName(), Rest);
            ApplyPreset(monster.starGrade, monster.rarity, monster.GetAnimationName());
        }
        SetFx(monster.rarity);
    }

    public void InitWarlord(WarlordData warlord, VisualOptions options)
    {
        ShowFigure(true, warlord.Rarity);
        // Forgets the monster, since the skeleton is now the warlord's; the next InitBattleMonster
        // then has to load again.
        currentData = null;
        currentWarlordData = warlord;
        Load(warlord.Image, Rest);
        ApplyWarlordPreset(warlord.Id, warlord.Rarity);
        SetFx(warlord.Rarity);
    }

    /// <summary>The figure greets when it is new here, and rests afterwards. Glows stay as they are.</summary>
    public void InitBattleMonster(MonsterData monster)
    {
        // All figures are unloaded after a match.
        var isNew = currentData?.GetAnimationName() != monster.GetAnimationName() || Graphic.SkeletonDataAsset == null;
        // Must come after isNew is worked out, which compares the new monster with the one stored
        // here before.
        currentData = monster;
        ShowFigure(true, monster.rarity);
        ApplyPreset(monster.starGrade, monster.rarity, monster.GetAnimationName());
        // A repeated figure keeps its running animation; loading it again would make it greet at
        // every refresh.
        if (isNew)
            Load(monster.GetAnimationName(), Greet);
    }

    /// <summary>Treats the next monster as a new one, even if it is the same.</summary>
    public void Clear() => currentData = null;

    public void ShowAnimation()
    {
        Owner.SetActive(true);
        Fade(0, 1);
    }

    public void ShowAtOnce()
    {
        // A fade still running would go on writing its own alpha over the full one.
        _fading?.Kill();
        Owner.SetActive(true);
        ApplyMonsterAlpha(1);
    }

    public void HideAnimation(bool instantComplete)
    {
        // The owner is switched off only when the fade ends. The callback is attached before
        // Complete can be called, so the instant way ends with an inactive owner too.
        var fading = Fade(1, 0).OnComplete(() => Owner.SetActive(false));
        if (instantComplete)
            fading.Complete();
    }

    public void ResetAlpha() => ApplyMonsterAlpha(0);

    public void ApplyMonsterAlpha(float alpha) => Graphic.Color = Graphic.Color.WithAlpha(alpha);

    public void SetFx(Rarity rarity)
    {
        SetFx(GetFxByRarity(rarity, isFrontEffect: false), _effectsParentBack, ref _currentBackEffect);
        SetFx(GetFxByRarity(rarity, isFrontEffect: true), _effectsParentFront, ref _currentFrontEffect);
    }

    /// <summary>
    /// Without an animation container nothing is placed, not even the podium. The podium's preset
    /// comes from the basic asset for any grade; only the figure's depends on it.
    /// </summary>
    public void ApplyPreset(int grade, Rarity rarity, string? animationId)
    {
        if (_animationContainer == null)
            return;
        var presets = Resources.Load<PedestalMonsterPresets>("Presets/PedestalMonster")!;
        var figures = grade < LargeGrade ? presets : Resources.Load<PedestalMonsterPresets>("Presets/PedestalMonsterLvl3")!;
        Place(figures.GetMonsterPresetById(animationId), presets.GetPodiumPresetByRarity(rarity));
    }

    /// <summary>Changes nothing for a warlord without a preset.</summary>
    public void ApplyWarlordPreset(string warlordName, Rarity rarity)
    {
        if (_warlordPresets != null && _warlordPresets.GetMonsterPresetById(warlordName.Trim()) is { } preset)
            Place(preset, _warlordPresets.GetPodiumPresetByRarity(rarity));
    }

    private static void SetFx(string name, SceneItem? parent, ref SceneItem? current)
    {
        if (parent != null)
            UiEffectManager.SetEffectOnParent(name, "/WindowShopCharGlow/", parent, ref current, resetEffectPosition: true);
    }

    private void ShowFigure(bool isKnown, Rarity rarity)
    {
        _unknownMonsterContainer.Live()?.SetActive(!isKnown);
        _animatedMonsterContainer.Live()?.SetActive(isKnown);
        _pedestalImage.Live()?.Sprite = GetPedestalSpriteByRarity(rarity);
    }

    private void Place(MonsterPresetData? figure, PodiumPresetData? podium)
    {
        if (_animationContainer != null)
        {
            // The usual place is taken before the first write to the container. Taken later, it
            // would already be the place from a preset.
            var usual = _defaultAnimation ??= (_animationContainer.LocalPosition, _animationContainer.LocalScale);
            (_animationContainer.LocalPosition, _animationContainer.LocalScale) = figure == null
                ? usual
                : (new(figure.monsterPosition, 0), figure.monsterScale);
        }
        if (_podiumContainer != null)
        {
            var usual = _defaultPodium ??= (_podiumContainer.AnchoredPosition, _podiumContainer.LocalScale);
            (_podiumContainer.AnchoredPosition, _podiumContainer.LocalScale) = podium == null
                ? usual
                : (podium.podiumPosition, podium.podiumScale);
        }
    }

    /// <summary>
    /// Starts at the given alpha, not at the current one: hiding a figure that has only reached 0.4
    /// first sets it to 1, then runs down to 0. The old tween is killed first, so that two tweens
    /// never write the alpha together.
    /// </summary>
    private Tween Fade(float from, float to)
    {
        _fading?.Kill();
        ApplyMonsterAlpha(from);
        return _fading = Tween.Float(() => from, ApplyMonsterAlpha, to, FadeTime).SetTarget(this);
    }

    private void Load(string figure, Action onLoaded)
    {
        _animatedCNVSMonster.Init(figure);
        _animatedCNVSMonster.Load(onLoaded);
    }

    private void Rest() => Graphic.AnimationState?.SetAnimation(0, Idle, loop: true);

    /// <summary>
    /// Plays the victory once and queues the endless idle behind it on the same track. Without the
    /// queued part the figure would have nothing to play after its greeting.
    /// </summary>
    private void Greet()
    {
        if (Graphic.AnimationState is not { } animation)
            return;
        animation.SetAnimation(0, Victory, loop: false);
        animation.AddAnimation(0, Idle, loop: true, delay: 0);
    }
}
