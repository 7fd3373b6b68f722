/*
 * Answers the match's questions about rules from the level, from its rounds and from the campaign
 * constants, and leaves the rest to the base class, which gets the campaign's mode in the
 * constructor. Start values come from the first round, while phase durations follow the round
 * being played. The income of later rounds is laid out in advance in a list shifted by one round.
 */
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Config.Pve;
using Tactorix.Config.Texts;
using Tactorix.Match.Modes;

namespace Tactorix.Match.Pve;

/// <summary>The rules of a campaign fight: what its level and its rounds don't say, the campaign's mode does.</summary>
public sealed class PveModeDataProvider : ModeDataProviderBase
{
    private readonly IPveRoundProvider _roundProvider;
    private readonly ILevelData _levelData;
    private readonly string _rewardId;
    private readonly bool _isEditorMode;
    /// <summary>
    /// Entry 0 belongs to round 1 but holds the coins and slots of round 2. Rounds with 10, 5 and 7
    /// coins give 5, 7 and 0 here, and the first 10 are paid by CoinsStartCount.
    /// </summary>
    private readonly List<RoundsData> _rounds = [];

    /// <summary>Throws when the campaign has no open mode.</summary>
    /// <param name="rewardId">The chest for a victory; may be empty.</param>
    /// <param name="isEditorMode">Without foils.</param>
    public PveModeDataProvider(IPveRoundProvider roundProvider, ILevelData levelData, string rewardId, bool isEditorMode = false)
    {
        _roundProvider = roundProvider;
        _levelData = levelData;
        _rewardId = rewardId;
        _isEditorMode = isEditorMode;
        Use(Locator.Require<IModeDataHelper>().GetModeDataByTypeLast(ModeType.PVE, false)
            ?? throw new InvalidOperationException("No mode with type" + ModeType.PVE));
        // What a round brings is paid after the battle before it.
        foreach (var next in levelData.Rounds.Skip(1))
            _rounds.Add(CreateRound(next.Coins, next.Slots));
        // No round follows the last one, so it brings nothing. This entry also keeps the list from
        // being empty when the level has one round.
        _rounds.Add(CreateRound(0, 0));
    }

    public override string FieldId => _levelData.Setting;

    /// <summary>
    /// Taken from the first round, so the name stays the same when a later round brings another
    /// warlord.
    /// </summary>
    public override string PlayerName => Localization.Localize(WarlordNameKey(_roundProvider.GetFirstRound().EnemyWarlord));

    public override int PveRecommendedPromote => _levelData.PveRecommendedPromote;

    public override string RewardId => _rewardId;

    public override int PauseBeforeStartRound => PveConstants.JourneyTimeBeforeRound;

    public override int StartSlotsCount => _roundProvider.GetFirstRound().Slots;

    public override bool ShowOpponentUnits => true;

    public override int MaxRounds => _roundProvider.RoundCount;

    protected override bool CanDelayParticipants => false;

    /// <summary>
    /// "Orc" becomes "#customization_warlord_orc". The invariant lower case keeps the key
    /// independent of the device's language. PveMatchType uses the same key for the opponent's
    /// name.
    /// </summary>
    public static string WarlordNameKey(string warlordId) => "#customization_warlord_" + warlordId.ToLowerInvariant();

    public override bool UseFoil() => !_isEditorMode && base.UseFoil();

    /// <summary>
    /// Rounds beyond the list get its last entry, so they bring no coins or slots.
    /// </summary>
    public override RoundsData GetDataForRounds(int round) => _rounds[Math.Min(round, _rounds.Count) - 1];

    /// <summary>
    /// Read from the current round at each call, so the answer changes when the round provider
    /// moves on.
    /// </summary>
    public override int PreparePhaseDurationInSeconds() => _roundProvider.GetCurrentRound().PreparePhaseDuration;

    public override int BattlePhaseDurationInSeconds() => _roundProvider.GetCurrentRound().FightPhaseDuration;

    public override int CoinsStartCount() => _roundProvider.GetFirstRound().Coins;

    public override List<Race> AvaliableRaces(int round)
    {
        // Indexes the level directly, without the limit that GetRound applies: the round must lie
        // between 1 and the number of rounds.
        var preset = Locator.Require<IPoolPresetDataHelper>().GetPoolPresetDataViaId(_levelData.Rounds[round - 1].PoolPreset);
        // A race listed with amount 0 has no copies in the pool, so "beast:6;undead:0" leaves just
        // beast.
        return [.. preset.FractionPoolAmounts.Where(entry => entry.Value > 0).Select(entry => entry.Key)];
    }

    /// <summary>
    /// The rarity chances come from the constants and are the same in each round; coins and slots
    /// are what differs.
    /// </summary>
    private static RoundsData CreateRound(int coins, int slots) => new(FightUtils.PveModeSubtype, coins, slots)
    {
        RarityChances =
        {
            [Rarity.COMMON] = PveConstants.JourneyCommonShopChance,
            [Rarity.UNCOMMON] = PveConstants.JourneyUncommonShopChance,
            [Rarity.RARE] = PveConstants.JourneyRareShopChance,
            [Rarity.EPIC] = PveConstants.JourneyEpicShopChance,
            [Rarity.LEGENDARY] = PveConstants.JourneyLegendaryShopChance,
        },
    };
}
