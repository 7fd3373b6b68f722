/*
 * Places an animated host on the podium of its rarity, at a size and position suited to it. Init
 * switches the podiums, applies a size preset and then starts the animation's setup, whose
 * callback begins the idle loop. The other two methods act on the same AnimatedMonster.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Battle.View.Units;
using Tactorix.Meta.Heroes;

namespace Tactorix.Meta.Customization.Screens.Warlords;

/// <summary>An animated host on a podium in the colour of its rarity.</summary>
public sealed class WarlordFigure : SceneNode
{
    // From the blueprint.
    private AnimatedMonster _animatedWarlord = null!;
    private Transform _warlordToScale = null!;
    private WarlordCustomizationSize _warlordCustomizationSize = null!;
    private List<WarlordSkinPodium> _podiums = [];
    private bool _isLarge;

    /// <summary>
    /// The placement from the blueprint, used for hosts without a preset; null until the first
    /// Init.
    /// </summary>
    private WarlordSizeSetup? _defaultSize;

    public void Init(WarlordData warlord) => Init(warlord, warlord.Id);

    /// <param name="sizeId">The entry of the size presets to follow, if there is one.</param>
    public void Init(WarlordData warlord, string sizeId)
    {
        // Goes through all podiums so that the former host's is switched off as well.
        foreach (var podium in _podiums)
        {
            podium.Podium.SetActive(podium.Rarity == warlord.Rarity);
            podium.Effect.Live()?.SetActive(podium.Rarity == warlord.Rarity && podium.ShowEffect);
        }
        // Taken only once, before a preset has touched the transform. Reading it at each Init
        // would make the former host's preset the default.
        _defaultSize ??= new() { Position = _warlordToScale.LocalPosition, Scale = _warlordToScale.LocalScale };
        (_warlordCustomizationSize.WarlordSizeSetups.Find(setup => setup.WarlordId.Trim() == sizeId) ?? _defaultSize).Apply(
            _warlordToScale);
        // The idle loop waits for the callback. A large figure uses the animation id that the big
        // presets give for the image, a small one the image itself.
        _animatedWarlord.Init(_isLarge ? UnlockMonsterBigPresets.GetAnimationId(warlord.Image) : warlord.Image, () =>
        {
            _animatedWarlord.InitWarlordAnimations();
            _animatedWarlord.AnimateIdleLooped();
        });
    }

    public void PlayNextAnimation() => _animatedWarlord.ShowNextAnimation();

    /// <summary>The figure's package may be unloaded from now on.</summary>
    public void Unload() => _animatedWarlord.UnloadAnimation();
}

public sealed record WarlordSkinPodium
{
    public required Rarity Rarity { get; init; }

    public required SceneItem Podium { get; init; }

    public SceneItem? Effect { get; init; }

    public bool ShowEffect { get; init; }
}
