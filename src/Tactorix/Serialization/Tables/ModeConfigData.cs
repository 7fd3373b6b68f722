using static Tactorix.Serialization.Tables.CellForm;

namespace Tactorix.Serialization.Tables;

/// <summary>The match rules of one game mode.</summary>
[Table("ModesConfiguration")]
public sealed class ModeConfigData
{
    [Cell(Integer, Required = true)] public List<string> id = null!;
    [Cell(List = ',')] public List<string> mode_unlock_type = null!;
    [Cell(List = ',')] public List<string> mode_unlock_value = null!;
    public List<string> mode_show_unlock_type = null!; // when the mode becomes visible
    public List<string> mode_show_unlock_value = null!;
    [Cell(Required = true), OneOf("Casual Classic Ranked Rush Tutorial MortalPVP PVE")] public List<string> mode_type = null!;
    [Cell(List = ',')] public List<string> ai_type = null!;
    [Cell(Default = "on_desk"), OneOf("no on_desk with_hand")] public List<string> synergy_type = null!;
    [Cell(Integer, Default = "35")] public List<string> warlord_start_hp = null!; // the warlord's starting health
    [Cell(Integer, Default = "30")] public List<string> prepare_phase_duration = null!; // duration of the preparation phase in seconds
    [Cell(Integer, Default = "2")]
    public List<string> prepare_gap_duration = null!; // duration of the gap after the preparation phase in seconds
    [Cell(Integer, Default = "60")] public List<string> battle_phase_duration = null!;
    [Cell(Integer, Default = "6")]
    public List<string> battle_gap_duration = null!; // seconds after the battle: time for the blows at the loser and the summary
    [Cell(Integer, Default = "1")] public List<string> refresh_shop_cost = null!;
    [Cell(Integer, Default = "0")] public List<string> refresh_shop_increase = null!; // added for each refresh before
    [Cell(Default = "2:1,4:2,6:3")] public List<string> streak_income = null!; // coin bonus for win streaks
    [Cell(Default = "2:1,4:2,6:3")] public List<string> streak_lose_income = null!; // coin bonus for losing streaks
    [Cell(Integer, Default = "8")] public List<string> hand_size = null!;
    [Cell(Integer, Default = "4")] public List<string> coins_start_count = null!;
    [Cell(Integer, Default = "5")] public List<string> shop_size = null!; // number of units offered by the shop
    [Cell(Integer, Default = "3")] public List<string> default_slots_amount = null!;
    [Cell(Integer, List = ',', Default = "0,0,0,3,5,8,11,15,19,24")] public List<string> slot_cost = null!;
    [Cell(Number, Default = "0.1")] public List<string> income_coins_coef = null!;
    [Cell(Integer, Default = "8")] public List<string> participants_count = null!;
    [Cell(Default = "common:4;uncommon:3;rare:2.5;epic:2;legendary:1.5")] public List<string> card_pool_amounts = null!;
    [Cell(Default = "default")] public List<string> rounds_structure = null!; // mode_subtype of its rows in "Rounds"
    [Cell(Integer, Default = "3")] public List<string> income_coins_limit = null!;
    [Cell(YesNo, Default = "false")] public List<string> use_autocomplete = null!; // whether the board fills by itself for the local player
    [Cell(YesNo, Default = "true")] public List<string> can_concede = null!;
    [Cell(Integer, Default = "9")] public List<string> max_desk_slots = null!;
    [Cell(YesNo, Default = "true")] public List<string> can_buy_slot = null!;
    [Cell(YesNo, Default = "true")] public List<string> can_sell_monster = null!;
    [Cell(YesNo, Default = "true")] public List<string> can_lock_shop = null!;
    [Cell(YesNo, Default = "true")] public List<string> can_refresh_shop = null!;
    [Cell(YesNo, Default = "true")] public List<string> include_promote = null!;
    [Cell(YesNo, Default = "true")] public List<string> include_equip = null!; // equipment counts in the match
    [Cell(YesNo, Default = "false")] public List<string> close_shop_on_battle = null!; // the shop closes when a battle starts
    [Cell(YesNo, Default = "true")] public List<string> show_player_info = null!;
    [Cell(YesNo, Default = "true")] public List<string> include_foils = null!; // foil monsters take part
    [Cell(YesNo, Default = "true")] public List<string> use_match_reward = null!; // the multichest reward is applied for the match
    [Cell(YesNo, Default = "true")] public List<string> can_show_shop_info = null!; // the information of a unit in the shop can be opened
    [Cell(YesNo, Default = "true")] public List<string> can_show_monster_info = null!; // the information of a unit can be opened
    [Cell(YesNo, Default = "true")] public List<string> include_warlord_skill = null!;
    [Cell(YesNo, Default = "true")] public List<string> include_synergy_hint_auto_show = null!; // synergy hints show on their own
    [Cell(YesNo, Default = "true")] public List<string> show_might_bonus = null!;
}
