/*
 * Groups the subtitle table by video and finds one video's subtitles by its id. The list is empty
 * until ReadObjectsListFromConfig has run, so before that each lookup gives null.
 */
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;

namespace Tactorix.Meta.Tutorial.Film;

public interface ISubtitlesStaticDataProvider
{
    /// <summary>Null for a video without subtitles.</summary>
    VideoSubtitlesContainer? GetSubtitles(int videoId);
}

/// <summary>The table "Subtitles".</summary>
public sealed class SubtitlesStaticDataProvider() : XMLHandler("Subtitles"), ISubtitlesStaticDataProvider
{
    private List<VideoSubtitlesContainer> _videos = [];

    public VideoSubtitlesContainer? GetSubtitles(int videoId) => _videos.Find(video => video.VideoId == videoId);

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var subtitles = new List<SubtitleStaticData>();
        if (ReadXmlObjectFromZipFile<VideoSubtitlesConfigData>() is { } table)
            ReadRows(table.id, "VideoSubtitles", i => subtitles.Add(SubtitleParseHelper.ParseSubtitleStaticData(table, i)));
        // GroupBy makes the ids unique, so Find can stop at its first match: rows for videos 7, 8,
        // 7 become two containers. Row order doesn't matter, as the container sorts.
        _videos = [.. subtitles.GroupBy(subtitle => subtitle.videoId).Select(video => new VideoSubtitlesContainer(video.Key, video))];
    }
}
