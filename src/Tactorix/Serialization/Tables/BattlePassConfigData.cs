using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One battle pass.</summary>
[Table("BattlePass")]
public sealed class BattlePassConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Integer, Required = true)] public List<string> duration = null!; // length of the pass in seconds
    [Cell(List = ',')] public List<string> unlock_type = null!;
    [Cell(List = ',')] public List<string> unlock_value = null!;
    [Cell(Integer, Default = "1")] public List<string> level = null!; // least number of levels that one purchase of levels must buy
    [Cell(Integer, Required = true)] public List<string> buy_level = null!;
    [Cell(Integer), RefersTo("BankItems")] public List<string> premium_bank_lot = null!; // id of the bank lot that sells the premium track
    [Cell(Integer, Default = "3600")] public List<string> Time_end_activate = null!;
    [Cell(YesNo, Default = "false")] public List<string> final_reward_enabled = null!;
    public List<string> final_reward_type = null!;
    public List<string> final_reward_id = null!;
    public List<string> final_reward_qty = null!;
    [Cell(YesNo, Default = "false")] public List<string> endless_enabled = null!;
    public List<string> endless_reward_type = null!;
    public List<string> endless_reward_id = null!;
    public List<string> endless_reward_qty = null!;
    [Cell(Integer, Default = "1000")] public List<string> endless_reward_cost = null!; // battle points of one endless level
    [Cell(Integer), RefersTo("ModesConfiguration")]
    public List<string> mode_override = null!; // the mode that replaces Rush while this pass runs
    [Cell(Flag)] public List<string> is_disabled = null!;
}
