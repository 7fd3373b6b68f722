/*
 * Follows blueprints from their XML files to loaded templates, clones and scenes. The tests write
 * files into the content folder, load them and look at the fields of Shelf, whose variety covers
 * the forms a value can take in a file. Cloning is checked for what it carries over, what it
 * resets and where references lead afterwards. Recorder, the base of Shelf, logs life-cycle calls;
 * taking the log empties it, so a test takes it once before the step it wants to observe.
 */
using System.Numerics;

namespace Enginekit.Tests.Assets;

public class BlueprintTests : EngineTest
{
    /// <summary>
    /// "@" names an item by its path below the root, "#" by its id, and "res:" names another
    /// blueprint, here this very one. Fields can be written as attributes or as child elements.
    /// </summary>
    private const string Room = """
        <item name="Room" pos="1 2" scale="2">
          <node type="Shelf" _next="@Right/Shelf" _item="#here" _places="@Left @Right" _spots="" Wood="Beech" _inherited="7" _text="a b" _maybe="4">
            <_boards><e Label="top" Marks="1 2 3"/><e Label="low" Length="0.5"/></_boards>
            <_tool type="Hammer" Weight="3" Handle="Beech"/>
            <_curve><key t="0" v="1"/><key t="2" v="5"/></_curve>
            <_template>res:Room</_template>
          </node>
          <item name="Left" rot="90"><item name="Shelf" id="here" active="false"/></item>
          <item name="Right"><item name="Shelf"><node type="Shelf"><_spots><e key="door">1 0 2</e></_spots></node></item></item>
        </item>
        """;

    [Fact]
    public void A_file_fills_every_kind_of_field()
    {
        var shelf = Load<Shelf>("Room", Room)!;
        var room = shelf.Owner;
        Assert.Equal("Room/Right/Shelf", shelf._next!.Owner.Path);
        // This item has no component of its own; it was found by its id "here", not by its path.
        Assert.Equal("Room/Left/Shelf", shelf._item!.Path);
        Assert.Equal(["Left", "Right"], shelf._places.Select(p => p.Name));
        Assert.Equal(new(1, 0, 2), shelf._next._spots["door"]);
        Assert.Equal(Wood.Beech, shelf.Wood);
        Assert.Equal(7, shelf.Inherited);
        Assert.Equal("a b", shelf._text);
        Assert.Equal(4, shelf._maybe);
        Assert.Equal([1, 2, 3], shelf._boards[0].Marks);
        Assert.Equal("low", shelf._boards[1].Label);
        Assert.Equal(0.5f, shelf._boards[1].Length);
        Assert.Equal(3, shelf._tool!.Weight);
        Assert.Equal(Wood.Beech, ((Hammer)shelf._tool).Handle);
        // The keys are (0, 1) and (2, 5), so halfway between them, at 1, the curve gives 3. The
        // last argument is the number of decimals compared.
        Assert.Equal(3, shelf._curve!.At(1), 4);
        Assert.Same(room, shelf._template);
        // A position of two numbers leaves Z at 0, and a single number for the scale counts for
        // the three axes.
        Assert.Equal(new Vector3(1, 2, 0), room.Transform.LocalPosition);
        Assert.Equal(new Vector3(2), room.Transform.LocalScale);
        Assert.Equal(90, room.Transform.Child("Left")!.LocalEuler.Z);
        Assert.False(room.Transform.Child("Left/Shelf")!.Owner.ActiveSelf);
        Assert.Equal(1, shelf.Validations);
        // Nothing in the file switches the root off: a loaded template is inactive because it is a
        // template, not because of its own setting.
        Assert.False(room.ActiveInHierarchy);
        Assert.Same(shelf, Resources.Load<Shelf>("Room"));
        // The file exists but holds no such asset, which gives null and no exception.
        Assert.Null(Resources.Load<ShelfSettings>("Room"));
    }

    /// <summary>
    /// Clones a clone that has been changed since, so the copy must show the state at the time of
    /// cloning and not that of the file.
    /// </summary>
    [Fact]
    public void A_copy_has_its_own_data_and_forgets_what_no_file_names()
    {
        var template = Load<Shelf>("Room", Room)!;
        var used = Blueprint.Clone(template);
        used.Unnamed = 5;
        used._text = "written";
        used.Kept.Add(9);
        used._boards.RemoveAt(0);

        var copy = Blueprint.Clone(used);
        Assert.Equal("Room", copy.Name);
        // Set to 5 before, but the field is neither named in the file nor marked with [Data], so
        // the copy has its initial value again. "_text" is named in the file and keeps "written".
        Assert.Equal(1, copy.Unnamed);
        Assert.Equal("written", copy._text);
        Assert.Equal(7, copy.Inherited);
        // OnValidated ran for the loaded template only; a clone does not run it, and the counter
        // is not carried over.
        Assert.Equal(0, copy.Validations);
        // The 1 was added when the template was validated, the 9 by this test. [Data] carries the
        // list through both clonings.
        Assert.Equal([1, 9], copy.Kept);
        Assert.Equal("low", Assert.Single(copy._boards).Label);
        // From Room/Right/Shelf two parents up is the copy's own Room: references inside the tree
        // are turned to the copy's items.
        Assert.Same(copy.Owner, copy._next!.Transform.Parent!.Parent!.Owner);
        Assert.Same(copy.Transform.Child("Left"), copy._places[0]);
        // Lists, their entries and plain objects are copied too; if they were shared, a change in
        // one clone would show in the other.
        Assert.NotSame(used._boards, copy._boards);
        Assert.NotSame(used._boards[0], copy._boards[0]);
        Assert.NotSame(used._tool, copy._tool);
        Assert.Equal(2, template._boards.Count);
    }

    [Fact]
    public void A_copy_lives_inside_the_call_and_stands_where_it_is_told()
    {
        var template = Load<SceneItem>("Room", Room)!;
        var parent = new SceneItem("parent").Transform;
        parent.LocalPosition = new(10, 0, 0);
        Recorder.Take();
        var local = Blueprint.Clone(template, parent);
        // No frame has run yet. The whole tree is created before anything in it is enabled, so a
        // component can rely on the others when it is enabled.
        Assert.Equal("Room:created Shelf:created Room:enabled Shelf:enabled", Recorder.Take());
        // The blueprint's (1, 2, 0) is taken as local to the parent at X = 10, which gives 11.
        Assert.Equal(new(11, 2, 0), local.Transform.Position);
        // The source stands at world X = 11 already, and the parent's 10 must not be added a
        // second time.
        Assert.Equal(new(11, 2, 0), Blueprint.Clone(local, parent, keepWorld: true).Transform.Position);
        Assert.Same(Scenes.Active, Blueprint.Clone(template).Scene);
    }

    /// <summary>
    /// Uses one blueprint twice, once with a layer and once with changes, to show that the changes
    /// of "Two" do not reach "One". An item without a layer takes that of the item around it, up to
    /// the place where the blueprint is used.
    /// </summary>
    [Fact]
    public void A_used_blueprint_can_be_changed_and_takes_the_layer_of_its_place()
    {
        Write("layers.xml", """<layers><layer number="3" name="Wall"/><layer number="4" name="Floor"/></layers>""");
        Write(
            "resources/Parts/Shelf.xml",
            """<item name="Shelf"><node type="Shelf" _text="part" _next="@Inner"/><item name="Inner"><node type="Shelf"/></item><item name="Fixed" layer="Floor"/></item>""");
        var room = Load<SceneItem>("Room", """
            <item layer="Wall">
              <node type="Shelf" _next="@Two/Inner"/>
              <use blueprint="Parts/Shelf" name="One" pos="5 0" layer="Floor"/>
              <use blueprint="Parts/Shelf" name="Two"><set type="Shelf" _maybe="2"/><set at="Inner" type="Shelf" _text="changed"/><set at="Fixed" active="false"/><item name="New"/></use>
            </item>
            """)!;
        // The checks are made on a clone, so the changes must survive cloning as well.
        var copy = Blueprint.Clone(room);
        var (one, two) = (copy.Transform.Child("One")!.Get<Shelf>()!, copy.Transform.Child("Two")!.Get<Shelf>()!);
        Assert.Equal("part", one._text);
        Assert.Null(one._maybe);
        Assert.Equal("part", two._text);
        Assert.Equal(2, two._maybe);
        // The part names no text for Inner, so the field's own initial value remains.
        Assert.Equal("initial", one._next!._text);
        Assert.Equal("changed", two._next!._text);
        Assert.Same(two._next, copy.Get<Shelf>()!._next);
        // "Two" names no layer, so its Inner and the added New get Wall (3) from the room. "Fixed"
        // has Floor (4) in its own file and keeps it.
        Assert.Equal(3, two._next.Owner.Layer);
        Assert.Equal(4, two.Transform.Child("Fixed")!.Owner.Layer);
        Assert.Equal(3, two.Transform.Child("New")!.Owner.Layer);
        Assert.Equal(4, one.Owner.Layer);
        Assert.Equal(4, one._next.Owner.Layer);
        Assert.False(two.Transform.Child("Fixed")!.Owner.ActiveSelf);
    }

    [Fact]
    public void Settings_begin_with_their_defaults_and_finish_themselves()
    {
        var settings = Load<ShelfSettings>("Presets/Wide", """<asset type="ShelfSettings" Tint="#FF000080"/>""")!;
        Assert.Equal("Wide", settings.Name);
        Assert.Equal(3, settings.Count);
        // AfterLoad adds Count to Loaded, so 3 shows that it ran once and after the default was
        // set; a second run would make 6.
        Assert.Equal(3, settings.Loaded);
        // The fourth pair of digits is the alpha: 0x80 is 128 of 255.
        Assert.Equal(new(1, 0, 0, 128 / 255f), settings.Tint);
        Write("resources/Presets/Sub/B.xml", """<asset type="ShelfSettings"/>""");
        Write("resources/Presets/A.xml", """<asset type="ShelfSettings"/>""");
        var all = new List<ShelfSettings>();
        Resources.LoadAll("Presets", all);
        // B comes from a folder below, and the order is not that of writing, which was Wide, B, A.
        Assert.Equal(["A", "B", "Wide"], all.Select(s => s.Name));
        Write("resources/Texts/Hello.txt", "hello");
        Assert.Equal("hello", Resources.Load<TextAsset>("Texts/Hello")!.Text);
    }

    [Fact]
    public void Blueprints_may_name_each_other_but_not_contain_themselves()
    {
        Write("resources/B.xml", """<item><node type="Shelf" _template="res:A"/></item>""");
        var a = Load<Shelf>("A", """<item><node type="Shelf" _template="res:B"/></item>""")!;
        // A refers to B and B back to A. The circle must end at the same object and not load A
        // again without end.
        Assert.Same(a.Owner, a._template!.Get<Shelf>()!._template);

        // Unlike a reference, a use copies the content in, so a circle here could never end; it is
        // reported once as an error.
        Load<SceneItem>("Snake", """<item><use blueprint="Snake"/></item>""");
        Assert.Contains("contain itself", Assert.Single(Errors));
        Errors.Clear();
    }

    [Fact]
    public void A_scene_comes_from_its_file()
    {
        Write(
            "scenes/Main.xml",
            """<scene><item name="A"><node type="Shelf" _next="@B"/></item><item name="B"><node type="Shelf"/></item></scene>""");
        Recorder.Take();
        var loading = Scenes.LoadAdditive("Main");
        Frames(1);
        // Loading starts with the next frame, not inside the call. Each phase passes through both
        // items before the next begins, so B exists by the time A is enabled, although A comes
        // first and refers to it.
        Assert.Equal("A:created B:created A:enabled B:enabled A:started B:started A:frame B:frame A:late B:late", Recorder.Take());
        Assert.Equal(["A", "B"], ((Scene)loading.Result!).Roots.Select(r => r.Name));
        Assert.Equal("B", SceneItem.Find("A")!.Get<Shelf>()!._next!.Name);
    }
}
