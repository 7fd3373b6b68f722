using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One offer.</summary>
[Table("Bundles")]
public sealed class BundleConfigData : IUnlockBundlesConfig
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    public List<string> name { get; set; } = null!;
    public List<string> type { get; set; } = null!;
    [Cell(Required = true), RefersTo("Rewards")] public List<string> reward_id { get; set; } = null!;
    [Cell(List = ',')] public List<string> use_random_view_for { get; set; } = null!; // "all", or positions and types of the rewards to show as random
    [Cell(Default = "real"), OneOf(CellWords.Payments)] public List<string> price_resource { get; set; } = null!; // "real" is a purchase in the store
    [Cell(Number, Default = "0")] public List<string> price { get; set; } = null!;
    [Cell(Number)] public List<string> prev_price { get; set; } = null!; // former price shown crossed out
    public List<string> prev_name { get; set; } = null!;
    public List<string> sale { get; set; } = null!;
    [Cell(Integer, Default = "1")] public List<string> buy_times { get; set; } = null!; // how many times the offer can be bought
    [Cell(Integer)] public List<string> priority_push { get; set; } = null!; // priority of the offer among the offers pushed to the player
    [Cell(Integer)] public List<string> priority_show_on_page { get; set; } = null!; // priority of the offer on the offers page
    public List<string> show_on { get; set; } = null!; // name of the window on which the offer is pushed
    public List<string> tape_flag { get; set; } = null!; // label of the tape on the offer
    [Cell(Integer)] public List<string> tape_discount { get; set; } = null!; // discount shown on the tape as the number followed by "%"
    public List<string> badge_flag { get; set; } = null!;
    [Cell(Integer)] public List<string> badge_discount { get; set; } = null!;
    [Cell(Required = true)] public List<string> visual_pattern { get; set; } = null!; // name of the offer's visual style
    public List<string> visual_pattern_big { get; set; } = null!; // name of the offer's visual style in the big view
    public List<string> button_flag { get; set; } = null!; // label of the tape on the buy button
    public List<string> redirection { get; set; } = null!; // a bank page or window that the button opens instead of buying
    public List<string> essence_type { get; set; } = null!; // id of the consumable item that can pay the offer instead of its price
    [Cell(Integer)] public List<string> essence_value { get; set; } = null!;
    [Cell(Integer)] public List<string> prev_essence_value { get; set; } = null!; // former essence price shown crossed out
}
