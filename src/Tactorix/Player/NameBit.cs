using MessagePack;

namespace Tactorix.Player;

// TODO: a beginning: the player's modules load and change it.

/// <summary>What others see of a player. The names are those of the profile's record.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class NameBit
{
    /// <summary>A name, or a text key when it holds a "#".</summary>
    public string playerName { get; set; } = "";
    public string country { get; set; } = "";

    /// <summary>The warlord who stands for the player; may be empty.</summary>
    public string currentAvatar { get; set; } = "";
    public string currentArena { get; set; } = "";
    public string chosenLanguage { get; set; } = "English";
    public bool countryIsStatic { get; set; }

    /// <summary>The player's distance from UTC.</summary>
    public TimeSpan? timeZone { get; set; }
}
