/*
 * Drives an Animator through a small controller and checks what it sets and calls. The constructor
 * writes the controller, loads a blueprint that uses it and clones the result, so each test begins
 * with a fresh clone in the state Hidden. A test then sets triggers and bools or calls Play, lets
 * time pass with Frames, and reads the Dancer's values. Events of the controller call methods of
 * Dancer by name, which collects them in order until Take empties the list.
 */
using System.Numerics;

namespace Enginekit.Tests.Motion;

public class AnimatorTests : EngineTest
{
    /// <summary>
    /// States without a layer play on layer 0, which Play also knows as "Base Layer"; NewLayer is
    /// layer 1. The transitions directly under the asset belong to no single state, while the one
    /// inside Glow leads out of Glow.
    /// </summary>
    private const string Window = """
        <asset type="AnimatorController">
          <on trigger="ShowTrigger" go="Show"/>
          <on trigger="HideTrigger" go="Hide"/>
          <on bool="Chosen" is="true" go="Glow"/>
          <state name="Hidden" default="true"><track field="Dancer.Alpha" keys="0:0"/></state>
          <state name="Show" length="0.4" next="Idle">
            <track field="Dancer.Alpha" keys="0:0 0.4:1"/>
            <track at="Body" field="Transform.LocalPosition.Y" keys="0:-8 0.4:0:Linear"/>
            <event t="0.2" call="Note" arg="half"/>
            <event t="0.4" call="Note" arg="shown"/>
          </state>
          <state name="Idle" length="0.5" loop="true"><event t="0.1" call="Step"/></state>
          <state name="Hide" length="0.2" deactivateAtEnd="true">
            <track field="Dancer.Alpha" keys="0:1 0.2:0"/>
            <track at="Body" field="active" keys="0:true 0.1:false"/>
            <event t="0.2" call="Note" arg="hidden"/>
          </state>
          <state name="Glow" length="1" loop="true"><on bool="Chosen" is="false" go="Idle"/><track field="Dancer.Tint" keys="0:#FF0000 1:#00FF00"/></state>
          <state name="Sparkle" layer="NewLayer" length="1" behaviour="Farewell"><track field="Dancer.Count" keys="0:0 1:10"/></state>
          <state name="Rest" layer="NewLayer"/>
        </asset>
        """;

    private readonly Dancer _dancer;
    private readonly Animator _animator;

    public AnimatorTests()
    {
        Write("resources/Window.xml", Window);
        var template = Load<SceneItem>(
            "Dancer",
            """<item><node type="Dancer" Alpha="0.5"/><node type="Animator" Controller="res:Window"/><item name="Body" pos="1 2"/></item>""")!;
        _dancer = Blueprint.Clone(template).Get<Dancer>()!;
        _animator = _dancer.Get<Animator>()!;
    }

    private Transform Body => _dancer.Transform.Child("Body")!;

    [Fact]
    public void A_window_shows_calls_its_events_and_goes_on()
    {
        // The blueprint says 0.5, but the default state has already written its 0.
        Assert.Equal(0, _dancer.Alpha);
        _animator.SetTrigger("ShowTrigger");
        // SetTrigger writes the first keys of the new state at once, without a frame. The track
        // moves Y alone, so X keeps the 1 of the blueprint.
        Assert.Equal(new(1, -8, 0), Body.LocalPosition);
        Frames(1, 0.1f);
        // After 0.1 of 0.4 seconds a quarter of the way is done: Alpha is 0.25, and Y is -8 + 8 /
        // 4 = -6.
        Assert.Equal(0.25f, _dancer.Alpha);
        Assert.Equal(new Vector3(1, -6, 0), Body.LocalPosition);
        Assert.Equal("", _dancer.Take());
        Frames(1, 1.5f); // 0.3 to the end, 1.2 of idling
        // Idle repeats every 0.5 seconds and steps at 0.1, 0.6 and 1.1, which makes three steps in
        // its 1.2 seconds.
        Assert.Equal("half shown step step step", _dancer.Take());
        // Idle has no track for Alpha, so the last value of Show stays.
        Assert.Equal(1f, _dancer.Alpha);
        Assert.Equal("Idle", _animator.Current(0).Name);
        _dancer.Alpha = 0.7f; // free again
        Frames(1, 0.1f);
        Assert.Equal(0.7f, _dancer.Alpha);
    }

    [Fact]
    public void Hiding_switches_off_after_its_event_and_begins_anew()
    {
        _animator.SetTrigger("HideTrigger");
        // The first frame already passes the end at 0.2; the second would show an event that is
        // called twice.
        Frames(2, 0.25f);
        Assert.Equal("hidden", _dancer.Take());
        Assert.False(_dancer.Owner.ActiveSelf);
        Assert.False(Body.Owner.ActiveSelf);
        _dancer.Owner.SetActive(true);
        // Unless KeepStateOnDisable is set, switching on starts over in the default state.
        Assert.Equal("Hidden", _animator.Current(0).Name);
    }

    [Fact]
    public void A_jump_shows_the_end_and_calls_nothing()
    {
        // A normalised time of 1 is the end of the state. Jumping there neither calls the event at
        // 0.2 nor switches the window off, even when frames follow.
        _animator.Play("Hide", 0, 1);
        Assert.Equal(0, _dancer.Alpha);
        Frames(2, 0.25f);
        Assert.Equal("", _dancer.Take());
        Assert.True(_dancer.Owner.ActiveSelf);
        // Half of 0.4 seconds is 0.2, just where "half" lies. An event at the point of entry is
        // not called, so the next 0.25 seconds bring "shown" alone.
        _animator.Play("Base Layer.Show", -1, 0.5f);
        Frames(1, 0.25f);
        Assert.Equal("shown", _dancer.Take());
    }

    [Fact]
    public void Bools_lead_on_once_and_outlive_switching_off()
    {
        _animator.SetBool("Chosen", true);
        Frames(1, 0.5f);
        Assert.Equal(new(0.5f, 0.5f, 0), _dancer.Tint);
        _animator.SetBool("Chosen", true);
        // The bool was true already and Glow is playing, so setting it again must not restart the
        // state.
        Assert.Equal(0.5f, _animator.Current(0).NormalizedTime);
        _dancer.Owner.SetActive(false);
        Assert.Equal(default, _animator.Current(0));
        _dancer.Owner.SetActive(true);
        // The bool kept its value while the window was off and leads from the default state
        // straight back to Glow.
        Assert.Equal("Glow", _animator.Current(0).Name);
        _animator.SetBool("Chosen", false);
        Assert.Equal("Idle", _animator.Current(0).Name);
    }

    [Fact]
    public void A_kept_state_goes_on_later()
    {
        _animator.KeepStateOnDisable = true;
        _animator.SetTrigger("ShowTrigger");
        // 0.3 seconds pass here and 0.1 after switching on, which reaches the event at 0.4; the
        // second spent switched off does not count.
        Frames(1, 0.3f);
        _dancer.Owner.SetActive(false);
        Frames(1, 1);
        _dancer.Owner.SetActive(true);
        Frames(1, 0.1f);
        Assert.Equal("half shown", _dancer.Take());
    }

    [Fact]
    public void An_event_may_destroy_its_window()
    {
        _animator.KeepStateOnDisable = true;
        // The handler destroys the window while the animator is still in the middle of calling the
        // event.
        _dancer.Noted += text => SceneObject.DestroyNow(text == "hidden" ? _dancer.Owner : null);
        _animator.SetTrigger("HideTrigger");
        Frames(2, 0.25f);
        // The field still holds its reference; the comparison counts a destroyed object as null.
        Assert.True(_dancer == null);
    }

    [Fact]
    public void Layers_play_side_by_side_and_rebinding_puts_all_back()
    {
        _animator.Play("NewLayer.Sparkle");
        _animator.SetTrigger("ShowTrigger");
        Frames(1, 0.5f);
        Assert.Equal(5, _dancer.Count);
        Assert.Equal("Idle", _animator.Current(0).Name);
        Assert.Equal("Sparkle", _animator.Current(1).Name);
        _animator.Play("Rest", 1);
        // The notes of the other layer come first, so only the last word is looked at.
        Assert.Equal("farewell", _dancer.Take().Split(' ')[^1]);
        _animator.Rebind();
        // Rebind restores the values from before the animation: Count falls from 5 to 0, and Body
        // returns to its place in the blueprint.
        Assert.Equal(0, _dancer.Count);
        Assert.Equal(new Vector3(1, 2, 0), Body.LocalPosition);
        Assert.Equal("Hidden", _animator.Current(0).Name);
    }

    [Fact]
    public void The_check_finds_what_a_controller_names_in_vain()
    {
        Engine.Shutdown();
        Write("resources/Window.xml", """
            <asset type="AnimatorController">
              <state name="Show" next="Nowhere" length="1">
                <track at="Leg" field="Dancer.Alpha" keys="0:0"/>
                <track field="Dancer.Beta" keys="0:0"/>
                <track field="Dancer.Alpha" keys="0:x"/>
                <event t="1" call="Bow"/>
              </state>
            </asset>
            """);
        // The numbers in brackets are lines of the XML. Mistakes that the controller shows by
        // itself are reported for Window.xml; a missing child or operation depends on the object
        // that carries the Animator, so those name Dancer.xml.
        string[] expected =
        [
            "Window.xml(4): Dancer has no 'Beta'",
            "Window.xml(5): 'x' is no Single",
            "Window.xml(2): no state 'Nowhere'",
            "Dancer.xml(1): Dancer (Animator): no component of Dancer has the operation 'Bow'",
            "Dancer.xml(1): Dancer (Animator): Dancer has no 'Leg' to animate",
        ];
        Assert.Equal(expected, BlueprintCheck.Run(ContentFolder).Select(p => p.ToString()));
    }
}

public sealed class Dancer : SceneNode
{
    private readonly List<string> _notes = [];
    public int Count;
    public Color Tint;
    public float Alpha { get; set; }

    public string Take()
    {
        var all = string.Join(" ", _notes);
        _notes.Clear();
        return all;
    }

    public event Action<string>? Noted;

    public void Note(string text)
    {
        // The note is stored before Noted is raised, because a listener may destroy this object.
        _notes.Add(text);
        Noted?.Invoke(text);
    }

    /// <summary>
    /// Called by name from the event of Idle, so it needs neither a caller in C# nor public access.
    /// </summary>
    private void Step() => Note("step");
}

/// <summary>
/// The state Sparkle names this class as its behaviour. It expects a Dancer beside the Animator.
/// </summary>
public sealed class Farewell : StateBehaviour
{
    public override void OnExit(Animator animator, int state) => animator.Get<Dancer>()!.Note("farewell");
}
