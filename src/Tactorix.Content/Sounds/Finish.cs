using System.Globalization;
using YamlDotNet.RepresentationModel;

namespace Tactorix.Content.Sounds;

/// <summary>The final processing of a sound; in recipes the entry "mix".</summary>
/// <param name="Loud">Decibels of its loudest moment; 0 is all that can be stored.</param>
/// <param name="RoomSize">0..1, and <paramref name="RoomShare"/> of the room is heard.</param>
/// <param name="EchoAfter">Seconds between echoes, each <paramref name="EchoShare"/> as loud as the last.</param>
internal sealed record Finish(double Loud, double RoomSize, double RoomShare, double EchoAfter, double EchoShare)
{
    /// <summary>Seconds that it goes on after the last tone.</summary>
    public double Tail =>
        (RoomShare > 0 ? 0.4 + RoomSize : 0) + (EchoShare > 0 ? EchoAfter * Math.Ceiling(Math.Log(0.02) / Math.Log(EchoShare)) : 0);

    public static Finish Read(YamlNode? node, double loud)
    {
        var values = node == null ? [] : ((YamlMappingNode)node).Children.ToDictionary(
            c => ((YamlScalarNode)c.Key).Value!, c => ((YamlScalarNode)c.Value).Value!.Split(' ', StringSplitOptions.RemoveEmptyEntries)
                .Select(n => double.Parse(n, CultureInfo.InvariantCulture)).ToArray());
        if (values.Keys.FirstOrDefault(key => key is not ("loud" or "room" or "echo")) is { } unknown)
            throw new FormatException($"a mix has loud, room and echo, no \"{unknown}\"");
        var (room, echo) = (values.GetValueOrDefault("room") ?? [0, 0], values.GetValueOrDefault("echo") ?? [0, 0]);
        return room.Length == 2 && echo.Length == 2
            ? new(values.GetValueOrDefault("loud")?[0] ?? loud, room[0], room[1], echo[0], echo[1])
            : throw new FormatException("room and echo have two numbers each");
    }

    public void Apply(Mix mix, bool around)
    {
        if (EchoShare > 0)
        {
            var after = (int)(EchoAfter * Mix.Rate);
            for (var i = after; i < mix.Length; i++)
            {
                mix.Left[i] += mix.Right[i - after] * (float)EchoShare; // from side to side
                mix.Right[i] += mix.Left[i - after] * (float)EchoShare;
            }
        }
        if (RoomShare > 0)
            mix.Add(Room.Of(mix, RoomSize, around), RoomShare);
        mix.Level(Loud);
    }
}
