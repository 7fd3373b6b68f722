/*
 * Checks the components that sit beside a particle system and change its alpha, drawing order,
 * creation or materials. The tests describe an item in XML, let Make clone it, step frames and
 * read the values back from the system or its renderer. Several checks concern what must stay
 * untouched: a shared material, an order already applied, a shader that was replaced for a while.
 */
using Tactorix.Ui.Effects.Particles;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Tests.Ui.Effects;

public sealed class ParticleComponentTests : GameTest
{
    /// <summary>
    /// A steady source: one particle per frame, living 9 s, so none dies during a test. It does not
    /// start by itself. The {0} takes further modules through string.Format, so the text may hold
    /// no other braces.
    /// </summary>
    private const string Fountain = """
        <node type="ParticleSystem"><main Loop="true" StartLifetime="9" PlayOnEnable="false"/><emission Rate="60"/>{0}</node>
        <node type="ParticleRenderer"/>
        """;

    [Fact]
    public void One_alpha_fades_new_and_living_particles_and_the_trails_that_were_seen()
    {
        var effect = Make<ParticleAnimatedAlpha>(
            string.Format(Fountain, """<trails ColorOverLifetime="0:#FFFFFF00 0.5:#FFFFFF 1:#FFFFFF00"/>""")
            + """<node type="ParticleAnimatedAlpha" alpha="0" particleSystems="@Effect" particleSystemsDefaultAlpha="0.8"/>""");
        var system = effect.Get<ParticleSystem>()!;
        system.Play();
        Frames(5);
        effect.SetAlpha(0.9f);
        effect.SetAlpha(0.5f); // the last value of the frame counts
        Frames(1);
        // The alpha of 0.5 times the default of 0.8 gives 0.4.
        Assert.Equal(0.4f, system.main.StartColor.ColorMax.A, 1e-4f);
        var living = new Particle[9];
        Assert.True(system.GetParticles(living) > 2);
        // This particle was born before the alpha changed and still gets it: 0.4 times 255 is 102.
        Assert.Equal(102, living[0].StartColor.A);
        // Trails are scaled by 0.5 alone. Keys at 0 stay there, so the ends of a trail do not
        // become visible.
        Assert.Equal([0, 0.5f, 0], system.trails.ColorOverLifetime.GradientMax!.AlphaKeys.Select(k => k.Alpha));
    }

    [Fact]
    public void A_late_effect_is_made_when_it_is_first_shown_and_takes_part_in_the_order()
    {
        Directory.CreateDirectory(Path.Combine(ContentFolder, "resources"));
        File.WriteAllText(
            Path.Combine(ContentFolder, "resources", "Sparks.xml"),
            "<item><node type='ParticleSystem'/><node type='ParticleRenderer' SortingOrder='3'/></item>");
        var late = Make<LateEffect>("<node type='LateEffect' _effect='Sparks'/><node type='OrderableParticles'/>", "active='false'");
        var order = late.Get<OrderableParticles>()!;
        // The order is set while there is no effect to receive it; it must be remembered for the
        // later creation.
        order.SetOrder(10);
        Assert.Equal(0, late.Transform.ChildCount);
        // Shown twice, to prove that the second showing reuses the effect made by the first.
        for (var i = 0; i < 2; i++)
        {
            late.Owner.SetActive(true);
            late.Owner.SetActive(false);
        }
        Assert.Equal(1, late.Transform.ChildCount);
        var sparks = late.Transform[0].Get<ParticleRenderer>()!;
        Assert.Equal(13, sparks.SortingOrder);
        order.SetOrder(20);
        // The order is added to the renderer's own 3, not to the 13 of before: 20 + 3 = 23.
        Assert.Equal(23, sparks.SortingOrder);
    }

    [Fact]
    public void An_effect_fades_in_over_its_materials_and_leaves_them_alone()
    {
        var effect = Make<ParticleEnableAnimator>(string.Format(Fountain, "") + """
            <node type="ParticleEnableAnimator" animationType="Alpha" parentSystem="@Effect" particleRenderers="@Effect" propertyNames="_TintColor">
              <alphaTweenSettings time="0.5"/>
            </node>
            """);
        // The system is not set to play on enable, so the animator must have started it.
        Assert.True(effect.Get<ParticleSystem>()!.IsPlaying);

        var renderer = effect.Get<ParticleRenderer>()!;
        renderer.SharedMaterial = new(Shader.Find("Particles/Tinted")!);
        // The material was exchanged after the first enabling, so the item is switched off and on
        // to begin the fade anew with it.
        effect.Owner.SetActive(false);
        effect.Owner.SetActive(true);
        Assert.Equal(0, renderer.Override!.GetColor(effect.colorPropertyIDs[0]).A);
        // About half of the 0.5 s, hence an alpha near 0.5. The fade is written to the renderer's
        // override, which is dropped at the end, so others that share the material see no change.
        Frames(16);
        Assert.Equal(0.5f, renderer.Override!.GetColor(effect.colorPropertyIDs[0]).A, 0.05f);
        Frames(30);
        Assert.Null(renderer.Override);
        Assert.Equal(1, renderer.SharedMaterial.GetColor("_TintColor").A);
    }

    [Fact]
    public void Shaders_are_remembered_by_name_and_given_back()
    {
        var memory = Make<ParticleSystemMaterials>("""<node type="ParticleRenderer"/><node type="ParticleSystemMaterials"/>""");
        var material = new Material(Shader.Find("Particles/Tinted")!);
        memory.Get<ParticleRenderer>()!.SharedMaterial = material;
        Assert.True(memory.ForceUpdate());
        // ForceUpdate tells whether something changed; a second call with the same material finds
        // nothing new.
        Assert.False(memory.ForceUpdate());
        material.Shader = Shader.Find("Rigkit/Skeleton")!;
        memory.ReInitShader();
        Assert.Equal("Particles/Tinted", material.Shader.Name);
        // Destroying takes effect at once, so the next update must notice the dead material and
        // forget it.
        SceneObject.DestroyNow(material);
        Assert.True(memory.ForceUpdate());
        Assert.Empty(memory.MaterialInfos);
    }

    private T Make<T>(string nodes, string attributes = "")
        where T : SceneNode
    {
        var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources")).FullName;
        File.WriteAllText(Path.Combine(folder, "Effect.xml"), $"<item name='Effect' {attributes}>{nodes}</item>");
        return Blueprint.Clone(Resources.Load<T>("Effect")!);
    }
}
