using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One league: the fame it takes and what it gives.</summary>
[Table("Leagues")]
public sealed class LeagueConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Required = true), SpriteName] public List<string> league_icon = null!;
    [Cell(Required = true), SpriteName] public List<string> small_icon = null!;
    [Cell(Integer, Required = true)] public List<string> fame_needed = null!; // fame needed to reach the league
    [Cell(Integer, Required = true)]
    public List<string> promote_recommended = null!; // recommended promotion level of monsters in this league
    [Cell(Integer, Required = true)] public List<string> promote_max = null!; // promotion limit
    [Cell(Integer, List = ',', Required = true)] public List<string> amount_fame = null!; // fame for finishing places 1 to 6 of a match
    [Cell(Integer, Default = "0")] public List<string> new_season_fame = null!;
    [Cell(Required = true)] public List<string> season_end_reward_type = null!;
    [Cell(Required = true)] public List<string> season_end_reward_id = null!;
    [Cell(Integer, Required = true)] public List<string> season_end_reward_value = null!;
    [Cell(List = ',')] public List<string> finish_match_mode = null!; // game modes that give a chest for finishing a match
    [Cell(List = ','), RefersTo("Rewards")]
    public List<string> finish_match_multichest = null!; // for the mode at the same position, the chest given
    [Cell(List = ',')] public List<string> league_up_reward_type = null!;
    [Cell(List = ',')] public List<string> league_up_reward_id = null!;
    [Cell(Quantity, List = ',')] public List<string> league_up_reward_qty = null!;
    [Cell(Required = true), RefersTo("Rewards")] public List<string> daily_chest = null!;
    [Cell(Integer, List = ',')] public List<string> place = null!;
    [Cell(Integer, List = ',')]
    public List<string> place_free_rewards = null!; // number of free rewards for the place at the same position in place
}
