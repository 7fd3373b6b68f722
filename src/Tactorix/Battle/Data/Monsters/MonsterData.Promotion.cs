using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Currencies;
using Tactorix.Net;

namespace Tactorix.Battle.Data.Monsters;

public sealed partial class MonsterData
{
    private static readonly StatType[] PromotedStats =
        [StatType.Attack, StatType.Health, StatType.AttackSpeed, StatType.MagicAttack];

    public int promote_num => SaveData.promote_num;

    /// <summary>The price of the next promotion in gold.</summary>
    public int PromoteGold => RarityPattern.goldCostPreset.GetValueRoundedToNearest(promote_num);

    public Dictionary<ResourceType, int> PromotePrice => new() { [ResourceType.gold] = PromoteGold };

    /// <summary>The price of the next promotion in souls; -1 when there is none.</summary>
    public int GetSoulsToPromote() =>
        PromoteLimitIsReached() ? -1 : RarityPattern.soulsCostPreset.GetValueRoundedToNearest(promote_num);

    public bool PromoteLimitIsReached() => promote_num >= staticData.promoteCount;

    public bool CanPromote() => !PromoteLimitIsReached() && promote_num < (Owner?.MaxPromote ?? 0);

    public bool HasSoulsToPromote() => souls >= GetSoulsToPromote();

    public bool CanPromoteAndHasSouls() => CanPromote() && HasSoulsToPromote();

    /// <summary>
    /// Promotes the monster once. A monster of the player's collection pays its souls and adds the change to the update action; without
    /// <paramref name="realMonster"/> it is only a preview.
    /// </summary>
    public void Promote(bool realMonster, ProfileUpdateData? updateData)
    {
        if (realMonster && updateData == null)
            throw new ArgumentNullException(nameof(updateData), "Cant promote real monster without action!");
        if (!CanPromote())
        {
            MyUtil.ThrowExceptionOnDevOrLogError("Cannot Promote! Max unit level! SaveData.promote_num: " + promote_num);
            return;
        }
        var cost = GetSoulsToPromote();
        var before = Array.ConvertAll(PromotedStats, stat => (int)GetForVisualFullStatValue(stat));
        SaveData.promote_num++;
        SetPromoteStats();
        if (realMonster)
        {
            souls -= cost;
            var profile = Locator.GetService<IProfileHandler>();
            profile?.AddInfo(updateData!, "promote_souls", cost);
            profile?.AddInfo(updateData!, "monster_power", GetMight());
            profile?.AddInfo(updateData!, "army_power", Owner?.UpdateArmyPower() ?? 0);
        }
        for (var i = 0; i < PromotedStats.Length; i++)
            statsItemDelta[PromotedStats[i]] = (int)GetForVisualFullStatValue(PromotedStats[i]) - before[i];
        Changed();
    }

    public void ApplyPromote(int newPromote)
    {
        SaveData.promote_num = newPromote;
        SetPromoteStats();
        Changed();
    }

    public void ChangePromote(int newPromote, int oldPromote) => ApplyPromote(newPromote);

    /// <summary>Recomputes stats and might for the current promotion.</summary>
    public void SetPromoteStats()
    {
        statData?.UpdateStats(this);
        if (mightData == null)
            return;
        var before = mightData.GetFullValue();
        mightData.UpdateMight(this);
        if (_equipMightBoost != null)
            ReplaceEquipMight(); // items add a share of the monster's own might
        var gain = mightData.GetFullValue() - before;
        if (gain != 0)
            OnMightChange?.Invoke(gain);
    }

    /// <summary>Enables promotion for the monster.</summary>
    public void EnablePromote()
    {
        Log.Info("{LogPrefix}: MonsterData.EnableToPromote");
        SaveData.is_unlocked = true;
        OnUpdated?.Invoke();
    }

    private void Changed()
    {
        _might = null;
        OnUpdated?.Invoke();
    }
}
