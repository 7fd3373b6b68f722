using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The match rules of one game mode.</summary>
[Table("ModesConfiguration")]
public sealed class ModeConfigData
{
    [Cell(Integer, Required = true)] public List<string> id { get; set; } = null!;
    public List<string> mode_unlock_type { get; set; } = null!;
    public List<string> mode_unlock_value { get; set; } = null!;
    public List<string> mode_show_unlock_type { get; set; } = null!; // when the mode becomes visible
    public List<string> mode_show_unlock_value { get; set; } = null!;
    [Cell(Required = true), OneOf("Casual Classic Ranked Rush Tutorial MortalPVP PVE")] public List<string> mode_type { get; set; } = null!;
    [Cell(List = ',')] public List<string> ai_type { get; set; } = null!;
    [Cell(Default = "on_desk"), OneOf("no on_desk with_hand")] public List<string> synergy_type { get; set; } = null!;
    [Cell(Integer, Default = "40")] public List<string> warlord_start_hp { get; set; } = null!; // the warlord's starting health
    [Cell(Integer, Default = "30")] public List<string> prepare_phase_duration { get; set; } = null!; // duration of the preparation phase in seconds
    [Cell(Integer, Default = "2")] public List<string> prepare_gap_duration { get; set; } = null!; // duration of the gap after the preparation phase in seconds
    [Cell(Integer, Default = "45")] public List<string> battle_phase_duration { get; set; } = null!;
    [Cell(Integer, Default = "2")] public List<string> battle_gap_duration { get; set; } = null!;
    [Cell(Integer, Default = "1")] public List<string> refresh_shop_cost { get; set; } = null!;
    [Cell(Integer, Default = "0")] public List<string> refresh_shop_increase { get; set; } = null!; // added for each refresh before
    [Cell(Default = "2:1,4:2,6:3")] public List<string> streak_income { get; set; } = null!; // coin bonus for win streaks
    [Cell(Default = "2:1,4:2,6:3")] public List<string> streak_lose_income { get; set; } = null!; // coin bonus for losing streaks
    [Cell(Integer, Default = "8")] public List<string> hand_size { get; set; } = null!;
    [Cell(Integer, Default = "4")] public List<string> coins_start_count { get; set; } = null!;
    [Cell(Integer, Default = "5")] public List<string> shop_size { get; set; } = null!; // number of units offered by the shop
    [Cell(Integer, Default = "3")] public List<string> default_slots_amount { get; set; } = null!;
    [Cell(Integer, List = ',', Default = "0,0,0,3,5,8,11,15,19,24")] public List<string> slot_cost { get; set; } = null!;
    [Cell(Number, Default = "0.1")] public List<string> income_coins_coef { get; set; } = null!;
    [Cell(Integer, Default = "8")] public List<string> participants_count { get; set; } = null!;
    [Cell(Default = "common:4;uncommon:3;rare:2.5;epic:2;legendary:1.5")] public List<string> card_pool_amounts { get; set; } = null!;
    [Cell(Default = "default")] public List<string> rounds_structure { get; set; } = null!; // mode_subtype of its rows in "Rounds"
    [Cell(Integer, Default = "3")] public List<string> income_coins_limit { get; set; } = null!;
    [Cell(YesNo, Default = "false")] public List<string> use_autocomplete { get; set; } = null!; // whether the board fills by itself for the local player
    [Cell(YesNo, Default = "true")] public List<string> can_concede { get; set; } = null!;
    [Cell(Integer, Default = "9")] public List<string> max_desk_slots { get; set; } = null!;
    [Cell(YesNo, Default = "true")] public List<string> can_buy_slot { get; set; } = null!;
    [Cell(YesNo, Default = "true")] public List<string> can_sell_monster { get; set; } = null!;
    [Cell(YesNo, Default = "true")] public List<string> can_lock_shop { get; set; } = null!;
    [Cell(YesNo, Default = "true")] public List<string> can_refresh_shop { get; set; } = null!;
    [Cell(YesNo, Default = "true")] public List<string> include_promote { get; set; } = null!;
    [Cell(YesNo, Default = "true")] public List<string> include_equip { get; set; } = null!; // equipment counts in the match
    [Cell(YesNo, Default = "false")] public List<string> close_shop_on_battle { get; set; } = null!; // the shop closes when a battle starts
    [Cell(YesNo, Default = "true")] public List<string> show_player_info { get; set; } = null!;
    [Cell(YesNo, Default = "true")] public List<string> include_foils { get; set; } = null!; // foil monsters take part
    [Cell(YesNo, Default = "true")] public List<string> use_match_reward { get; set; } = null!; // the multichest reward is applied for the match
    [Cell(YesNo, Default = "true")] public List<string> can_show_shop_info { get; set; } = null!; // the information of a unit in the shop can be opened
    [Cell(YesNo, Default = "true")] public List<string> can_show_monster_info { get; set; } = null!; // the information of a unit can be opened
    [Cell(YesNo, Default = "true")] public List<string> include_warlord_skill { get; set; } = null!;
    [Cell(YesNo, Default = "true")] public List<string> include_synergy_hint_auto_show { get; set; } = null!; // synergy hints show on their own
    [Cell(YesNo, Default = "true")] public List<string> show_might_bonus { get; set; } = null!;
}
