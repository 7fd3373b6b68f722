using MessagePack;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Player.Arenas;

namespace Tactorix.Player.SaveBits;

/// <summary>What others see of a player, and where he is at home. Matches carry it too.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class NameBit : UserDataSaveBit
{
    [IgnoreMember]
    public override string name => "NameBit";

    /// <summary>A name, or a text key when it holds a "#".</summary>
    public string playerName { get; set; } = "";
    public string country { get; set; } = "";

    /// <summary>The warlord who stands for the player; may be empty.</summary>
    public string currentAvatar { get; set; } = "";
    public string currentArena { get; set; } = "";
    public string chosenLanguage { get; set; } = "English";

    /// <summary>Whether the country stays as it is, wherever the player is.</summary>
    public bool countryIsStatic { get; set; }

    /// <summary>The player's distance from UTC; null until the client has told it.</summary>
    public TimeSpan? timeZone { get; set; }

    protected override void Complete(bool isNew)
    {
        if (!isNew)
            return;
        currentAvatar = WarlordsDataHelper.GetDefaultWarlord().Id;
        currentArena = ArenaDataHelper.GetDefaultArena().Id;
    }
}
