/*
 * Turns a skeleton's JSON into a SkeletonData, reading bones, then slots, then skins, because
 * later sections name entries of earlier ones and Index turns those names into list positions.
 * Animations are only located at first: each keeps a slice of the input bytes and a callback that
 * parses it with ReadKeys. The input memory must therefore stay unchanged for as long as such a
 * callback may still run. Absent optional parts read as empty or as defaults, while an unknown
 * bone or slot name throws.
 */
using System.Runtime.InteropServices;
using System.Text.Json;

namespace Enginekit;

/// <summary>
/// Reads a skeleton's file: JSON with "atlas", "bones", "slots", "skins", "animations" and "mixes". Keys are lists: the time, the
/// numbers, and how to go on from there, as in [0.3, 12, "out"].
/// </summary>
internal static class SkeletonReader
{
    /// <summary>
    /// Stands in for an absent section, so that callers can enumerate it or look up numbers without
    /// a null check. Its document is never disposed, which keeps the element valid.
    /// </summary>
    private static readonly JsonElement Nothing = JsonDocument.Parse("{}").RootElement;

    /// <exception cref="FormatException">The file names a bone, slot or number that isn't there.</exception>
    public static SkeletonData Read(string name, ReadOnlyMemory<byte> json)
    {
        using var file = JsonDocument.Parse(json);
        var root = file.RootElement;
        var bones = new List<SkeletonBoneData>();
        foreach (var b in List(root, "bones"))
        {
            // Only the bones read so far are searched, so a parent listed after its child throws.
            // This keeps the order that Skeleton relies on; -1 marks a root.
            var parent = Optional(b, "parent") is { } above ? Index(bones, x => x.Name, above) : -1;
            bones.Add(new(
                Text(b, "name"), parent, Number(b, "x"), Number(b, "y"),
                Number(b, "rotation"), Number(b, "scaleX", 1), Number(b, "scaleY", 1)));
        }
        var slots = new List<SkeletonSlotData>();
        foreach (var s in List(root, "slots"))
            slots.Add(new(
                Text(s, "name"), Index(bones, x => x.Name, Text(s, "bone")),
                Optional(s, "picture"), Colour(s), Optional(s, "blend") == "additive"));
        var mixes = Part(root, "mixes");
        // The collection expressions and ToDictionary run to the end here, before the document is
        // disposed. A mix named "walk>run" with 0.2 becomes ("walk", "run") = 0.2; "default" has
        // no '>' and is filtered out.
        return new(name)
        {
            Bones = bones,
            Slots = slots,
            Skins = [.. Part(root, "skins").EnumerateObject().Select(s => ReadSkin(s, slots))],
            Animations = [.. Part(root, "animations").EnumerateObject().Select(a => FindAnimation(a, json, bones, slots))],
            DefaultMix = Number(mixes, "default"),
            Mixes = mixes.EnumerateObject()
                .Where(m => m.Name.Contains('>'))
                .ToDictionary(m => (m.Name.Split('>')[0], m.Name.Split('>')[1]), m => m.Value.GetSingle()),
        };
    }

    private static SkeletonSkin ReadSkin(JsonProperty from, List<SkeletonSlotData> slots)
    {
        var skin = new SkeletonSkin(from.Name);
        foreach (var slot in from.Value.EnumerateObject())
        {
            foreach (var picture in slot.Value.EnumerateObject())
            {
                var p = picture.Value;
                // Keyed by slot position and picture name, so two slots may use the same name for
                // different pictures. A repeated key replaces the earlier one.
                skin.Regions[(Index(slots, x => x.Name, slot.Name), picture.Name)] =
                    new(picture.Name, Optional(p, "sprite") ?? picture.Name)
                    {
                        X = Number(p, "x"),
                        Y = Number(p, "y"),
                        Rotation = Number(p, "rotation"),
                        Width = Number(p, "width"),
                        Height = Number(p, "height"),
                        Color = Colour(p),
                    };
            }
        }
        return skin;
    }

    private static SkeletonAnimationData FindAnimation(
        JsonProperty from, ReadOnlyMemory<byte> file, List<SkeletonBoneData> bones, List<SkeletonSlotData> slots)
    {
        // The raw text is a view into the file's own bytes, so Overlaps can give its offset.
        // Slicing the memory there, instead of keeping the JsonElement, lets the callback work
        // after Read has disposed the document.
        var text = JsonMarshal.GetRawUtf8Value(from.Value);
        file.Span.Overlaps(text, out var start);
        var own = file.Slice(start, text.Length);
        return new(from.Name, () => ReadKeys(own, bones, slots));
    }

    private static AnimationKeys ReadKeys(ReadOnlyMemory<byte> json, List<SkeletonBoneData> bones, List<SkeletonSlotData> slots)
    {
        using var file = JsonDocument.Parse(json);
        var a = file.RootElement;
        var boneKeys = Part(a, "bones").EnumerateObject()
            .Select(b => new BoneKeys(
                Index(bones, x => x.Name, b.Name), Keys(b.Value, "turn", 1), Keys(b.Value, "move", 2), Keys(b.Value, "scale", 2)))
            .ToArray();
        var slotKeys = Part(a, "slots").EnumerateObject()
            .Select(s => new SlotKeys(Index(slots, x => x.Name, s.Name), Keys(s.Value, "color", 4), ReadPictures(s.Value)))
            .ToArray();
        (float Time, string Name)[] events = [.. List(a, "events").Select(e => (e[0].GetSingle(), e[1].GetString()!))
            .OrderBy(e => e.Item1)];
        // Without a "duration" the animation lasts until its latest key or event: tracks ending at
        // 0.8 and an event at 1.2 give 1.2. The leading 0 keeps Max from throwing when there is
        // nothing at all.
        float[] ends =
        [
            0,
            .. boneKeys.SelectMany(b => new[] { b.Turn, b.Move, b.Scale }).Concat(slotKeys.Select(s => s.Color)).Select(k => k?.End ?? 0),
            .. slotKeys.SelectMany(s => s.Pictures).Select(p => p.Time),
            .. events.Select(e => e.Time),
        ];
        return new(Number(a, "duration", ends.Max()), boneKeys, slotKeys, events);
    }

    private static (float Time, string? Name)[] ReadPictures(JsonElement slot) =>
        [.. List(slot, "picture").Select(k => (k[0].GetSingle(), k[1].GetString()))];

    /// <summary>
    /// Null means that the track is absent. Numbers are stored flat, width per key: with width 2,
    /// the second key [0.3, 5, 7, "out"] fills values[2] and values[3], and its fourth element
    /// names the curve. A key without one keeps the enum's default value.
    /// </summary>
    private static KeyTrack? Keys(JsonElement of, string name, int width)
    {
        if (!of.TryGetProperty(name, out var list))
            return null;
        var keys = list.EnumerateArray().ToArray();
        var values = new float[keys.Length * width];
        var curves = new KeyCurve[keys.Length];
        for (var i = 0; i < keys.Length; i++)
        {
            for (var n = 0; n < width; n++)
                values[i * width + n] = keys[i][n + 1].GetSingle();
            if (keys[i].GetArrayLength() > width + 1)
                curves[i] = Enum.Parse<KeyCurve>(keys[i][width + 1].GetString()!, ignoreCase: true);
        }
        return new(width, [.. keys.Select(k => k[0].GetSingle())], values, curves);
    }

    /// <summary>
    /// Returns the first match, so of two entries with the same name the later can't be reached by
    /// name.
    /// </summary>
    private static int Index<T>(List<T> among, Func<T, string> name, string wanted)
    {
        var found = among.FindIndex(x => name(x) == wanted);
        return found >= 0 ? found : throw new FormatException($"no {typeof(T).Name} '{wanted}'");
    }

    private static JsonElement Part(JsonElement of, string name) => of.TryGetProperty(name, out var part) ? part : Nothing;

    private static IEnumerable<JsonElement> List(JsonElement of, string name) =>
        of.TryGetProperty(name, out var list) ? list.EnumerateArray() : [];

    /// <summary>
    /// A JSON null counts as missing too, since Optional returns null for both.
    /// </summary>
    private static string Text(JsonElement of, string name) => Optional(of, name) ?? throw new FormatException($"'{name}' is missing");

    private static string? Optional(JsonElement of, string name) => of.TryGetProperty(name, out var text) ? text.GetString() : null;

    private static float Number(JsonElement of, string name, float or = 0) =>
        of.TryGetProperty(name, out var number) ? number.GetSingle() : or;

    /// <summary>
    /// A colour that is absent or can't be parsed becomes white, which leaves the picture's colours
    /// as they are when multiplied.
    /// </summary>
    private static Color Colour(JsonElement of) =>
        Optional(of, "color") is { } text && Color.TryParse(text, out var color) ? color : Color.White;
}
