using MessagePack;
using Tactorix.Battle.Data.Warlords;
using Tactorix.Player.Arenas;

namespace Tactorix.Player.SaveBits;

/// <summary>The player's public data: name, avatar, country and language. Matches carry it too.</summary>
[MessagePackObject(keyAsPropertyName: true)]
public sealed class NameBit : UserDataSaveBit
{
    [IgnoreMember]
    public override string name => "NameBit";

    /// <summary>A name, or a text key when it holds a "#".</summary>
    public string playerName { get; set; } = "";
    public string country { get; set; } = "";

    /// <summary>The warlord that represents the player; may be empty.</summary>
    public string currentAvatar { get; set; } = "";
    public string currentArena { get; set; } = "";
    public string chosenLanguage { get; set; } = "English";

    /// <summary>Whether the country stays fixed when the player travels.</summary>
    public bool countryIsStatic { get; set; }

    /// <summary>The player's offset from UTC; null until the client has sent it.</summary>
    public TimeSpan? timeZone { get; set; }

    protected override void Complete(bool isNew)
    {
        if (!isNew)
            return;
        currentAvatar = WarlordsDataHelper.GetDefaultWarlord().Id;
        currentArena = ArenaDataHelper.GetDefaultArena().Id;
    }
}
