using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One step of a story dialog; rows of one id are its steps in table order.</summary>
[Table("Dialogs", Key = "id step")]
public sealed class DialogConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Integer, Required = true)] public List<string> step = null!;
    [Cell(List = ','), PackageName] public List<string> characters_left = null!;
    [Cell(List = ','), PackageName] public List<string> characters_right = null!;
    [Cell(Required = true)] public List<string> speaking_character = null!; // name of the character who speaks
    [Cell(Default = "Idle"), OneOf("None Idle Angry Sad Smile Amaze Gloomy Point")] public List<string> active_animation = null!;
    [Cell(Required = true), TextKey] public List<string> title_key = null!;
    [Cell(Required = true), TextKey] public List<string> message_key = null!;
}
