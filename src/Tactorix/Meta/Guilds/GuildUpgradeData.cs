namespace Tactorix.Meta.Guilds;

/// <summary>How one value differs between two ranks. An unlocked feature has the value 1.</summary>
public sealed record GuildUpgradeData(GuildUpgradeData.UpdadeType Type, int PrevValue, int NewValue)
{
    public enum UpdadeType
    {
        MaxMembers = 0,
        MaxOfficers = 1,
        UnclockAutoAccept = 2,
        UnlockMinMight = 3,
    }

    public bool HaveNumberValue => Type is UpdadeType.MaxMembers or UpdadeType.MaxOfficers;
}
