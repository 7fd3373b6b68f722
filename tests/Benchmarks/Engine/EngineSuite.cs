/*
 * Runs all engine measurements in turn, each starting the engine and shutting it down again so
 * that no scene weighs on the next. Frame handles the simple cases: it builds a scene, then
 * measures memory and time of single steps. The private components Mover and Follower give these
 * scenes something to run, and Each puts a Mover on every one of the 200 items.
 */
using System.Collections;
using System.Xml.Linq;
using Enginekit.Platform.Headless;

namespace Benchmarks.Engine;

/// <summary>What the engine's frame costs without a picture. Nothing that runs each frame may allocate.</summary>
public sealed partial class EngineSuite : Suite
{
    private const int Many = 200;

    public override void Run()
    {
        Frame("empty frame", 20, () => { });
        Frame($"{Many} moving items, 3 levels", 100, MakeMovers);
        Frame($"{Many} routines", 100, () => Each(m => m.RunRoutine(m.Forever())));
        Frame($"{Many} looping tweens", 100, () => Each(m => Tween.LocalMove(m.Transform, new(9, 9, 9), 1).SetLoops(-1, true)));
        Frame($"{Many} animators with 3 tracks", 300, MakeAnimators);
        CloneWindow();
        PoseSkeletons();
        FightWithEverybody();
        DrawSprites();
        OpenScreens();
        RestOnHub();
        StartProgram();
    }

    /// <summary>
    /// The scene is made once and goes on running through both measurements, so make must set up
    /// something that does not run out, such as an endless loop or routine.
    /// </summary>
    private void Frame(string what, double goalMicroseconds, Action make)
    {
        Start();
        make();
        Allocates($"{what}: memory", () => Enginekit.Engine.Step(1 / 60f));
        Takes($"{what}: time", () => Enginekit.Engine.Step(1 / 60f), goalMicroseconds);
        Enginekit.Engine.Shutdown();
    }

    private void CloneWindow()
    {
        Start();
        var window = new SceneItem("window");
        window.SetActive(false);
        for (var i = 0; i < Many; i++)
            new SceneItem("row", window).Add<Mover>();
        // The clone is destroyed at once, so copies do not pile up between runs; the time
        // therefore covers destroying as well as cloning.
        Takes($"clone {Many} items with a component", () => SceneObject.DestroyNow(Blueprint.Clone(window)), 1000);
        Enginekit.Engine.Shutdown();
    }

    private static void Start() => Enginekit.Engine.Start(new HeadlessHost(), new());

    private static void Each(Action<Mover> with)
    {
        for (var i = 0; i < Many; i++)
            with(new SceneItem("item").Add<Mover>());
    }

    private static void MakeMovers() => Each(mover =>
    {
        mover.Moves = true;
        // Only the top item is moved. The follower two levels below reads its world position, so
        // the movement has to reach it through both parents.
        new SceneItem("grandchild", new SceneItem("child", mover.Owner)).Add<Follower>();
    });

    private static void MakeAnimators()
    {
        // Parsed once and shared by all the animators. The tracks drive three kinds of target: a
        // whole vector, one component of a vector, and a field of the Mover on the same item.
        var controller = AnimatorReader.Read(XElement.Parse("""
            <asset>
              <state name="Breathe" length="1" loop="true">
                <track field="Transform.LocalScale" keys="0:1,1,1 0.5:1,1.1,1:InOutSine 1:1,1,1:InOutSine"/>
                <track field="Transform.LocalPosition.Y" keys="0:0 1:5"/>
                <track field="Mover.Value" keys="0:0 1:5:OutCubic"/>
              </state>
            </asset>
            """), new("bench"));
        Each(mover => mover.Owner.Add<Animator>().Controller = controller);
    }

    private sealed class Mover : SceneNode
    {
        public bool Moves;
        public float Value;

        /// <summary>
        /// Never ends, so the routines are all still running however many frames are measured.
        /// </summary>
        public IEnumerator Forever()
        {
            while (true)
                yield return null;
        }

        protected override void OnFrame()
        {
            // Off by default, so scenes about routines, tweens or animators do not pay for this
            // movement or have their positions overwritten.
            if (Moves)
                Transform.LocalPosition = new(Time.Now, 0, 0);
        }
    }

    private sealed class Follower : SceneNode
    {
        public float Seen;

        protected override void OnLateFrame() => Seen = Transform.Position.X;
    }
}
