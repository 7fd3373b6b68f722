/*
 * Writes content files full of deliberate mistakes and compares the whole report of
 * BlueprintCheck.Run with the expected messages, including file, line and order. One run has to go
 * on after each mistake, even after a file that is no valid XML.
 */
namespace Enginekit.Tests.Assets;

public class BlueprintCheckTests : EngineTest
{
    [Fact]
    public void All_mistakes_come_at_once_with_their_places()
    {
        Engine.Shutdown();
        Write("layers.xml", "<layers>\n<layer number='3' nam='Board'/><layer number='32' name='Sky'/></layers>");
        Write("resources/Broken.xml", """
            <item layer="Nowhere" colour="red">
              <node type="Shelve"/>
              <node type="Shelf" _nxt="1" _next="@Lost"
                    Wood="Pine" _maybe="four" _template="res:Lost" _places="@Twin">
                <_boards><e Length="1"/></_boards>
              </node>
              <item name="Twin"/>
              <item name="Twin"/>
              <use blueprint="Lost"/>
              <use blueprint="Good"><set at="Lost" active="false"/></use>
            </item>
            """);
        // Has no mistake of its own, and is there for Broken.xml to use with a wrong "at".
        Write("resources/Good.xml", "<item/>");
        Write("resources/Torn.xml", "<item>\n<node></item>");
        Write("scenes/Main.xml", "<scene>\n<item><node type='Nothing'/></item></scene>");
        var problems = BlueprintCheck.Run(ContentFolder).Select(p => p.ToString()).ToList();
        string[] expected =
        [
            "layers.xml(2): a layer needs a 'name'",
            "layers.xml(2): a layer needs a 'number' from 0 to 31",
            "Broken.xml(1): no layer 'Nowhere'",
            "Broken.xml(1): an item has no 'colour'",
            "Broken.xml(2): no component class 'Shelve'",
            "Broken.xml(9): no blueprint 'Lost'",
            "Broken.xml(10): no item 'Lost' in Good",
            "Broken.xml(3): Shelf has no '_nxt'",
            "Broken.xml(3): _next: no item 'Lost'",
            "Broken.xml(4): Wood: no Wood 'Pine'",
            "Broken.xml(4): _maybe: 'four' is no Int32",
            "Broken.xml(4): _template: no SceneItem at 'Lost'",
            "Broken.xml(4): _places: 'Twin' may be Broken/Twin or Broken/Twin: write more of its path",
            "Broken.xml(5): Board needs 'Label'",
        ];
        Assert.Equal(expected, problems.Take(expected.Length));
        // Only the place is compared, as the rest is the wording for broken XML. With 14 expected
        // messages this is the one at index 14, the scene's follows, and there are 16 in all.
        Assert.StartsWith("Torn.xml(2): ", problems[expected.Length]);
        Assert.Equal("scenes/Main.xml(2): no component class 'Nothing'", problems[^1]);
        Assert.Equal(expected.Length + 2, problems.Count);
    }
}
