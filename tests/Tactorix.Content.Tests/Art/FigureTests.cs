/*
 * Builds a small content folder with a three-part puppet drawing and one YAML file of animations,
 * then checks either the build's report or the skeleton that comes out. Build writes the folder
 * and runs the drawing, atlas, figure and outline steps over it. Make does the same, demands a
 * report without mistakes, starts the headless engine on the output and loads the skeleton data. A
 * test's folder and report are shared by these helpers, so further drawings have to be written
 * before Build runs.
 */
using Enginekit.Platform.Headless;
using Tactorix.Content.Art;
using Tactorix.Content.Figures;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests.Art;

/// <summary>From a drawing in parts and the poses of its kind to a skeleton that the engine plays.</summary>
public sealed class FigureTests : IDisposable
{
    // A body of 20 x 40 on the ground (64, 116), an arm that hangs down from its shoulder, and a stick held upright.
    private const string Puppet = """
        <g id="body" data-parent="root" data-pivot="64,116"><path d="M54 76h20v40h-20z"/></g>
        <g id="arm_near" data-parent="body" data-pivot="64,86"><path d="M60 82h8v24h-8z"/></g>
        <g id="weapon" data-parent="arm_near" data-pivot="64,104" data-point="64,64"><path d="M62 66h4v40h-4z"/></g>
        """;

    /// <summary>
    /// One second with a single key. Build uses it for each animation and makes those with events
    /// by replacing "at: 0.5", so that text has to stay in it.
    /// </summary>
    private const string Still = "{ length: 1, keys: [{ at: 0.5, body: 0 }] }";

    private readonly TempFolder _folder = new();
    private readonly Report _report = new();

    public void Dispose()
    {
        Engine.Shutdown();
        _folder.Dispose();
    }

    [Fact]
    public void Parts_become_bones_that_keep_their_places()
    {
        var skeleton = new Skeleton(Make());
        // Heights count upwards from the body's pivot on the ground at y 116: the shoulder at 86
        // gives 30, the weapon's point at 64 gives 52.
        Assert.Equal((0f, 0f), (skeleton.FindBone("body")!.X, skeleton.FindBone("body")!.Y));
        Assert.Equal((0f, 30f), (skeleton.FindBone("arm_near")!.X, skeleton.FindBone("arm_near")!.Y));
        Assert.Equal((0f, 52f), (skeleton.FindBone("weapon_point")!.X, skeleton.FindBone("weapon_point")!.Y));

        var mesh = new SkeletonMeshBuilder();
        mesh.Build(skeleton, default, Color.White);
        // Three rectangles of four corners make 12. The highest edge is the top of the stick at
        // 66, and 116 - 66 = 50.
        Assert.Equal(12, mesh.Mesh.VertexCount);
        Assert.Equal(50f, mesh.Mesh.Bounds.Max.Y, 1f);
    }

    [Fact]
    public void A_part_points_where_the_pose_says_however_it_hangs()
    {
        var data = Make(("hit", "{ length: 1, keys: [{ at: 0.4, event: hit, body: 20, arm_near: aim 0, weapon: aim 30 }] }"));
        Assert.Equal(0.4f, data.FindAnimation("hit")!.FirstEventTime);
        var skeleton = new Skeleton(data);
        var state = new AnimationState(new(data));
        state.SetAnimation(0, "hit", loop: false).Time = 0.4f;
        state.Apply(skeleton);
        skeleton.UpdateWorldTransform();
        SkeletonBone hand = skeleton.FindBone("weapon")!,
            tip = skeleton.FindBone("weapon_point")!, shoulder = skeleton.FindBone("arm_near")!;
        // The hand hung 18 below the shoulder (104 - 86). With the arm aimed at 0 it lies level
        // with the shoulder and about 18 to the side; the body's turn of 20 isn't added.
        Assert.Equal(shoulder.Y, hand.Y, 0.5f);
        Assert.True(hand.X > shoulder.X + 17);
        // With y growing upwards, "aim 30" comes out as 30 degrees below the horizontal.
        Assert.Equal(-30, float.RadiansToDegrees(MathF.Atan2(tip.Y - hand.Y, tip.X - hand.X)), 1.5f);
    }

    [Fact]
    public void Missing_animations_moments_and_parts_are_errors()
    {
        Build(("rangehit", Still), ("walking", ""), ("hit", "{ length: 1, keys: [{ at: 0, event: hit, wepon: 9 }] }"));
        Assert.Equal(
            [
                "skeletons/puppet.yaml: the animation \"walking\" is missing",
                "skeletons/puppet.yaml:7: \"rangehit\" never tells \"fire\": the fight waits for it",
                "skeletons/puppet.yaml:8: hit: no figure has a part \"wepon\"; did you mean weapon?",
            ],
            _report.Errors.Select(e => e.ToString()));
    }

    [Fact]
    public void A_part_that_comes_off_is_told_with_its_moment()
    {
        Build(("win", "{ length: 1, keys: [{ at: 0.5, arm_near: 0 60 }] }"));
        Assert.Contains("win: \"arm_near\" comes off at 0.", Assert.Single(_report.Warnings).ToString());
    }

    [Fact]
    public void The_check_finds_figures_with_the_same_silhouette()
    {
        // The stick now ends at 96 instead of 106, but the arm covers it from 82 to 106, so the
        // outline stays the same.
        Draw("twin", Puppet.Replace("v40h-4z", "v30h-4z").Replace("<path", "<path fill='red'"));
        Draw("stranger", Puppet.Replace("M54 76h20v40h-20z", "M30 60L98 100L90 116H40z"));
        Build();
        Assert.StartsWith("art/monsters/twin.svg: in black it is the same as monsters/puppet", Assert.Single(_report.Errors).ToString());
    }

    private SkeletonData Make(params (string Name, string Animation)[] changes)
    {
        Build(changes);
        Assert.Empty(_report.Mistakes);
        Engine.Start(new HeadlessHost(), new() { ContentFolder = _folder["out"] });
        return Resources.Load<SkeletonDataAsset>("Animations/puppet/SkeletonData")!.GetSkeletonData(quiet: false)!;
    }

    private void Build(params (string Name, string Animation)[] changes)
    {
        var animations = new[]
        {
            "idle", "walking", "transition", "transition_back", "stand", "damage",
            "death", "rangehit", "hit", "win", "smile", "sad", "angry", "amaze", "gloomy",
        }
            .ToDictionary(name => name, _ => Still);
        animations["hit"] = Still.Replace("at: 0.5", "at: 0.5, event: hit");
        animations["rangehit"] = Still.Replace("at: 0.5", "at: 0.5, event: fire");
        // The changes come last, so a test can also take away the events set just above.
        foreach (var (name, animation) in changes)
            animations[name] = animation;
        _folder.Write(
            "in/skeletons/puppet.yaml", string.Join('\n', animations.Where(a => a.Value.Length > 0).Select(a => $"{a.Key}: {a.Value}")));
        _folder.Write("in/art/style.svg", "<svg/>");
        Draw("puppet", Puppet);
        _folder.Build(_report, new DrawStep(), new AtlasStep(), new FigureStep(), new OutlineStep());
    }

    /// <summary>
    /// The kind is puppet whatever the name, so added drawings use the same file of poses.
    /// </summary>
    private void Draw(string name, string parts) =>
        _folder.Write(
            $"in/art/monsters/{name}.svg",
            $"<svg xmlns='http://www.w3.org/2000/svg' viewBox='0 0 128 128' data-kind='puppet'>{parts}</svg>");
}
