namespace Tactorix.Economy.Rewards;

/// <summary>The kinds of reward. Tables and saved records write them by name.</summary>
public enum RewardType
{
    no = 0,
    monster = 1,
    resource = 2,
    chest = 3,
    pvp_points = 4,
    gvg_points = 5,
    equip = 6,
    item = 7,
    vip_time = 8,
    vip_exp = 9,
    quest_points = 10,
    influence = 11,
    battle_pass = 12,
    arena = 13,
    avatar = 14,
    rank = 15,
    gemfund = 16,
    trophy = 17,
    subscription = 18,
    magic_equip = 19,
}
