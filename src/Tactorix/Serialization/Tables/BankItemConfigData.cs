using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One lot of the bank.</summary>
[Table("BankItems")]
public sealed class BankItemConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    [Cell(Integer, Required = true)] public List<string> position { get; set; } = null!;
    public List<string> name { get; set; } = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_type { get; set; } = null!;
    [Cell(List = ',', Required = true)] public List<string> reward_id { get; set; } = null!;
    [Cell(Quantity, List = ',', Required = true)] public List<string> reward_count { get; set; } = null!;
    [Cell(Number, Default = "0")] public List<string> price { get; set; } = null!;
    [Cell(Default = "gems"), OneOf(CellWords.Payments)] public List<string> price_resource { get; set; } = null!; // "real" is a purchase in the store
    [Cell(Integer)] public List<string> buy_times { get; set; } = null!; // purchase limit, a non-negative integer
    [Cell(Integer)] public List<string> profit { get; set; } = null!; // bonus in percent, shown on the lot
    [Cell(List = ',')] public List<string> unlock_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_value { get; set; } = null!;
    [Cell(List = ',')] public List<string> extra_reward_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> extra_reward { get; set; } = null!;
    [Cell(Quantity, List = ',')] public List<string> extra_reward_value { get; set; } = null!;
    [Cell(Flag)] public List<string> invisible { get; set; } = null!;
    [Cell(Integer)] public List<string> can_buy_period { get; set; } = null!; // seconds that must pass after a purchase before the lot can be bought again
    [Cell(Flag)] public List<string> show_on_top { get; set; } = null!;
    [Cell(Integer)] public List<string> free_multiplier { get; set; } = null!; // multiplier of the lot, shown as "x" with the number when above 0
    [Cell(Default = "both"), OneOf("bank_only instant_buy_only both none")] public List<string> window_type { get; set; } = null!;
    [Cell(Required = true)] public List<string> background { get; set; } = null!;
    public List<string> instant_buy_background { get; set; } = null!;
    public List<string> podium { get; set; } = null!;
    public List<string> main_blueprint { get; set; } = null!;
    [Cell(List = ',')] public List<string> flag { get; set; } = null!;
}
