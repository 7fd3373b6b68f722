/*
 * Checks variants, blueprints whose root is a use of another blueprint, and the search for
 * references left empty. The first test loads a variant and looks at a clone of it and at the
 * base; the second runs BlueprintCheck over files with and without gaps. Both rely on Sign, whose
 * properties are partly required and partly optional.
 */
namespace Enginekit.Tests.Assets;

public class BlueprintVariantTests : EngineTest
{
    [Fact]
    public void A_variant_changes_and_extends_its_base_and_leaves_it_alone()
    {
        Write("resources/Palette.xml", "<asset type='Palette'><Colors><e key='ink'>#ff000080</e></Colors></asset>");
        Write("resources/Base.xml", "<item name='Base'><node type='Sign' Post='@Pole'/><item name='Pole'/></item>");
        Write("resources/Painted.xml", """
            <use blueprint="Base">
              <set type="Sign" Paint="ink/50" Lamp="@Lamp"/>
              <set at="Pole" pos="0 3"><item name="Lamp"/></set>
            </use>
            """);

        var sign = Blueprint.Clone(Resources.Load<SceneItem>("Painted")!).Get<Sign>()!;

        Assert.Equal("Painted", Resources.Load<SceneItem>("Painted")!.Name);
        // The alpha of "ink" is 0x80, about 0.5, and "/50" halves it to about 0.25.
        Assert.Equal(0.25f, sign.Paint.A, 0.01f);
        Assert.Same(sign.Transform.Child("Pole"), sign.Post);
        Assert.Same(sign.Transform.Child("Pole/Lamp"), sign.Lamp);
        Assert.Equal(3, sign.Post.LocalPosition.Y);
        // Looks at the base after the variant was loaded: the lamp must not have been added to the
        // shared template.
        Assert.Null(Resources.Load<SceneItem>("Base")!.Transform.Child("Pole/Lamp"));
    }

    /// <summary>
    /// Half is marked as partial and may leave Post empty, but StillHalf, which uses it without
    /// filling the gap, is reported. Whole fills it and gives no message.
    /// </summary>
    [Fact]
    public void The_check_finds_empty_references_and_unknown_colours()
    {
        Engine.Shutdown();
        Write("resources/Bare.xml", "<item>\n<node type='Sign' Paint='mauve'/></item>");
        Write("resources/Half.xml", "<item partial='true'><node type='Sign'/></item>");
        Write("resources/StillHalf.xml", "<use blueprint='Half'/>");
        Write("resources/Whole.xml", "<use blueprint='Half'><set type='Sign' Post='@Whole'/></use>");

        // Only the part before the first semicolon is compared, so the rest of a message can
        // change freely.
        var problems = BlueprintCheck.Run(ContentFolder).Select(problem => problem.ToString().Split(';')[0]);

        Assert.Equal(
            [
                "Bare.xml(2): Paint: 'mauve' is no colour", "Bare.xml(2): Bare (Sign): 'Post' is empty",
                "StillHalf.xml: StillHalf (Sign): 'Post' is empty",
            ],
            problems);
    }
}

/// <summary>Only "Post" must come from the blueprint.</summary>
public sealed class Sign : SceneNode
{
    /// <summary>
    /// Declared as not nullable like Post, yet the check must not report it: it is private, and
    /// OnCreated fills it.
    /// </summary>
    private Transform _ground = null!;

    public Transform Post { get; set; } = null!;
    public Transform? Lamp { get; set; }
    public Color Paint { get; set; }
    public Transform Ground => _ground;

    protected override void OnCreated() => _ground = Transform;
}
