using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One lot of the bank.</summary>
[Table("BankItems")]
public sealed class BankItemConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Integer, Required = true)] public List<string> position = null!;
    public List<string> name = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_type = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_id = null!;
    [Cell(Quantity, List = ',', Required = true)] public List<string> reward_count = null!;
    [Cell(Number, Default = "0")] public List<string> price = null!;
    [Cell(Default = "gems"), OneOf(CellWords.Payments)] public List<string> price_resource = null!; // "real" is a purchase in the store
    [Cell(Integer)] public List<string> buy_times = null!; // purchase limit, a non-negative integer
    [Cell(Integer)] public List<string> profit = null!; // bonus in percent, shown on the lot
    [Cell(List = ',')] public List<string> unlock_type = null!;
    [Cell(List = ',')] public List<string> unlock_value = null!;
    [Cell(List = ',')] public List<string> extra_reward_type = null!;
    [Cell(List = ',')] public List<string> extra_reward = null!;
    [Cell(Quantity, List = ',')] public List<string> extra_reward_value = null!;
    [Cell(Flag)] public List<string> invisible = null!;
    [Cell(Integer)]
    public List<string> can_buy_period = null!; // seconds that must pass after a purchase before the lot can be bought again
    [Cell(Flag)] public List<string> show_on_top = null!;
    [Cell(Integer)] public List<string> free_multiplier = null!; // multiplier of the lot, shown as "x" with the number when above 0
    [Cell(Default = "both"), OneOf("bank_only instant_buy_only both none")] public List<string> window_type = null!;
    [Cell(Required = true)] public List<string> background = null!;
    public List<string> instant_buy_background = null!;
    public List<string> podium = null!;
    public List<string> main_blueprint = null!;
    [Cell(List = ',')] public List<string> flag = null!;
}
