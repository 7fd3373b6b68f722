using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>Offers that appear together, and when they come and go.</summary>
[Table("BundleGroups")]
public sealed class BundleGroupConfigData : IUnlockBundlesConfig
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(Required = true)] public List<string> type = null!;
    [RefersTo("Activities")] public List<string> activity_id = null!; // id of the activity that runs the group
    [Cell(Required = true)] public List<string> visual_type = null!; // tab key
    [Cell(List = ','), RefersTo("Bundles")] public List<string> bundle_ids = null!; // ids and ranges of ids ("3-7")
    [Cell(Integer)] public List<string> chain_appear_delay = null!; // seconds after the group before it in a chain has ended
    [Cell(Integer)] public List<string> chain_appear_delay_after_buy = null!; // the same when a purchase ended the group before it
    [Cell(List = ',')] public List<string> end_triggers = null!;
    [Cell(Date)] public List<string> regenerate_date = null!; // a current group that started earlier is dropped after this date
    [Cell(Default = "Horizontal"), OneOf("Horizontal BigView Compare BattlePass")] public List<string> visual_view_type = null!;
    [Cell(Required = true), SpriteName] public List<string> page_button_sprite = null!;
    [Cell(List = ',')] public List<string> bundle_types = null!; // "type" adds all offers of the type, "type:n" draws n of them
    [Cell(Integer)] public List<string> order = null!; // order key of the group
}
