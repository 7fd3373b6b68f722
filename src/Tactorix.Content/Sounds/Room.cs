namespace Tactorix.Content.Sounds;

/// <summary>What comes back from the walls of a room.</summary>
internal static class Room
{
    private static readonly int[] Walls = [1557, 1617, 1491, 1422, 1277, 1356, 1188, 1116], Corners = [225, 556, 441, 341];
    private const int Apart = 23; // the right ear hears it a little later

    /// <param name="size">0 is a cupboard, 1 a hall.</param>
    /// <param name="around">For sounds that loop: the end is still heard at the beginning.</param>
    public static Mix Of(Mix sound, double size, bool around)
    {
        var echo = new Mix(sound.Length);
        Fill(sound.Left, echo.Left, 0, size, around);
        Fill(sound.Right, echo.Right, Apart, size, around);
        return echo;
    }

    private static void Fill(float[] from, float[] to, int later, double size, bool around)
    {
        foreach (var wall in Walls)
            Bounce(from, to, wall + later, (float)(0.7 + 0.25 * size), around);
        foreach (var corner in Corners)
            Scatter(to, corner + later, around);
    }

    private static void Bounce(float[] from, float[] to, int delay, float back, bool around)
    {
        var line = new float[delay];
        var soft = 0f;
        var before = around ? Math.Min(from.Length, Mix.Rate * 3) : 0;
        for (var i = -before; i < from.Length; i++)
        {
            ref var place = ref line[(i + before) % delay];
            var heard = place;
            soft += (heard - soft) * 0.7f; // walls swallow the high tones
            place = from[i < 0 ? i + from.Length : i] * 0.1f + soft * back;
            if (i >= 0)
                to[i] += heard;
        }
    }

    private static void Scatter(float[] sound, int delay, bool around)
    {
        var line = new float[delay];
        var before = around ? Math.Min(sound.Length, Mix.Rate) : 0;
        var end = around ? sound[^before..] : [];
        for (var i = -before; i < sound.Length; i++)
        {
            ref var place = ref line[(i + before) % delay];
            var (now, heard) = (i < 0 ? end[i + before] : sound[i], place);
            place = now + heard * 0.5f;
            if (i >= 0)
                sound[i] = heard - now;
        }
    }
}
