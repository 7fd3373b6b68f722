/*
 * Measures posing and mesh building for many skeletons, without the engine's frame loop. Figure
 * writes a skeleton description as JSON, which is read once; all figures share that data but each
 * has its own skeleton, animation state and mesh builder. PoseAll then carries every figure one
 * step further at each call.
 */
using System.Text;

namespace Benchmarks.Engine;

/// <summary>A full board: 32 figures of 15 bones that all move.</summary>
public sealed partial class EngineSuite
{
    private const int Figures = 32, BonesEach = 15;

    private void PoseSkeletons()
    {
        Start();
        var data = SkeletonReader.Read("figure", Encoding.UTF8.GetBytes(Figure()));
        var material = new Material(Shader.Find("Rigkit/Skeleton")!) { MainTexture = new Texture(64, 64) };
        // All regions get the same sprite and material before any mesh is built from them.
        foreach (var region in data.Skins[0].Regions.Values)
            region.Show(Sprite.Create(material.MainTexture), material);
        var figures = Enumerable.Range(0, Figures)
            .Select(_ => (Skeleton: new Skeleton(data), State: new AnimationState(new(data)), Mesh: new SkeletonMeshBuilder())).ToArray();
        foreach (var figure in figures)
            figure.State.SetAnimation(0, "idle", true);
        Takes($"{Figures} skeletons of {BonesEach} bones: pose and mesh", PoseAll, 1500);
        Allocates($"{Figures} skeletons: memory", PoseAll);
        Enginekit.Engine.Shutdown();

        void PoseAll()
        {
            foreach (var (skeleton, state, mesh) in figures)
            {
                // The order matters: the clock moves, the animation sets the bones' pose, world
                // transforms are worked out from it, and the mesh is built from those. Another
                // order would build from the previous pose.
                state.Update(1 / 60f);
                state.Apply(skeleton);
                skeleton.UpdateWorldTransform();
                mesh.Build(skeleton, default, Color.White);
            }
        }
    }

    private static string Figure()
    {
        var all = Enumerable.Range(0, BonesEach).ToList();
        // Forms a binary tree, each parent before its children: bone 5 hangs on (5 - 1) / 2 = 2,
        // and bone 0 has no parent. Fifteen bones fill four levels.
        var bones = all.Select(i => $"{{\"name\": \"b{i}\", \"x\": 3{(i > 0 ? $", \"parent\": \"b{(i - 1) / 2}\"" : "")}}}");
        var slots = all.Select(i => $"{{\"name\": \"s{i}\", \"bone\": \"b{i}\", \"picture\": \"p\"}}");
        var skin = all.Select(i => $"\"s{i}\": {{\"p\": {{\"width\": 9, \"height\": 9}}}}");
        // Turn and move both end at the values they start from, so the loop closes without a jump.
        var keys = all.Select(i =>
            $"\"b{i}\": {{\"turn\": [[0, 0], [0.4, 20, \"smooth\"], [1, 0]], \"move\": [[0, 0, 0], [0.5, 3, 3], [1, 0, 0]]}}");
        return $"{{\"bones\": [{string.Join(',', bones)}], \"slots\": [{string.Join(',', slots)}], "
            + $"\"skins\": {{\"default\": {{{string.Join(',', skin)}}}}}, \"animations\": {{\"idle\": {{\"bones\": {{{string.Join(',', keys)}}}}}}}}}";
    }
}
