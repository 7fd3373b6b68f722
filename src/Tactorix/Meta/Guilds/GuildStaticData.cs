/*
 * Turns one row of the guild rank table into a read-only object; a cell that can't be read makes
 * the constructor throw.
 */
using Tactorix.Config.Currencies;
using Tactorix.Config.Tables;

namespace Tactorix.Meta.Guilds;

/// <summary>What a guild of one rank may have, and what the next rank costs.</summary>
public sealed class GuildStaticData
{
    public GuildStaticData(int rank, MyDataRow row)
    {
        try
        {
            this.rank = rank;
            upgrade_resource = UserResourcesUtil.GetResourceTypeByString(row["upgrade_resource"]);
            upgrade_value = Cells.Int(row["upgrade_value"]);
            max_members = Cells.Int(row["max_members"]);
            max_officers = Cells.Int(row["max_officers"]);
            unlock_auto_accept = bool.Parse(row["unlock_auto_accept"]);
            unlock_min_might = bool.Parse(row["unlock_min_might"]);
        }
        catch (Exception e)
        {
            // Adds the rank to the failure, so that the bad row can be found, and keeps the cause
            // as inner exception. A cell with "1" for a bool ends here, since bool.Parse takes
            // only true and false.
            throw new FormatException($"Cant parse GuildStaticData {rank}\n{e.Message}", e);
        }
    }

    public int rank { get; }
    public ResourceType upgrade_resource { get; }
    /// <summary>
    /// GuildUtils shows the value from the row of rank + 1 as the goal of a guild at this rank.
    /// </summary>
    public int upgrade_value { get; }
    public int max_members { get; }
    public int max_officers { get; }
    public bool unlock_auto_accept { get; }
    public bool unlock_min_might { get; }
}
