/*
 * Works out where each part of a figure is at every frame of one animation. The constructor moves
 * the parts one after another, parents first, because a part's turn and place build on those
 * stored for its parent. For each part, Move collects the keys, runs a PoseCurve through each of
 * the five numbers, adds the swing of soft parts and stores the results. JointCheck then reads the
 * places to look for gaps.
 */
using System.Numerics;

namespace Tactorix.Content.Figures;

/// <summary>An animation of one figure, worked out frame by frame: keyed poses, and what soft parts add to them.</summary>
internal sealed class Movement
{
    public const float FrameTime = 1 / 60f;

    private readonly Dictionary<string, Softness> _soft;
    private readonly Dictionary<FigurePart, BonePose[]> _poses = [];
    private readonly Dictionary<FigurePart, float[]> _turns = []; // with those of all that the part hangs on
    private readonly Dictionary<FigurePart, Matrix3x2[]> _places = [];

    public Movement(Figure figure, PoseAnimation animation, Dictionary<string, Softness> soft)
    {
        _soft = soft;
        Animation = animation;
        // Both ends count: one second gives 61 frames. Even an animation of no length has two.
        Frames = Math.Max(2, (int)MathF.Round(animation.Length / FrameTime) + 1);
        foreach (var part in figure.Parts)
            Move(part);
    }

    public PoseAnimation Animation { get; }
    public int Frames { get; }

    /// <summary>The part's own pose at each frame.</summary>
    public BonePose[] PosesOf(FigurePart part) => _poses[part];

    /// <summary>Where the places of the drawing lie at each frame, if they are the part's.</summary>
    public Matrix3x2[] PlacesOf(FigurePart part) => _places[part];

    private void Move(FigurePart part)
    {
        var keys = KeysOf(part);
        var curves = new[] { Curve(k => k.Turn), Curve(k => k.X), Curve(k => k.Y), Curve(k => k.ScaleX), Curve(k => k.ScaleY) };
        var poses = new BonePose[Frames];
        for (var i = 0; i < Frames; i++)
        {
            // The keys start again with each round, but the last frame takes the end of the round
            // instead of wrapping to its beginning. Otherwise an animation that holds would end in
            // its first pose.
            var time = i == Frames - 1 ? Animation.Round : i * FrameTime % Animation.Round;
            poses[i] = new(curves[0].At(time), curves[1].At(time), curves[2].At(time), curves[3].At(time), curves[4].At(time), false);
        }
        if (part.Parent is { } parent && _soft.TryGetValue(part.Name, out var soft))
        {
            // The path of the joint through the figure: the pivot with its own keyed offset,
            // carried along by the parent.
            var joint = _places[parent].Select((m, i) => Vector2.Transform(part.Pivot + new Vector2(poses[i].X, poses[i].Y), m)).ToArray();
            var swing = soft.Follow(joint, _turns[parent], part.Middle - part.Pivot, Animation.Loops, FrameTime);
            // Added before turns and places are stored, so that whatever hangs on this part swings
            // with it.
            for (var i = 0; i < Frames; i++)
                poses[i] = poses[i] with { Turn = poses[i].Turn + swing[i] };
        }
        _poses[part] = poses;
        _turns[part] = [.. poses.Select((p, i) => p.Turn + (part.Parent == null ? 0 : _turns[part.Parent][i]))];
        // The part's own movement comes first and the parent's after it, as vectors are multiplied
        // from the left.
        _places[part] = [.. poses.Select((p, i) =>
            PlaceOf(part, p) * (part.Parent == null ? Matrix3x2.Identity : _places[part.Parent][i]))];

        PoseCurve Curve(Func<BonePose, float> number) => new([.. keys.Select(k => (k.At, number(k.Pose), k.Arrival))], Animation.Loops);
    }

    /// <summary>Without a key a part is at rest. It returns there at the end, or to the beginning of a loop.</summary>
    private List<(float At, BonePose Pose, Arrival Arrival)> KeysOf(FigurePart part)
    {
        var keys = Animation.Keys.Where(k => k.Bones.ContainsKey(part.Name)).Select(k => (k.At, Pose: Aimed(part, k), k.Arrival)).ToList();
        if (keys.Count == 0)
            return [(0, BonePose.Rest, Arrival.Flow)];
        if (keys[0].At > 0)
            keys.Insert(0, (0, BonePose.Rest, Arrival.Flow));
        // A key within half a frame of the end counts as the end. With a round of 1 s, one at
        // 0.995 s gets no other after it.
        if (keys[^1].At < Animation.Round - FrameTime / 2 && !Animation.Holds)
            keys.Add((Animation.Round, Animation.Loops ? keys[0].Pose : BonePose.Rest, Arrival.Flow));
        return keys;
    }

    /// <summary>
    /// Changes an aim, which is a direction in the figure, into a turn relative to the parent, as
    /// curves and places need it.
    /// </summary>
    private BonePose Aimed(FigurePart part, PoseKey key)
    {
        var pose = key.Bones[part.Name];
        if (!pose.IsAim)
            return pose;
        // Arms point down, weapons up.
        var (along, middle) = (part.Tip - part.Pivot, part.Name.StartsWith("arm", StringComparison.Ordinal) ? 90 : -90);
        // Brings the drawn direction within half a turn of the usual one, so that the part doesn't
        // go the long way round. A weapon drawn at 170 degrees counts as -190, and aiming it at
        // -90 turns it by 100, not by -260.
        var rest = middle + MathF.IEEERemainder(float.RadiansToDegrees(MathF.Atan2(along.Y, along.X)) - middle, 360);
        // The parent's whole turn at the key's frame, swing included. Between keys the turn is
        // only interpolated, so the aim is exact just at the keys.
        var carried = part.Parent == null ? 0 : _turns[part.Parent][Math.Clamp((int)MathF.Round(key.At / FrameTime), 0, Frames - 1)];
        return pose with { Turn = pose.Turn - rest - carried, IsAim = false };
    }

    /// <summary>
    /// Scales and turns about the pivot, which is moved to the origin for that. The offset comes
    /// last, so the part's own scale and turn don't change it.
    /// </summary>
    private static Matrix3x2 PlaceOf(FigurePart part, BonePose p) =>
        Matrix3x2.CreateTranslation(-part.Pivot)
        * Matrix3x2.CreateScale(p.ScaleX, p.ScaleY)
        * Matrix3x2.CreateRotation(float.DegreesToRadians(p.Turn))
        * Matrix3x2.CreateTranslation(part.Pivot + new Vector2(p.X, p.Y));
}
