/*
 * Checks the tween helpers on position, scale and alpha, mainly when they call back and which
 * values they leave behind. Callbacks write to _told, so the tests can compare both their number
 * and their order.
 */
using System.Numerics;
using Tactorix.Ui.Framework.Motion;

namespace Tactorix.Tests.Ui.Effects;

public sealed class TweenUtilsTests : GameTest
{
    private readonly List<string> _told = [];

    [Fact]
    public void A_tween_without_a_distance_completes_immediately()
    {
        var widget = Place<SpriteWidget>();
        // Alpha completes at once because tweening is switched off, the position because 1e-6 is
        // too short a way to count. Only the scale needs its 0.5 seconds.
        TweenUtils.TryTweenAlpha(widget, 0.5f, 1, Ease.Linear, shouldTween: false, () => _told.Add("alpha"));
        TweenUtils.TryTweenLocalPosition(widget.Transform, new(1e-6f, 0, 0), 1, OnComplete: () => _told.Add("place"));
        TweenUtils.TryTweenLocalScale(widget.Transform, new(2), 0.5f, Ease.Linear, shouldTween: true, () => _told.Add("scale"));
        Assert.Equal(["alpha", "place"], _told);
        Frames(35);
        Assert.Equal(0.5f, widget.Alpha);
        Assert.Equal(new Vector3(2), widget.Transform.LocalScale);
        Assert.Equal(3, _told.Count);
    }

    [Fact]
    public void An_out_and_back_tween_ends_where_it_began()
    {
        var item = new SceneItem("Card").Transform;
        item.LocalPosition = new(10, 0, 0);
        TweenUtils.TweenLocalPositionAndBack(item, new(0, 50, 0), 0.2f, Ease.Linear, OnTweenIn: () =>
        {
            _told.Add($"turn at {item.LocalPosition.Y}");
            // Moving the item at the turning point must not shift the end: the way back leads to
            // the position held at the start, 10, and not to one worked out from 99.
            item.LocalPosition = new(99);
        }, OnCompleted: () => _told.Add("back"));
        Frames(30);
        Assert.Equal(["turn at 50", "back"], _told);
        Assert.Equal(new(10, 0, 0), item.LocalPosition);
    }

    [Fact]
    public void Panels_below_fade_along_unless_they_are_off()
    {
        var top = Place<Panel>();
        var (below, off) = (new SceneItem("Below", top.Owner).Add<Panel>(), new SceneItem("Off", top.Owner).Add<Panel>());
        off.Owner.SetActive(false);
        TweenUtils.TweenPanelAlphaRecursively(top, 0, 0.5f, time: 0.2f, delay: 0.1f, Ease.Linear);
        // The starting alpha is applied before the delay has passed, so the panels do not flash at
        // full alpha.
        Assert.Equal(0, top.Alpha);
        Assert.Equal(0, below.Alpha);
        Assert.Equal(1, off.Alpha);
        Frames(25);
        Assert.Equal(0.5f, top.Alpha);
        Assert.Equal(0.5f, below.Alpha);
        Assert.Equal(1, off.Alpha);
    }
}
