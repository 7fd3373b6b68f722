/*
 * Turns the rows of the message box table into state objects keyed by situation. The base
 * constructor receives the table's name and whether to read at once. The result is static, so it
 * is shared by all users of the class and replaced as a whole by a later read.
 */
using Tactorix.Config.Parsing;
using Tactorix.Config.Tables;
using Tactorix.Serialization.Tables;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Config.Screens;

/// <summary>The table "InfoWindow": what the message box shows in each situation.</summary>
public sealed class InfoWindowDataHelper(bool read_xml) : XMLHandler("InfoWindow", read_xml)
{
    /// <summary>By situation. Empty until the table is read.</summary>
    public static Dictionary<string, InfoWindow.StateData> States { get; set; } = [];

    public override void ReadObjectsListFromConfig()
    {
        base.ReadObjectsListFromConfig();
        var states = new Dictionary<string, InfoWindow.StateData>();
        if (ReadXmlObjectFromZipFile<InfoWindowConfigData>() is { } table)
            ReadRows(table.situation, "InfoWindow state", i => states.Add(table.situation[i], ReadState(table, i)));
        // Assigned only after the rows are read, so users never see a half-filled dictionary and
        // an exception keeps the former states. Without a table, the states become empty.
        States = states;
    }

    /// <summary>
    /// Cells at the same index in the parallel columns make up one state. Scale 1, Negative on the
    /// left and Default on the right are the fallbacks given to the parsers.
    /// </summary>
    private static InfoWindow.StateData ReadState(InfoWindowConfigData table, int i)
    {
        var state = new InfoWindow.StateData
        {
            StateName = table.situation[i],
            Icon = table.icon[i],
            IconScale = MyUtil.SafeParseFloat(table.icon_scale[i], 1),
            ButtonKeyLeft = table.button_key[i],
            ButtonKeyRight = table.button_key_right[i],
            ButtonSpriteLeft = table.button_sprite_left[i],
            ButtonSpriteRight = table.button_sprite_right[i],
            BgLeftButton = ParseUtility.TryParsEnum(table.button_bg_left[i], BackgroundButtonStates.Negative),
            BgRightButton = ParseUtility.TryParsEnum(table.button_bg_right[i], BackgroundButtonStates.Default),
        };
        state.UseTextsOf(table.situation[i]);
        return state;
    }
}
