/*
 * Checks the visual effects of a skeleton figure by looking at the material its renderer draws
 * with. The constructor keeps the shared material before an effect is applied; Drawn is read anew
 * on each use, because effects and depth writing swap the renderer's material. Being the shared
 * instance again is the sign that nothing is left of either.
 */
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Tests.Ui.Effects;

public sealed class SkeletonEffectsTests : GameTest
{
    private readonly SkeletonAnimation _figure;
    private readonly Material _shared;

    public SkeletonEffectsTests()
    {
        _figure = SkeletonAnimation.NewSkeletonAnimationSceneItem(Puppet.Load(ContentFolder));
        _shared = _figure.meshRenderer.SharedMaterial!;
    }

    private Material Drawn => _figure.meshRenderer.SharedMaterial!;

    [Fact]
    public void Effects_change_only_materials_of_the_figures_own()
    {
        _figure.Effects!.AnimateFrozen(null, Color.Blue, 0.8f);
        Assert.NotSame(_shared, Drawn);
        Assert.True(Drawn.HasKeyword("FROZEN_ON"));
        Assert.False(Drawn.HasKeyword("PREMULTIPLIED_ALPHA_CLIPPING"));
        Assert.False(_shared.HasKeyword("FROZEN_ON"));
        Assert.Equal(5, Drawn.GetInt("_SrcBlend"));
        Assert.Equal(10, Drawn.GetInt("_DstBlend"));
        Assert.Equal(0.8f, Drawn.GetFloat("_Value2"));

        // A new effect takes the place of the former one, so the frozen keyword has to go.
        _figure.Effects.ApplyDarkScale(0.4f, 0.2f);
        Assert.False(Drawn.HasKeyword("FROZEN_ON"));
        Assert.Equal(0.4f, Drawn.GetFloat("_EffectAmount"));
        _figure.Initialize(true);
        Assert.True(Drawn.HasKeyword("DARKSCALE_ON")); // a new skeleton keeps the effect

        _figure.Effects.ResetEffects();
        Assert.Same(_shared, Drawn);
        Assert.Equal(0.4f, _figure.Effects.GetParameterFloat(EffectParameterFloat.EffectAmount)); // remembered until the next effect
    }

    [Fact]
    public void Depth_writing_and_effects_share_the_materials()
    {
        _figure.SetZWriteEnabled(true);
        _figure.Effects!.ApplyWhite();
        Assert.Equal("Rigkit/Skeleton (ZWrite)", Drawn.Shader.Name);
        _figure.SetZWriteEnabled(false);
        Assert.Equal("Rigkit/Skeleton", Drawn.Shader.Name);
        Assert.True(Drawn.HasKeyword("WHITE_ON"));

        // Resetting the effects must not bring the shared material back while depth writing still
        // needs a material of its own. Only when both are off is the shared one drawn again.
        _figure.SetZWriteEnabled(true);
        _figure.Effects.ResetEffects();
        Assert.NotSame(_shared, Drawn);
        Assert.True(Drawn.HasKeyword("PREMULTIPLIED_ALPHA_CLIPPING"));
        _figure.SetZWriteEnabled(false);
        Assert.Same(_shared, Drawn);
    }

    [Fact]
    public void Thawing_ends_with_a_reset_unless_another_effect_begins()
    {
        _figure.Effects!.AnimateFrozen(null, Color.Blue, 1);
        _figure.Effects.AnimateUnfrozen();
        Frames(15);
        Assert.InRange(Drawn.GetFloat("_Value2"), 0.01f, 0.9f);
        // Freezing again in the middle of a thaw must cancel the reset waiting at its end, or the
        // keyword would be gone after 60 frames.
        _figure.Effects.AnimateFrozen(null, Color.Blue, 1);
        Frames(60);
        Assert.True(Drawn.HasKeyword("FROZEN_ON"));
        // Two thaws are started on purpose: neither may leave a reset behind that later wipes out
        // the white effect.
        _figure.Effects.AnimateUnfrozen();
        _figure.Effects.AnimateUnfrozen();
        _figure.Effects.ApplyWhite();
        Frames(40);
        Assert.True(Drawn.HasKeyword("WHITE_ON"));
        _figure.Effects.AnimateUnfrozen();
        Frames(40);
        Assert.Same(_shared, Drawn);
    }
}
