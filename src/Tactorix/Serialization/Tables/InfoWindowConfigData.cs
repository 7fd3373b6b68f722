using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>How the information window looks in one situation.</summary>
[Table("InfoWindow")]
public sealed class InfoWindowConfigData
{
    [Cell(Required = true)] public List<string> situation { get; set; } = null!;
    public List<string> icon { get; set; } = null!;
    [Cell(Number, Default = "1")] public List<string> icon_scale { get; set; } = null!;
    [Cell(Default = "#info_window_button_ok"), TextKey] public List<string> button_key { get; set; } = null!;
    [TextKey] public List<string> button_key_right { get; set; } = null!;
    public List<string> button_sprite_left { get; set; } = null!;
    public List<string> button_sprite_right { get; set; } = null!;
    [Cell(Default = "Green"), OneOf("Default Yellow Green Negative Locked")] public List<string> button_bg_left { get; set; } = null!;
    [Cell(Default = "Default"), OneOf("Default Yellow Green Negative Locked")] public List<string> button_bg_right { get; set; } = null!;
}
