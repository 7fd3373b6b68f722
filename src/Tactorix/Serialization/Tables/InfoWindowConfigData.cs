/*
 * Lays out the InfoWindow table as parallel lists, element i of each belonging to row i; no Key is
 * named, so the first column, situation, identifies a row.
 */
using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>How the information window looks in one situation.</summary>
[Table("InfoWindow")]
public sealed class InfoWindowConfigData
{
    [Cell(Required = true)] public List<string> situation = null!;
    [SpriteName] public List<string> icon = null!;
    [Cell(Number, Default = "1")] public List<string> icon_scale = null!;
    /// <summary>
    /// A row that omits this gets the OK key, whereas button_key_right has no default and stays
    /// empty.
    /// </summary>
    [Cell(Default = "#info_window_button_ok"), TextKey] public List<string> button_key = null!;
    [TextKey] public List<string> button_key_right = null!;
    [SpriteName] public List<string> button_sprite_left = null!;
    [SpriteName] public List<string> button_sprite_right = null!;
    [Cell(Default = "Green"), OneOf("Default Yellow Green Negative Locked")] public List<string> button_bg_left = null!;
    [Cell(Default = "Default"), OneOf("Default Yellow Green Negative Locked")] public List<string> button_bg_right = null!;
}
