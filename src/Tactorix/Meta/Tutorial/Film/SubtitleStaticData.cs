using System.Globalization;
using Tactorix.Config.Texts;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Tutorial.Film;

/// <summary>A period of a video. Its end doesn't belong to it.</summary>
public sealed class TimeFrame(float fromSecond, float toSecond) : IComparable<TimeFrame>, IComparable<float>
{
    public float fromSecond { get; } = fromSecond;
    public float toSecond { get; } = toSecond;

    public bool IsInFrame(float time) => fromSecond <= time && time < toSecond;

    public int CompareTo(TimeFrame? other) =>
        ReferenceEquals(this, other) ? 0
        : other is null ? 1
        : fromSecond.CompareTo(other.fromSecond) is not 0 and var byStart ? byStart
        : toSecond.CompareTo(other.toSecond);

    /// <summary>-1 before the frame begins, 1 once it has ended.</summary>
    public int CompareTo(float time) => time < fromSecond ? -1 : time >= toSecond ? 1 : 0;
}

/// <summary>One subtitle of a video.</summary>
public sealed record SubtitleStaticData(int id, int videoId, TimeFrame TimeFrame, string LocalizationKey)
{
    public string GetLocalizedString() => Localization.Localize(LocalizationKey);
}

/// <summary>The table's cells. What is no number counts as 0.</summary>
public static class SubtitleParseHelper
{
    public static SubtitleStaticData ParseSubtitleStaticData(VideoSubtitlesConfigData table, int i) => new(
        MyUtil.SafeParseInt(table.id[i]), MyUtil.SafeParseInt(table.video_id[i]),
        ParseSubtitleTimeFrame(table.from[i], table.to[i]), table.localization_key[i]);

    public static TimeFrame ParseSubtitleTimeFrame(string from, string to) => new(ParseSeconds(from), ParseSeconds(to));

    /// <summary>With a point or a comma.</summary>
    private static float ParseSeconds(string text) =>
        float.TryParse(text.Replace(',', '.'), NumberStyles.Float, CultureInfo.InvariantCulture, out var seconds) ? seconds : 0;
}
