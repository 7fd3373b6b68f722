/*
 * Checks the elements that repeat a motion for as long as they are enabled: a pulse between two
 * scales and a movement along curves. Make turns a snippet of XML into a blueprint file in the
 * test's own content folder and clones it, so the tests depend on no built content.
 */
using System.Numerics;
using Tactorix.Ui.Effects.Cycles;

namespace Tactorix.Tests.Ui.Effects;

public sealed class CycleTests : GameTest
{
    [Fact]
    public void A_pulse_runs_while_enabled_and_ends_at_rest()
    {
        var pulse = Make<CycleTweenElement>("""<node type="CycleTweenElement" tweenModifier="2 1 1" tweenTime="0.5"/>""");
        Frames(1);
        // Thirty frames are the 0.5 s of tweenTime, which leads to the full scale of 2; thirty
        // more lead back to 1. The tolerance covers a frame of difference.
        Frames(30);
        Assert.Equal(2, pulse.Transform.LocalScale.X, 0.1f);
        Frames(30);
        Assert.Equal(1, pulse.Transform.LocalScale.X, 0.1f);
        // Stops in the middle of a pulse, where the scale is not at rest; disabling must set it
        // back exactly.
        Frames(20);
        pulse.Enabled = false;
        Assert.Equal(Vector3.One, pulse.Transform.LocalScale);
    }

    [Fact]
    public void Curves_loop_without_losing_time()
    {
        var wheel = Make<CycleRotateElement>("""
            <node type="CycleRotateElement">
              <localMoveX><key t="0" v="0" in="1" out="1"/><key t="2" v="2" in="1" out="1"/></localMoveX>
            </node>
            """);
        // Both slopes are 1, so the position equals the time. 1.9 + 0.3 = 2.2 s is 0.2 s into the
        // second round; a curve that restarted at zero would lose that rest.
        Frames(1, 1.9f);
        Frames(1, 0.3f);
        Assert.Equal(0.2f, wheel.Transform.LocalPosition.X, 1e-4f);
    }

    private T Make<T>(string node)
        where T : SceneNode
    {
        var folder = Directory.CreateDirectory(Path.Combine(ContentFolder, "resources")).FullName;
        File.WriteAllText(Path.Combine(folder, "Item.xml"), $"<item name='Item'>{node}</item>");
        return Blueprint.Clone(Resources.Load<T>("Item")!);
    }
}
