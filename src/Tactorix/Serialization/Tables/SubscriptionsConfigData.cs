using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>One subscription.</summary>
[Table("Subscriptions")]
public sealed class SubscriptionsConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    public List<string> reward_id { get; set; } = null!;
    [Cell(Integer, Default = "2592000")] public List<string> reward_qty { get; set; } = null!; // length of the subscription in seconds
    public List<string> inapp_id { get; set; } = null!;
    [Cell(Integer)] public List<string> position { get; set; } = null!;
    [Cell(Required = true)] public List<string> background { get; set; } = null!; // "base" marks the base subscription and "premium" the premium subscription
    [Cell(Required = true), RefersTo("Rewards")] public List<string> instant_reward_id { get; set; } = null!;
    [Cell(Required = true), RefersTo("Rewards")] public List<string> daily_reward_id { get; set; } = null!; // id of a reward container of "Rewards" whose first reward is the daily reward
    [Cell(Default = "real"), OneOf(CellWords.Payments)] public List<string> price_resource { get; set; } = null!; // "real" is a purchase in the store
    [Cell(Number, Required = true)] public List<string> price { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> unlock_value { get; set; } = null!;
    public List<string> badge_flag { get; set; } = null!;
    public List<string> badge_discount { get; set; } = null!;
    [Cell(Default = "00:00")] public List<string> refresh { get; set; } = null!; // time of the daily refresh, "HH:mm"
}
