/*
 * Turns the XML of an animator controller into states with their tracks, events and transitions.
 * Read works in two passes: it first builds the states, then looks up the names in 'next' and
 * 'go', since a state may lead to one further down the file. Unknown elements and attributes,
 * broken tracks and missing targets are reported through the BlueprintReader. A required attribute
 * that is missing outside a track leaves Read as a FormatException.
 */
using System.Numerics;
using System.Xml.Linq;

namespace Enginekit;

/// <summary>Reads an animator controller from its file.</summary>
internal static class AnimatorReader
{
    public static AnimatorController Read(XElement e, BlueprintReader reader)
    {
        // A layer's number is its place in this list, so the base layer is 0 and others count up
        // in order of first mention.
        var layers = new List<string> { AnimatorController.BaseLayer };
        var states = new List<AnimatorState>();
        foreach (var child in e.Elements())
        {
            if (child.Name == "state")
                states.Add(ReadState(child, layers, reader));
            else if (child.Name != "on")
                reader.Refuse(child, $"<{child.Name}> means nothing here");
        }
        var controller = new AnimatorController(states, ReadTransitions(e, reader));
        // States were added in file order, so each one pairs with its own element, which is where
        // a wrong name is reported.
        foreach (var (state, element) in states.Zip(e.Elements("state")))
        {
            if (state.Next != null)
                state.NextState = Find(state.Next, element);
            Tie(state.Transitions, element);
        }
        Tie(controller.FromAnywhere, e);
        return controller;

        void Tie(IReadOnlyList<Transition> transitions, XElement of)
        {
            // Both sides come from the same 'on' elements in the same order.
            foreach (var (transition, on) in transitions.Zip(of.Elements("on")))
                transition.Target = Find(transition.Go, on);
        }

        AnimatorState? Find(string name, XElement at)
        {
            // -1 searches all layers: the first state in file order with that name wins, and
            // 'Layer.State' picks one among namesakes.
            var found = controller.Find(Animator.Hash(name), -1);
            if (found == null)
                reader.Refuse(at, $"no state '{name}'");
            return found;
        }
    }

    private static AnimatorState ReadState(XElement e, List<string> layers, BlueprintReader reader)
    {
        foreach (var attribute in e.Attributes())
        {
            if (attribute.Name.LocalName is not ("name" or "layer" or "length"
                or "default" or "loop" or "next" or "deactivateAtEnd" or "behaviour"))
                reader.Refuse(attribute, $"a state has no '{attribute.Name}'");
        }
        var name = Text(e, "name");
        var layer = e.Attribute("layer")?.Value ?? AnimatorController.BaseLayer;
        if (!layers.Contains(layer))
            layers.Add(layer);
        // Length is 0 when left out. Refused tracks come back as null and are dropped by OfType.
        // Events are sorted because AnimatorLayer hands them out in list order; OrderBy is stable,
        // so equal times keep file order.
        return new()
        {
            Name = name,
            Hash = Animator.Hash(name),
            FullHash = Animator.Hash($"{layer}.{name}"),
            Layer = layers.IndexOf(layer),
            Length = e.Attribute("length") is { } length ? ValueForms.Numbers(length.Value, 1)[0] : 0,
            IsDefault = Flag(e, "default"),
            Loop = Flag(e, "loop"),
            DeactivateAtEnd = Flag(e, "deactivateAtEnd"),
            Next = e.Attribute("next")?.Value,
            Behaviour = e.Attribute("behaviour") is { } behaviour ? MakeBehaviour(behaviour.Value) : null,
            Tracks = [.. e.Elements("track").Select(t => ReadTrack(t, reader)).OfType<Track>()],
            Events = [.. e.Elements("event").Select(ReadEvent).OrderBy(x => x.Time)],
            Transitions = ReadTransitions(e, reader),
        };
    }

    /// <summary>
    /// Runs once for a state that names a behaviour, so its object is shared by all animators of
    /// the controller. The class needs a parameterless constructor, which may be private.
    /// </summary>
    private static StateBehaviour MakeBehaviour(string type) =>
        (StateBehaviour)Activator.CreateInstance(TypeNames.Find(type, typeof(StateBehaviour)), nonPublic: true)!;

    /// <summary>
    /// A trigger wins if a bool is given too. A bool is wanted true unless 'is' reads exactly
    /// 'false'.
    /// </summary>
    private static Transition[] ReadTransitions(XElement e, BlueprintReader reader) => [.. e.Elements("on").Select(on =>
    {
        var trigger = on.Attribute("trigger")?.Value;
        if (trigger == null && on.Attribute("bool") == null)
            reader.Refuse(on, "<on> needs a 'trigger' or a 'bool'");
        return new Transition(
            Animator.Hash(trigger ?? on.Attribute("bool")?.Value ?? ""),
            trigger != null, on.Attribute("is")?.Value != "false", Text(on, "go"));
    })];

    private static AnimatorEvent ReadEvent(XElement e) =>
        new(ValueForms.Numbers(Text(e, "t"), 1)[0], Text(e, "call"), e.Attribute("arg")?.Value);

    private static Track? ReadTrack(XElement e, BlueprintReader reader)
    {
        try
        {
            var target = new TrackTarget(e.Attribute("at")?.Value ?? "", Text(e, "field"));
            // Also stores the component and member in the target, which Bind relies on later.
            var type = target.Resolve();
            var keys = Text(e, "keys").Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries)
                .Select(k => ReadKey(k, type))
                .OrderBy(k => k.Time).ToArray();
            // Both kinds of track read their first or last key without checking that there is one.
            if (keys.Length == 0)
                throw new FormatException("a track needs keys");
            return type == typeof(float) ? Smooth(target, keys, Mixings.Floats)
                : type == typeof(int) ? Smooth(target, keys, Mixings.Ints)
                : type == typeof(Vector2) ? Smooth(target, keys, Mixings.Vectors2)
                : type == typeof(Vector3) ? Smooth(target, keys, Mixings.Vectors3)
                : type == typeof(Vector4) ? Smooth(target, keys, Mixings.Vectors4)
                : type == typeof(Color) ? Smooth(target, keys, Mixings.Colors)
                : type == typeof(Quaternion) ? Smooth(target, keys, Mixings.Turns)
                : new StepTrack(target, keys);
        }
        catch (FormatException x)
        {
            reader.Refuse(e, x.Message);
            return null;
        }
    }

    /// <summary><c>0.3:1:OutCubic</c>; the parts of a vector are separated by commas. Without an ease the motion is linear.</summary>
    private static (float Time, object? Value, Ease Ease) ReadKey(string text, Type type)
    {
        var first = text.IndexOf(':');
        if (first < 0)
            throw new FormatException($"'{text}' should be time:value");
        var (value, ease) = (text[(first + 1)..], Ease.Linear);
        var last = value.LastIndexOf(':');
        // For 0.3:1:OutCubic the value is at first '1:OutCubic'; its last part names an ease and
        // is cut off, which leaves '1'. The letter test is needed because Enum.TryParse takes
        // digits too, so a number after a colon stays in the value.
        if (last >= 0 && char.IsAsciiLetter(value[^1]) && Enum.TryParse<Ease>(value[(last + 1)..], out var named))
        {
            value = value[..last];
            ease = named;
        }
        return (ValueForms.Numbers(text[..first], 1)[0], ValueForms.Read(value, type), ease);
    }

    /// <summary>
    /// The cast unboxes, so T must be exactly the type that the keys were read as.
    /// </summary>
    private static SmoothTrack<T> Smooth<T>(TrackTarget target, (float Time, object? Value, Ease Ease)[] keys, Mixing<T> mixing)
        where T : struct =>
        new(target, [.. keys.Select(k => (k.Time, (T)k.Value!, k.Ease))], mixing);

    private static bool Flag(XElement e, string name) => e.Attribute(name) is { } a && (bool)ValueForms.Read(a.Value, typeof(bool))!;

    private static string Text(XElement e, string name) => e.Attribute(name)?.Value
        ?? throw new FormatException($"<{e.Name}> needs '{name}'");
}
