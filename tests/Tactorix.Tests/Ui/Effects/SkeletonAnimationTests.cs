/*
 * Checks how SkeletonAnimation plays, updates, unloads and sorts, and how BoneManager's followers
 * keep to its bones. The figure is built from the Puppet test data. Some tests call Update with an
 * exact time step, so that bone positions can be calculated; others run Frames, where sorting and
 * followers are refreshed along with the scene.
 */
using System.Numerics;
using Tactorix.Ui.Effects.Skeletons;

namespace Tactorix.Tests.Ui.Effects;

public sealed class SkeletonAnimationTests : GameTest
{
    private readonly SkeletonAnimation _figure;

    public SkeletonAnimationTests()
    {
        _figure = SkeletonAnimation.NewSkeletonAnimationSceneItem(Puppet.Load(ContentFolder));
    }

    private float ArmX => _figure.Skeleton!.FindBone("arm")!.X;

    [Fact]
    public void A_name_plays_at_the_product_of_both_speeds_and_only_starts_anew_when_reset()
    {
        _figure.TimeScale = 2;
        _figure.TimeMultiplier = 1.5f;
        _figure.AnimationName = "idle";
        // The speed is 2 * 1.5 = 3, so 0.1 seconds play 0.3 of idle. The arm starts at 5 and moves
        // 10 a second: 5 + 3 = 8, and 11 after the next step that is not paused.
        _figure.Update(0.1f);
        Assert.Equal(8, ArmX, 1e-4);

        _figure.Paused = true;
        _figure.Update(0.1f);
        Assert.Equal(8, ArmX, 1e-4);
        _figure.AnimationName = "idle"; // ends the pause, nothing else
        _figure.Update(0.1f);
        Assert.Equal(11, ArmX, 1e-4);

        _figure.ResetCurrentAnimation();
        _figure.AnimationName = "idle";
        _figure.Update(0);
        Assert.Equal(5, ArmX, 1e-4);
        // An unknown name throws and leaves the current animation playing, yet it is remembered as
        // the last name asked for.
        Assert.Throws<ArgumentException>(() => _figure.AnimationName = "swim");
        Assert.Equal("swim", _figure.GetLastAnimationName());
        Assert.Equal("idle", _figure.AnimationName);
        _figure.AnimationName = "";
        Assert.Null(_figure.AnimationName);
    }

    [Fact]
    public void Bones_may_be_changed_at_three_moments_of_an_update()
    {
        var order = "";
        // LocalX is set before world positions are calculated, so the second handler already reads
        // 50 from ArmX. It stores that in LocalY, and the final Y of 50 shows that world positions
        // are calculated again after UpdateWorld.
        _figure.UpdateLocal += f => (f.Skeleton!.FindBone("arm")!.LocalX, order) = (50, order + "local ");
        _figure.UpdateWorld += f => (f.Skeleton!.FindBone("arm")!.LocalY, order) = (ArmX, order + "world ");
        _figure.UpdateComplete += _ => order += "complete";
        _figure.Update(0.1f);
        Assert.Equal("local world complete", order);
        Assert.Equal(50, _figure.Skeleton!.FindBone("arm")!.Y);
    }

    [Fact]
    public void An_unloaded_figure_draws_nothing_and_plays_its_last_name_when_it_gets_data_again()
    {
        var asset = _figure.SkeletonDataAsset;
        _figure.Unload();
        Frames(1);
        Assert.False(_figure.Valid);
        Assert.False(_figure.IsLoaded);
        Assert.Equal(0, _figure.meshFilter.SharedMesh!.VertexCount);
        // Without data the name cannot be played, so a message is logged, but the name is kept and
        // applied by Initialize.
        _figure.AnimationName = "hit";
        ExpectLogged("tried to change AnimationName");

        _figure.SkeletonDataAsset = asset;
        _figure.Initialize(true);
        Assert.Equal("hit", _figure.AnimationName);
        Assert.Equal(8, _figure.meshFilter.SharedMesh!.VertexCount);
    }

    [Fact]
    public void A_bound_figure_sorts_with_its_panel()
    {
        var panel = Place<Panel>();
        panel.Depth = 10;
        _figure.Transform.SetParent(panel.Transform, keepWorld: false);
        _figure.relativeDepth = 2;
        _figure.AttachToPanel();
        // The order is the panel's depth plus relativeDepth: 10 + 2 = 12, later 20 + 2 = 22. After
        // SetOrder(20) the 2 is no longer added, even a frame later.
        Assert.Equal(12, _figure.meshRenderer.SortingOrder);
        panel.Depth = 20;
        Frames(1);
        Assert.Equal(22, _figure.meshRenderer.SortingOrder);
        _figure.SetOrder(20); // the panel's own order stays
        Frames(1);
        Assert.Equal(20, _figure.meshRenderer.SortingOrder);
    }

    [Fact]
    public void Followers_stay_on_their_bones_while_active()
    {
        var lost = new SceneItem("Lost").Add<BoneManager>();
        Assert.Null(lost["arm"]);
        AllowLogged("SkeletonAnimation not specified");

        File.WriteAllText(Path.Combine(ContentFolder, "resources/Puppet.xml"), """
            <item name="Puppet">
              <node type="SkeletonAnimation" skeletonDataAsset="res:Puppet" _animationName="hit"/>
              <node type="BoneManager" SkeletonAnimation="@Puppet"/>
            </item>
            """);
        var bones = Blueprint.Clone(Resources.Load<BoneManager>("Puppet")!);
        var figure = bones.Get<SkeletonAnimation>()!;
        Assert.Equal("hit", figure.AnimationName);
        // The indexer makes a follower on first use and hands out the same one afterwards; a bone
        // the skeleton lacks gives null.
        var arm = bones["arm"]!;
        Assert.Same(arm, bones["arm"]);
        Assert.Null(bones["tail"]);
        Assert.Equal(new Vector3(5, 10, 0), arm.Transform.LocalPosition);
        arm.Activate(true);
        figure.AnimationName = "idle";
        Frames(31);
        // Idle moves the arm from 5 by 10 a second, so this range stands for 0.4 to 0.6 seconds of
        // play.
        Assert.InRange(arm.Transform.LocalPosition.X, 9, 11);

        Assert.Same(arm, bones.GetNearestBone(default, _ => false));
        Assert.Same(bones["root"], bones.GetNearestBone(default, _ => true));
        bones.ResetBones();
        Frames(1);
        Assert.NotSame(arm, bones["arm"]);
    }
}
