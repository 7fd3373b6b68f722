/*
 * Answers questions about a match's rules from one mode record, CurrentConfigData. Init finds the
 * record by id and passes it to Use, which stores it and settles the participant delay; a subclass
 * that chooses its mode differently calls Use itself. Until then the record is null, and members
 * that read it throw. Rules that vary by round come from GetDataForRounds instead, and the virtual
 * members hold defaults that a subclass can replace.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.GameConstants;
using Tactorix.Config.Pve;
using Tactorix.Meta.Heroes;

namespace Tactorix.Match.Modes;

/// <summary>The rules of a match as its mode's record gives them.</summary>
public class ModeDataProviderBase : IModeDataProvider
{
    /// <summary>
    /// Worked out once in Use, so a change of the game constant during a match has no effect until
    /// a mode is set again.
    /// </summary>
    private bool _useParticipantDelay;

    public ModeType modeType => CurrentConfigData.ModeType;

    /// <summary>
    /// The campaign takes its foil rule from the shared PVE constants, not from the mode's record.
    /// </summary>
    public FoilMode FoilMode => modeType == ModeType.PVE ? PveConstants.FoilMode : FoilMode.All;

    public int HandSize => CurrentConfigData.HandSize;

    public virtual int PauseBeforeStartRound => 0;

    public virtual int StartSlotsCount => CurrentConfigData.StartSlotsCount;

    public int MaxSlotCount => CurrentConfigData.MaxDeskSlots;

    public bool CanConcede => CurrentConfigData.CanConcede;

    public bool CanBuySlot => CurrentConfigData.CanBuySlot;

    public bool CanSellMonster => CurrentConfigData.CanSellMonster;

    public bool CanRefreshShop => CurrentConfigData.CanRefreshShop;

    public bool CanLockShop => CurrentConfigData.CanLockShop;

    public bool ShowPlayerInfo => CurrentConfigData.ShowPlayerInfo;

    public bool ApplyMultichestReward => CurrentConfigData.ApplyMultichestReward;

    public bool CanShowMonsterInfo => CurrentConfigData.CanShowMonsterInfo;

    public bool CanShowShopMonsterInfo => CurrentConfigData.CanShowShopMonsterInfo;

    public bool IncludeWarlordSkills => CurrentConfigData.IncludeWarlordSkill;

    public bool IncludeSynergyHintAutoShow => CurrentConfigData.IncludeSynergyHintAutoShow;

    public bool ShowMightBonus => CurrentConfigData.ShowMightBonus;

    public virtual bool ShowOpponentUnits => false;

    public virtual int MaxRounds => -1;

    /// <summary>
    /// Asks the service at each call, so the answer follows the arena item in use; without the
    /// service or an id it is an empty string.
    /// </summary>
    public virtual string FieldId =>
        Locator.GetService<ICustomizationModule>()?.GetCurrentItem(CustomizationType.Arena).Id ?? "";

    public virtual string PlayerName => "#battle_random_player";

    public virtual int PveRecommendedPromote => 0;

    public virtual string? RewardId => null;

    protected ModeData CurrentConfigData { get; private set; } = null!; // Init comes before all else

    /// <summary>Throws for an unknown id.</summary>
    public void Init(int modeId) =>
        Use(Locator.Require<IModeDataHelper>().GetModeDataById(modeId) ?? throw new KeyNotFoundException("No mode with id " + modeId));

    /// <summary>
    /// Replaces the whole record when the id differs, so later reads follow the new mode, while
    /// values that a caller has kept do not. An unknown id throws before Use is reached, and the
    /// old record stays in place. The comparison itself reads the record, so a mode must have been
    /// set before.
    /// </summary>
    public void CheckModeChanged(int newId)
    {
        if (newId == GetId())
            return;
        Log.Warning("Mode changed to " + newId);
        Init(newId);
    }

    public int GetId() => CurrentConfigData.Id;

    public int GetWarlordStartHp() => CurrentConfigData.WarlordHp;

    /// <summary>
    /// DelayedParticipantVisualData also uses this as the upper limit of its waits, in the battle
    /// too, so an override changes both.
    /// </summary>
    public virtual int PreparePhaseDurationInSeconds() => CurrentConfigData.PreparePhaseDuration;

    public int PrepareGapDurationInSeconds() => CurrentConfigData.PrepareGapDuration;

    public virtual int BattlePhaseDurationInSeconds() => CurrentConfigData.BattlePhaseDuration;

    public int BattleGapDurationInSeconds() => CurrentConfigData.BattleGapDuration;

    /// <summary>
    /// Grows by the same step with each refresh: with a base cost of 2 and a coefficient of 1, a
    /// count of 0 gives 2 and a count of 3 gives 5.
    /// </summary>
    public int GetRefreshShopCost(int refreshCount) =>
        CurrentConfigData.RefreshShopCost + (refreshCount * CurrentConfigData.RefreshShopIncreaseCoef);

    public virtual int CoinsStartCount() => CurrentConfigData.CoinsStartCont;

    public int GetShopSize() => CurrentConfigData.ShopSize;

    public int SlotConfigCost(int openSlots) => CurrentConfigData.SlotConfigCost(openSlots);

    public int IncomeCoinsLimit() => CurrentConfigData.IncomeCoinsLimit;

    public float IncomeCoinsMultiplier() => CurrentConfigData.IncomeCoinsCoef;

    public bool UseAutoCompleteForLocalPlayer() => CurrentConfigData.UseAutocompleteForLocalPlayer;

    public string GetRoundSubType() => CurrentConfigData.RoundsSubType;

    public bool IsActiveNextStreak(int curStreak, BattleResultEnum matchResult) =>
        CurrentConfigData.IsActiveNextStreak(matchResult, curStreak);

    public int GetStreakUpgradeStep(int curStreak, BattleResultEnum matchResult) =>
        CurrentConfigData.GetStreakUpgradeStep(matchResult, curStreak);

    /// <summary>
    /// A result other than a win or a loss pays nothing, however long the streak is.
    /// </summary>
    public int GetCoinsForStreak(int curStreak, BattleResultEnum matchResult) => matchResult switch
    {
        BattleResultEnum.WIN => CurrentConfigData.GetCoinsForWinStreak(curStreak),
        BattleResultEnum.LOSE => CurrentConfigData.GetCoinsForLoseStreak(curStreak),
        _ => 0,
    };

    public int GetParticipantCount() => CurrentConfigData.ParticipantsCount;

    /// <summary>
    /// A rarity that the record does not list gives 0 instead of an error.
    /// </summary>
    public float GetRarityPoolMultiplier(Rarity rarity) => CurrentConfigData.CardPoolAmount.GetValueOrDefault(rarity);

    /// <summary>
    /// Reads through GetDataForRounds, so a subclass that overrides that method changes these
    /// chances and the slot discount with it.
    /// </summary>
    public float GetRarityChance(Rarity rarity, int round) => GetDataForRounds(round).RarityChances[rarity];

    public int GetSlotDiscount(int round) => GetDataForRounds(round).slotDiscount;

    public SynergyType GetSynergyToUse() => CurrentConfigData.UsedSynergyType;

    public bool UsePromotes() => CurrentConfigData.UsePromotes;

    public bool UseEquip() => CurrentConfigData.UseEquip;

    public virtual bool UseFoil() => CurrentConfigData.IncludeFoils;

    public bool UseParticipantDelay() => _useParticipantDelay;

    public bool CloseShopOnBattle() => CurrentConfigData.CloseShopOnBattle;

    /// <summary>
    /// The record's RoundsSubType selects which set of rounds the number is looked up in, so two
    /// modes can differ in the same round.
    /// </summary>
    public virtual RoundsData GetDataForRounds(int round) =>
        Locator.Require<IRoundsDataHelper>().GetDataForRounds(round, CurrentConfigData.RoundsSubType);

    public virtual List<Race> AvaliableRaces(int round) => [];

    /// <summary>
    /// Both Init and the subclasses end here, which keeps the record and the delay flag in step.
    /// The record is stored first so that an override of CanDelayParticipants can already read the
    /// new mode. When that property is false, the constants service is not asked for at all.
    /// </summary>
    protected void Use(ModeData mode)
    {
        CurrentConfigData = mode;
        _useParticipantDelay = CanDelayParticipants && Locator.Require<IConstants>().useParticipantDelayLogic;
    }

    /// <summary>Whether the game constant may delay what is shown of opponents.</summary>
    protected virtual bool CanDelayParticipants => true;
}
