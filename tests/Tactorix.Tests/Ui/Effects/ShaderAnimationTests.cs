using Tactorix.Ui.Effects.Shaders;

namespace Tactorix.Tests.Ui.Effects;

public sealed class ShaderAnimationTests : GameTest
{
    private readonly Sign _sign;

    public ShaderAnimationTests()
    {
        _sign = Place<Sign>();
    }

    [Fact]
    public void A_flash_stays_until_it_is_reverted()
    {
        var flash = _sign.AnimateMaterialization(MaterialType.WhiteNoShake, 0.4f);
        Assert.Equal("SprFx/Standard/WhiteFXNoShake", _sign.Shown.Shader.Name);
        Assert.Equal(0f, _sign.Shown.GetFloat("_Distortion"));
        // The flash raises the value from 0 to 1 in 0.4 seconds, so it is about halfway here; it
        // then holds 1 until Revert.
        Frames(13);
        Assert.Equal(0.5f, _sign.Shown.GetFloat("_Distortion"), 0.05f);
        Frames(30);
        Assert.Equal(1, _sign.Shown.GetFloat("_Distortion"));
        flash.Revert(0.3f, Ease.Linear);
        Frames(10);
        Assert.InRange(_sign.Shown.GetFloat("_Distortion"), 0.3f, 0.7f);
        Frames(20);
        Assert.Same(_sign.Own, _sign.Shown);

        _sign.AnimateMaterialization(MaterialType.GoldNoShake);
        Assert.Equal(0.9f, _sign.Shown.GetFloat("_Distortion")); // gold falls
    }

    [Fact]
    public void A_blink_waits_for_its_materials_and_gives_them_back()
    {
        _sign.Ready = false;
        var blink = _sign.Owner.Add<MyEffectsGlobalBlink>();
        blink.Activate();
        // Activate alone is not enough: while GetMaterials returns null the blink stays inactive
        // and tries again, so it starts one frame after Ready is set.
        Frames(20);
        Assert.False(blink.IsActive);
        _sign.Ready = true;
        Frames(1);
        Assert.True(blink.IsActive);
        Assert.Equal("MyEffects/GlobalBlink", _sign.Shown.Shader.Name);
        Frames(70);
        Assert.False(blink.IsActive);
        Assert.Same(_sign.Own, _sign.Shown);

        blink.Animate();
        // Blocking must end a blink that is already running and give the material back, not just
        // prevent the next one.
        blink.blockBlink = true;
        Frames(1);
        Assert.Same(_sign.Own, _sign.Shown);
    }

    private sealed class Sign : ShaderAnimation
    {
        public Material Own { get; } = new(Shader.Find("Widgets/TransparentColoured")!);
        public Material Shown { get; private set; } = null!;
        public bool Ready { get; set; } = true;

        public override List<Material>? GetMaterials() => Ready ? [Own] : null;
        public override void SetMaterials(List<Material> materials) => Shown = materials[0];
        public override void ResetMaterials() => Shown = Own;
    }
}
