/*
 * Checks tweens on a transform, the change of a rectangle's pivot, and the random shaking of
 * chests. The tests drive time by hand through Frames, sometimes with a step of a quarter second
 * so that the expected places can be worked out exactly. The chest test builds its items with Make
 * and lets the controller pick among those that are active.
 */
using System.Numerics;
using Tactorix.Ui.Effects.Chests;
using Tactorix.Ui.Framework;
using Tactorix.Ui.Framework.Motion;
using Tactorix.Ui.Framework.VisualEvents;

namespace Tactorix.Tests.Ui.Framework;

public sealed class MovementTests : ControlTest
{
    private readonly Transform _thing = new SceneItem("Thing").Transform;

    [Fact]
    public void A_double_tween_bends_the_way()
    {
        // X runs evenly and Y by OutQuad. At half the time X is 50 and Y is 100 * (1 - 0.5 * 0.5)
        // = 75, so the way bends upwards.
        TransformAnimationExtensions.GetDoubleTween(_thing, new(100, 100), Ease.Linear, Ease.OutQuad, 1, relative: true);
        Frames(2, 0.25f);
        Assert.Equal(new(50, 75, 0), _thing.LocalPosition);
        Frames(2, 0.25f);
        Assert.Equal(new(100, 100, 0), _thing.LocalPosition);
    }

    [Theory]
    [InlineData(false, 90)]
    [InlineData(true, 180)]
    public void A_spin_counts_whole_turns(bool negate, float degrees)
    {
        // The curves count in turns, so 0.25 at the end is a quarter of 360, or 90 degrees about
        // Y. Complete jumps to the end without running frames.
        TransformAnimationExtensions.GetTweenCurveRotation(
            _thing, Curve.Constant(0), Curve.Linear(0, 0.25f), Curve.Constant(0), 1, negate).Complete();
        // A quaternion and its negative are the same rotation, so the size of the dot product is
        // compared with 1 and its sign is ignored.
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(_thing.Rotation, Angles.ToRotation(new(0, degrees, 0)))), 1e-4f);
    }

    [Theory]
    [InlineData(1, true)]
    [InlineData(0, false)]
    public void A_tremble_ends_where_it_began(float length, bool moves)
    {
        var ended = false;
        TransformAnimationExtensions.GetShakeTween(_thing, 1, Ease.Linear, 2, length, () => ended = true);
        // The thing is moved after the tween was made. The tremble must take its centre at its
        // first step, or it would end at the old place.
        _thing.SetLocalX(100); // before its first step
        Frames(30);
        Assert.Equal(moves, _thing.LocalPosition != new Vector3(100, 0, 0));
        Assert.InRange(_thing.LocalPosition.X, 80, 120);
        Frames(32);
        Assert.Equal(new Vector3(100, 0, 0), _thing.LocalPosition);
        Assert.True(ended);
    }

    [Fact]
    public void A_new_pivot_leaves_the_rectangle_in_its_place()
    {
        var rect = Make<RectTransform>("", "size='100 40' scale='2'");
        // Turn and scale make the test strict: the shift that makes up for the new pivot has to
        // pass through both to keep the corner where it was.
        rect.LocalEuler = new(0, 0, 90);
        Span<Vector3> before = stackalloc Vector3[4], after = stackalloc Vector3[4];
        rect.WorldCorners(before);
        rect.SetPivot(new(0, 1));
        rect.WorldCorners(after);
        Assert.Equal(0, Vector3.Distance(before[0], after[0]), 1e-3f);
    }

    [Fact]
    public void Chests_that_are_shown_shake_every_ten_to_thirty_seconds()
    {
        const string Chest = """
            <node type="EventShakeAnimatorElement" Event="AnimationStarted" TIME="0.1"/>
            <node type="ChestShakeElement" FirstAnimation="@Item"/>
            """;
        var shakes = new List<(int Chest, float At)>();
        for (var i = 0; i < 3; i++)
        {
            // The lambda below needs its own copy of the number. The loop variable is shared by
            // all rounds and would read 3 for every chest by the time they shake.
            var (number, chest) = (i, Make<EventShakeAnimatorElement>(Chest));
            chest.RegisterReciever(new DelegateReciever(() => shakes.Add((number, Time.Now)), ChangeStateEvent.AnimationStarted));
            // The third chest is switched off and must never be picked.
            chest.Owner.SetActive(i < 2);
        }
        Place<ChestShakeController>();
        // 4000 steps of 0.25 make 1000 seconds, enough for over thirty shakes.
        Frames(4000, 0.25f);
        Assert.Equal([0, 1], shakes.Select(shake => shake.Chest).Distinct().Order());
        // Each shake is paired with the next one of any chest, so the pause is between shakes as a
        // whole. The upper bound has one step of 0.25 to spare, since a shake can only begin on a
        // frame.
        Assert.All(shakes.Zip(shakes.Skip(1), (a, b) => b.At - a.At), pause => Assert.InRange(pause, 10, 30.25f));
    }

    [Fact]
    public void A_chest_without_a_shake_is_told()
    {
        Place<ChestShakeElement>();
        ChestShakeController.ShakeRandom();
        ExpectLogged("Empty animation at ChestShakeElement");
    }
}
