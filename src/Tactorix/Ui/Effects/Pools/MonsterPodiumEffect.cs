using Tactorix.Battle.Data.Monsters;

namespace Tactorix.Ui.Effects.Pools;

/// <summary>The glow on a monster's podium, by rarity.</summary>
public static class MonsterPodiumEffect
{
    private const float Below = 20;

    /// <summary>Returns an empty name for common monsters, which have no glow.</summary>
    public static string GetFxByRarity(Rarity rarity) => rarity switch
    {
        Rarity.NO or Rarity.COMMON => "",
        Rarity.UNCOMMON => "fx_window_shop_monster_glow_uncommon",
        Rarity.RARE => "fx_window_shop_monster_glow_rare",
        Rarity.EPIC => "fx_window_shop_monster_glow_epic",
        Rarity.LEGENDARY => "fx_window_shop_monster_glow_legendary",
        _ => throw new ArgumentOutOfRangeException(nameof(rarity), rarity, null),
    };

    /// <summary>Returns null for common monsters. Return the effect to <see cref="UiEffectManager"/>.</summary>
    public static SceneItem? PutEffectOnPodium(Transform podium, Rarity rarity)
    {
        if (rarity == Rarity.COMMON || UiEffectManager.GetEffect(GetFxByRarity(rarity), "/").Live() is not { } effect)
            return null;
        effect.Transform.SetParent(podium, keepWorld: false);
        effect.Transform.LocalPosition = new(0, -Below, 0);
        MyUtil.SetLayerRecursively(effect, podium.Owner.Layer);
        return effect;
    }
}
