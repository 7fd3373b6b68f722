/*
 * Switches a highlight and a glow effect on a unit together. SetSynergyHighlighted stores the
 * wanted state, then gets the effect through Glow or gives it up through Dispose. Dispose leaves
 * the stored state alone, so UpdateSynergyHighlighted can bring the glow back afterwards.
 */
using System.Numerics;

namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>Highlights a unit while it counts towards the synergy that the player is looking at.</summary>
public sealed class UnitSynergyGlowController : SceneNode
{
    private const string GlowEffect = "fx_sinerg_cell_glow";

    // From the blueprint.
    private SceneItem? synergyHighlight;
    private Transform synergyHighlightEffectParent = null!;

    private CachedService<IEffectManager> _effectManager;
    private EffectHandler? _synergyHighlightEffect;
    private bool _synergyHighlighted;

    public void SetSynergyHighlighted(bool active)
    {
        _synergyHighlighted = active;
        if (synergyHighlight != null)
            synergyHighlight.SetActive(active);
        // Activating twice keeps the effect that is already held, so no second one is requested.
        if (!active)
            Dispose();
        else if (_synergyHighlightEffect == null)
            Glow();
    }

    /// <summary>Restores the last state.</summary>
    public void UpdateSynergyHighlighted() => SetSynergyHighlighted(_synergyHighlighted);

    public void Dispose()
    {
        _synergyHighlightEffect?.DisposeActiveEffect();
        _synergyHighlightEffect = null;
    }

    protected override void OnDestroyed() => Dispose();

    private void Glow()
    {
        // Without an effect the field stays null, and the next activation tries again.
        if (_effectManager.Value?.GetEffect(GlowEffect, useDummy: true).Live() is not { } effect)
            return;
        _synergyHighlightEffect = new(effect);
        var place = effect.Transform;
        place.SetParent(synergyHighlightEffectParent, keepWorld: false);
        // Set after the parent, because these values are relative to it.
        place.LocalPosition = Vector3.Zero;
        place.LocalScale = Vector3.One;
        place.LocalRotation = Quaternion.Identity;
        effect.SetActive(true);
    }
}
