using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One offer.</summary>
[Table("Bundles")]
public sealed class BundleConfigData : IUnlockBundlesConfig
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    public List<string> name = null!;
    public List<string> type = null!;
    [Cell(Required = true), RefersTo("Rewards")] public List<string> reward_id = null!;
    [Cell(List = ',')] public List<string> use_random_view_for = null!; // "all", or positions and types of the rewards to show as random
    [Cell(Default = "real"), OneOf(CellWords.Payments)] public List<string> price_resource = null!; // "real" is a purchase in the store
    [Cell(Number, Default = "0")] public List<string> price = null!;
    [Cell(Number)] public List<string> prev_price = null!; // former price shown crossed out
    public List<string> prev_name = null!;
    public List<string> sale = null!;
    [Cell(Integer, Default = "1")] public List<string> buy_times = null!; // how many times the offer can be bought
    [Cell(Integer)] public List<string> priority_push = null!; // priority of the offer among the offers pushed to the player
    [Cell(Integer)] public List<string> priority_show_on_page = null!; // priority of the offer on the offers page
    public List<string> show_on = null!; // name of the window on which the offer is pushed
    public List<string> tape_flag = null!; // label of the tape on the offer
    [Cell(Integer)] public List<string> tape_discount = null!; // discount shown on the tape as the number followed by "%"
    public List<string> badge_flag = null!;
    [Cell(Integer)] public List<string> badge_discount = null!;
    [Cell(Required = true)] public List<string> visual_pattern = null!; // name of the offer's visual style
    public List<string> visual_pattern_big = null!; // name of the offer's visual style in the big view
    public List<string> button_flag = null!; // label of the tape on the buy button
    public List<string> redirection = null!; // a bank page or window that the button opens instead of buying
    public List<string> essence_type = null!; // id of the consumable item that can pay the offer instead of its price
    [Cell(Integer)] public List<string> essence_value = null!;
    [Cell(Integer)] public List<string> prev_essence_value = null!; // former essence price shown crossed out
}
