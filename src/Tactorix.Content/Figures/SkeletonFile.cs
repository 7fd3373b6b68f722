/*
 * Turns a figure and its movements into one JSON document: the bones with their joints, the slots
 * with their pictures, then an animation for each movement. Drawings count y downwards, so heights
 * and turns change sign on the way out. A movement is sampled as one pose a frame; WriteKeys drops
 * channels that stay at rest and has Needed thin out the other frames. Picture changes and events
 * come from the animation's keys and blinks instead. The methods share nothing but the writer, so
 * the order of calls is the order in the document.
 */
using System.Text.Json;

namespace Tactorix.Content.Figures;

/// <summary>Writes a figure and its movements as the engine reads them: y goes up there, and turns go the other way round.</summary>
internal static class SkeletonFile
{
    /// <summary>
    /// Each slack serves twice: values this near to rest count as still, and frames this near to a
    /// straight line between kept ones are dropped. A larger slack gives fewer keys and a coarser
    /// movement.
    /// </summary>
    private const float TurnSlack = 0.3f, MoveSlack = 0.25f, ScaleSlack = 0.004f; // below what is visible
    private const float MixTime = 0.1f, BlinkTime = 0.12f;

    public static byte[] Write(Figure figure, string atlas, IEnumerable<Movement> movements)
    {
        using var bytes = new MemoryStream();
        // The writer has a block of its own because disposing it flushes what it still buffers;
        // the bytes are complete only after that.
        using (var to = new Utf8JsonWriter(bytes))
        {
            to.WriteStartObject();
            to.WriteString("atlas", atlas);
            WriteBones(to, figure);
            WriteSlots(to, figure);
            to.WriteStartObject("mixes");
            Number(to, "default", MixTime);
            to.WriteEndObject();
            to.WriteStartObject("animations");
            foreach (var movement in movements)
                WriteMovement(to, figure, movement);
            to.WriteEndObject();
            to.WriteEndObject();
        }
        return bytes.ToArray();
    }

    private static void WriteBones(Utf8JsonWriter to, Figure figure)
    {
        to.WriteStartArray("bones");
        foreach (var part in figure.Parts)
        {
            to.WriteStartObject();
            to.WriteString("name", part.Name);
            if (part.Parent != null)
            {
                to.WriteString("parent", part.Parent.Name);
                Number(to, "x", part.Pivot.X - part.Parent.Pivot.X);
                // Relative to the parent and counted upwards: a pivot at 150 under a parent at 200
                // lies higher on the canvas and gives 50.
                Number(to, "y", part.Parent.Pivot.Y - part.Pivot.Y);
            }
            to.WriteEndObject();
        }
        to.WriteEndArray();
    }

    private static void WriteSlots(Utf8JsonWriter to, Figure figure)
    {
        var names = figure.DrawOrder.ToList();
        to.WriteStartArray("slots");
        foreach (var name in names)
        {
            to.WriteStartObject();
            to.WriteString("name", name);
            to.WriteString("bone", name);
            // A hidden part keeps its slot but starts with a null picture, so that an animation
            // can show it later by naming the picture.
            to.WriteString("picture", name == Figure.Eyes ? Figure.OpenEyes : figure.IsHidden(name) ? null : name);
            to.WriteEndObject();
        }
        to.WriteEndArray();
        to.WriteStartObject("skins");
        to.WriteStartObject("default");
        foreach (var name in names)
        {
            to.WriteStartObject(name);
            foreach (var picture in name != Figure.Eyes ? [name]
                : figure.HasClosedEyes ? [Figure.OpenEyes, Figure.ClosedEyes]
                : new[] { Figure.OpenEyes })
            {
                to.WriteStartObject(picture); // each was drawn on the whole canvas
                // The offset leads from the part's pivot to the middle of the canvas. On a canvas
                // of 200 by 300 with the pivot at (80, 240) it is x = 100 - 80 = 20 and y = 240 -
                // 150 = 90.
                Number(to, "x", figure.Size.X / 2 - figure.FindPart(name)!.Pivot.X);
                Number(to, "y", figure.FindPart(name)!.Pivot.Y - figure.Size.Y / 2);
                to.WriteEndObject();
            }
            to.WriteEndObject();
        }
        to.WriteEndObject();
        to.WriteEndObject();
    }

    private static void WriteMovement(Utf8JsonWriter to, Figure figure, Movement movement)
    {
        to.WriteStartObject(movement.Animation.Name);
        Number(to, "duration", movement.Animation.Length);
        to.WriteStartObject("bones");
        foreach (var part in figure.Parts)
        {
            var poses = movement.PosesOf(part);
            // One row for each component and one value for each frame. Rows of a channel come from
            // the same poses and so have the same length, which Needed relies on.
            float[][] turn = [[.. poses.Select(p => -p.Turn)]];
            float[][] move = [[.. poses.Select(p => p.X)], [.. poses.Select(p => -p.Y)]];
            float[][] scale = [[.. poses.Select(p => p.ScaleX)], [.. poses.Select(p => p.ScaleY)]];
            // A bone at rest in all three channels gets no entry. WriteKeys repeats the test for
            // each channel, so a part that only turns gets only "turn". Scale rests at 1, the
            // others at 0.
            if (!Moves(turn, 0, TurnSlack) && !Moves(move, 0, MoveSlack) && !Moves(scale, 1, ScaleSlack))
                continue;
            to.WriteStartObject(part.Name);
            WriteKeys(to, "turn", turn, 0, TurnSlack);
            WriteKeys(to, "move", move, 0, MoveSlack);
            WriteKeys(to, "scale", scale, 1, ScaleSlack);
            to.WriteEndObject();
        }
        to.WriteEndObject();
        WritePictures(to, figure, movement.Animation);
        to.WriteStartArray("events");
        foreach (var key in movement.Animation.Keys.Where(k => k.Event != null))
        {
            to.WriteStartArray();
            to.WriteNumberValue(Round(key.At));
            to.WriteStringValue(key.Event);
            to.WriteEndArray();
        }
        to.WriteEndArray();
        to.WriteEndObject();
    }

    private static void WritePictures(Utf8JsonWriter to, Figure figure, PoseAnimation animation)
    {
        // Blinks are listed after the keys, so sorting comes first; grouping keeps that order, and
        // each slot's changes run forward in time. Changes at the same moment stay in the order in
        // which PictureChanges gives them.
        var slots = PictureChanges(figure, animation).OrderBy(change => change.At).GroupBy(change => change.Slot).ToList();
        if (slots.Count == 0)
            return;
        to.WriteStartObject("slots");
        foreach (var slot in slots)
        {
            to.WriteStartObject(slot.Key);
            to.WriteStartArray("picture");
            foreach (var (_, at, picture) in slot)
            {
                to.WriteStartArray();
                to.WriteNumberValue(Round(at));
                to.WriteStringValue(picture);
                to.WriteEndArray();
            }
            to.WriteEndArray();
            to.WriteEndObject();
        }
        to.WriteEndObject();
    }

    /// <summary>Eyes that close and open, parts that come and go.</summary>
    private static IEnumerable<(string Slot, float At, string? Picture)> PictureChanges(Figure figure, PoseAnimation animation)
    {
        foreach (var key in animation.Keys)
        {
            // Intersect drops names that aren't drawn and yields a name once even if the key both
            // shows and hides it; showing wins then.
            foreach (var part in key.Shows.Concat(key.Hides).Intersect(figure.DrawOrder))
                yield return (part, key.At, key.Shows.Contains(part) ? part : null);
            if (key.EyesOpen is { } open && figure.HasClosedEyes)
                yield return (Figure.Eyes, key.At, open ? Figure.OpenEyes : Figure.ClosedEyes);
        }
        // A blink is two changes: one at 2 closes the eyes at 2 and opens them at 2.12. Without a
        // picture of closed eyes there is nothing to change to.
        foreach (var at in animation.Blinks.Where(_ => figure.HasClosedEyes))
        {
            yield return (Figure.Eyes, at, Figure.ClosedEyes);
            yield return (Figure.Eyes, at + BlinkTime, Figure.OpenEyes);
        }
    }

    private static bool Moves(float[][] numbers, float rest, float slack) => numbers.Any(n => n.Any(v => MathF.Abs(v - rest) > slack));

    private static void WriteKeys(Utf8JsonWriter to, string name, float[][] numbers, float rest, float slack)
    {
        // This also guards Needed, which takes the length of the first row and needs at least one
        // frame; empty rows never count as moving.
        if (!Moves(numbers, rest, slack))
            return;
        to.WriteStartArray(name);
        foreach (var frame in Needed(numbers, slack))
        {
            to.WriteStartArray();
            to.WriteNumberValue(Round(frame * Movement.FrameTime));
            foreach (var values in numbers)
                to.WriteNumberValue(Round(values[frame]));
            to.WriteEndArray();
        }
        to.WriteEndArray();
    }

    /// <summary>The frames between which straight lines come near enough to all others.</summary>
    private static SortedSet<int> Needed(float[][] numbers, float slack)
    {
        // The first and last frame always stay, so the keys span the whole movement; with a single
        // frame both are 0 and the set holds one. For 0, 5, 10, 5, 0 the middle frame is 10 off
        // the flat line and is added, then both halves are straight: frames 0, 2 and 4 remain.
        var needed = new SortedSet<int> { 0, numbers[0].Length - 1 };
        Split(0, numbers[0].Length - 1);
        return needed;

        void Split(int from, int to)
        {
            // Starting at the slack means that worst is set only by a frame that is too far off.
            // It lies strictly between the ends, so each half is shorter, and neighbouring frames
            // end the recursion before anything is divided. The rows are judged together because a
            // key holds a value of each.
            var (worst, off) = (-1, slack);
            for (var i = from + 1; i < to; i++)
            {
                foreach (var values in numbers)
                {
                    var away = MathF.Abs(values[i] - (values[from] + (values[to] - values[from]) * (i - from) / (to - from)));
                    if (away > off)
                    {
                        worst = i;
                        off = away;
                    }
                }
            }
            if (worst < 0)
                return;
            needed.Add(worst);
            Split(from, worst);
            Split(worst, to);
        }
    }

    /// <summary>
    /// Rounds to three decimals. The conversion to decimal throws on NaN and infinity, so such a
    /// value stops the writing.
    /// </summary>
    private static void Number(Utf8JsonWriter to, string name, float value) => to.WriteNumber(name, Round(value));

    /// <summary>The last digits differ between machines, and aren't needed.</summary>
    private static decimal Round(float value) => Math.Round((decimal)value, 3);
}
