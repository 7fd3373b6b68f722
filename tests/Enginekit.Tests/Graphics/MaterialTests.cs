/*
 * Checks how renderers share a material, get copies of their own and lie under an override. The
 * renderers of a test start out with the same material. Where the look matters, one frame is run
 * and the effect row of each drawn quad is read from the graphics device, equal rows meaning equal
 * looks.
 */
namespace Enginekit.Tests.Graphics;

public class MaterialTests : EngineTest
{
    /// <summary>
    /// Made before the base constructor starts the engine, so the shader has to be found without a
    /// running one.
    /// </summary>
    private readonly Material _shared = new(Shader.Find("Particles/Tinted")!);

    [Fact]
    public void A_renderer_changes_copies_of_its_own_and_takes_given_ones_as_they_are()
    {
        var (one, other) = (NewRenderer(), NewRenderer());
        // Reading the list gives this renderer its own copy, so red must not reach the shared
        // material. Later reads return the same copy.
        one.Materials[0].Set("_Color", Color.Red);
        Assert.Same(_shared, other.SharedMaterial);
        Assert.Equal(Color.White, _shared.GetColor("_Color"));
        Assert.Equal(Color.Red, one.SharedMaterial!.GetColor("_Color"));
        Assert.Same(one.Materials[0], one.Materials[0]);

        one.Materials = [_shared];
        // A material that was assigned is not copied when it is read back.
        Assert.Same(_shared, one.Materials[0]);
    }

    [Fact]
    public void An_override_lies_over_one_renderer_until_it_is_taken_off()
    {
        new SceneItem("Camera").Add<Camera>();
        var (one, _) = (NewRenderer(), NewRenderer());
        var over = new PropertyBlock();
        over.Set("_Color", new Color(1, 0, 0, 0.5f));
        one.SetOverride(over);
        Assert.Equal([1, 2], EffectRows().Order()); // a row for each look
        one.SetOverride(null);
        // Without the override both sprites have the same row again, and the material itself was
        // never changed.
        Assert.Single(EffectRows().Distinct());
        Assert.Equal(Color.White, _shared.GetColor("_Color"));
    }

    [Fact]
    public void Properties_without_an_effect_are_kept_for_whoever_asks()
    {
        _shared.Set("_SrcBlend", 5);
        _shared.Set("_Distortion", 0.9f);
        var copy = new Material(Shader.Find("Rigkit/Skeleton")!);
        // Takes over the values, even those the shader has no use for, but leaves the copy its own
        // shader.
        copy.CopyPropertiesFrom(_shared);
        Assert.Equal(5, copy.GetInt("_SrcBlend"));
        Assert.Equal(0.9f, copy.GetFloat("_Distortion"));
        Assert.Equal("Rigkit/Skeleton", copy.Shader.Name);
        Assert.Null(Shader.Find("No such shader"));
    }

    private SpriteRenderer NewRenderer()
    {
        var renderer = new SceneItem("Sprite").Add<SpriteRenderer>();
        renderer.Sprite = Sprite.Create(new Texture(8, 8));
        renderer.SharedMaterial = _shared;
        return renderer;
    }

    private List<int> EffectRows()
    {
        var rows = new List<int>();
        Host.Gpu.Watch = (vertices, _, _) =>
        {
            // Four corners make a quad, and the first one stands for it.
            for (var i = 0; i < vertices.Length; i += 4)
                rows.Add(vertices[i].Brush.EffectRow);
        };
        Frames(1);
        return rows;
    }
}
