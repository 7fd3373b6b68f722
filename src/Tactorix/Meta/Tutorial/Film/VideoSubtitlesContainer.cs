namespace Tactorix.Meta.Tutorial.Film;

/// <summary>The subtitles of one video, sorted by time.</summary>
public sealed class VideoSubtitlesContainer(int videoId, IEnumerable<SubtitleStaticData> subtitles)
{
    private readonly List<SubtitleStaticData> _subtitles = [.. subtitles.OrderBy(subtitle => subtitle.TimeFrame)];

    public int VideoId => videoId;

    /// <summary>The one to show at this second; null between two.</summary>
    public SubtitleStaticData? GetRelevantSubtitle(float time) =>
        TimeFrameUtils.BinarySearchByTimeFrame(_subtitles, subtitle => subtitle.TimeFrame, time);
}

public static class TimeFrameUtils
{
    /// <param name="items">Sorted by their frames.</param>
    /// <returns>The one whose frame holds the time, or null.</returns>
    public static T? BinarySearchByTimeFrame<T>(IReadOnlyList<T> items, Func<T, TimeFrame> frameOf, float time)
        where T : class
    {
        for (int low = 0, high = items.Count - 1; low <= high;)
        {
            var middle = (low + high) / 2;
            switch (frameOf(items[middle]).CompareTo(time))
            {
                case 0:
                    return items[middle];
                case < 0:
                    high = middle - 1;
                    break;
                default:
                    low = middle + 1;
                    break;
            }
        }
        return null;
    }
}
