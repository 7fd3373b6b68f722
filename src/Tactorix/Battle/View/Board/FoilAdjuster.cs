/*
 * Switches the height of the fire and the start sizes of two glows between a fight value and a
 * default value, each read from the blueprint.
 */
namespace Tactorix.Battle.View.Board;

/// <summary>Adjusts the foil effect to fights, where units are smaller.</summary>
public sealed class FoilAdjuster : SceneNode
{
    // From the blueprint.
    private SceneItem fireParticle = null!;
    private float fireParticleFightPosition, fireParticleDefaultPosition;
    private ParticleSystem glowParticle = null!, secondGlowParticle = null!;
    private float glowParticleFightStartSize, glowParticleDefaultStartSize;
    private float secondGlowParticleFightStartSize, secondGlowParticleDefaultStartSize;

    /// <summary>
    /// Sets absolute values rather than scaling the current ones, so repeated calls with the same
    /// argument change nothing more.
    /// </summary>
    public void ApplySettings(bool useFightSettings)
    {
        var fire = fireParticle.Transform;
        // Y alone is replaced; X and Z keep what they have.
        fire.LocalPosition = fire.LocalPosition with { Y = useFightSettings ? fireParticleFightPosition : fireParticleDefaultPosition };
        glowParticle.main.StartSize = useFightSettings ? glowParticleFightStartSize : glowParticleDefaultStartSize;
        secondGlowParticle.main.StartSize = useFightSettings ? secondGlowParticleFightStartSize : secondGlowParticleDefaultStartSize;
    }
}
