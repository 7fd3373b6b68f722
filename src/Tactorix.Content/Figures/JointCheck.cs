using System.Numerics;
using Tactorix.Content.Art;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Figures;

/// <summary>Finds parts that come off in an animation, so that one sees through between them and what they hang on.</summary>
internal static class JointCheck
{
    private const int Reach = 30, Grid = 2; // units around a joint that are looked at
    private const int Every = 3; // frames

    public static void Run(Figure figure, IReadOnlyList<Movement> movements, Report report)
    {
        foreach (var part in figure.Parts)
        {
            if (part.Sprite == null || part.Name == Figure.Eyes || Holder(figure, part) is not { } holder)
                continue;
            // What hangs on the holder too, such as a scarf, may cover the joint in its place.
            var neighbours = figure.Parts
                .Where(p => p != part && p.Sprite != null && (p == holder || p.Parent == holder && p.Name != Figure.Eyes))
                .Select(p => (Part: p, Shared: SharedPlaces(part, p)))
                .Where(n => n.Shared.Count > 0)
                .ToList();
            if (neighbours.Count == 0)
            {
                report.Warning(figure.Place, $"\"{part.Name}\" and \"{holder.Name}\" don't run on under each other at their joint");
                continue;
            }
            foreach (var movement in movements)
            {
                if (FindGap(movement, part, neighbours) is { } time)
                    report.Warning(movement.Animation.Place, FormattableString.Invariant(
                        $"{movement.Animation.Name}: \"{part.Name}\" comes off at {time:0.##} s ({figure.Place.File})"));
            }
        }
    }

    /// <summary>What a part seems to grow out of. Legs hang on the root, but are seen to come out of the body.</summary>
    private static FigurePart? Holder(Figure figure, FigurePart part) =>
        part.Parent is { Sprite: not null } parent ? parent
        : part.Name.StartsWith("leg", StringComparison.Ordinal) ? figure.FindPart("body")
        : null;

    private static List<Vector2> SharedPlaces(FigurePart part, FigurePart other)
    {
        var shared = new List<Vector2>();
        for (var y = -Reach; y <= Reach; y += Grid)
        {
            for (var x = -Reach; x <= Reach; x += Grid)
            {
                var place = part.Pivot + new Vector2(x, y);
                if (part.Sprite!.Covers(place) && other.Sprite!.Covers(place))
                    shared.Add(place);
            }
        }
        return shared;
    }

    private static float? FindGap(Movement movement, FigurePart part, List<(FigurePart Part, List<Vector2> Shared)> neighbours)
    {
        var own = movement.PlacesOf(part);
        for (var i = 0; i < movement.Frames; i += Every)
        {
            if (!neighbours.Exists(n => Touches(own[i], movement.PlacesOf(n.Part)[i], n.Part.Sprite!, n.Shared)))
                return i * Movement.FrameTime;
        }
        return null;
    }

    private static bool Touches(Matrix3x2 own, Matrix3x2 other, DrawnSprite sprite, List<Vector2> shared) =>
        !Matrix3x2.Invert(other, out var back) || shared.Exists(p => sprite.Covers(Vector2.Transform(p, own * back)));
}
