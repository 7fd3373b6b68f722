using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One subscription.</summary>
[Table("Subscriptions")]
public sealed class SubscriptionsConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    public List<string> reward_id = null!;
    [Cell(Integer, Default = "2592000")] public List<string> reward_qty = null!; // length of the subscription in seconds
    public List<string> inapp_id = null!;
    [Cell(Integer)] public List<string> position = null!;
    [Cell(Required = true)]
    public List<string> background = null!; // "base" marks the base subscription and "premium" the premium subscription
    [Cell(Required = true), RefersTo("Rewards")] public List<string> instant_reward_id = null!;
    [Cell(Required = true), RefersTo("Rewards")]
    public List<string> daily_reward_id = null!; // id of a reward container of "Rewards" whose first reward is the daily reward
    [Cell(Default = "real"), OneOf(CellWords.Payments)] public List<string> price_resource = null!; // "real" is a purchase in the store
    [Cell(Number, Required = true)] public List<string> price = null!;
    [Cell(List = ',')] public List<string> unlock_type = null!;
    [Cell(List = ',')] public List<string> unlock_value = null!;
    public List<string> badge_flag = null!;
    public List<string> badge_discount = null!;
    [Cell(Default = "00:00")] public List<string> refresh = null!; // time of the daily refresh, "HH:mm"
}
