using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One subtitle of a video.</summary>
[Table("Subtitles")]
public sealed class VideoSubtitlesConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Integer, Default = "0")] public List<string> video_id = null!;
    [Cell(Number, Required = true)] public List<string> from = null!; // seconds into the video
    [Cell(Number, Required = true)] public List<string> to = null!; // seconds into the video
    [Cell(Required = true), TextKey] public List<string> localization_key = null!; // the key of the localised text that the subtitle shows
}
