/*
 * Carries a wheel spin from the server's draw to the purchase. AddLotsRewards and AddChestsRewards
 * look up the drawn ids in the player's save data and turn the stored contents into rewards. Apply
 * then updates progress, the free-spin time, the spin count and the collected chests in the save,
 * copies them into the profile update and hands the lot to BankModule. The single lot creates the
 * tenfold one on demand, and both work on the same EventRouletteSaveData. ClearRewards has to run
 * between spins, because the Add methods append to the reward lists.
 */
using Tactorix.Analytics;
using Tactorix.Config.Currencies;
using Tactorix.Economy.Rewards;
using Tactorix.Economy.Shop;
using Tactorix.Economy.Shop.Payments;
using Tactorix.Events.MiniEvents.Tables;
using Tactorix.Net;
using Tactorix.Player.Items;
using Tactorix.Player.SaveBits;

namespace Tactorix.Events.MiniEvents;

/// <summary>
/// One spin of a wheel, or ten at once. The server draws before the lot is bought: pass the result to <see cref="AddLotsRewards"/>.
/// </summary>
public sealed class MiniEventRouletteLotData : IRouletteSpinLot
{
    private readonly MiniEventRouletteConfigData _config;
    private readonly RouletteConfigData _roulette;
    private readonly EventRouletteSaveData _eventSaveData;
    private readonly List<IReward> _lotsRewards = [];
    private readonly List<IReward> _chestsRewards = [];
    /// <summary>
    /// Holds ids, because Apply marks these chests by id and sends the list. Each AddChestsRewards
    /// call replaces it, while _chestsRewards grows.
    /// </summary>
    private IReadOnlyList<string> _chestsCollected = [];
    /// <summary>
    /// Created by the first GetMultipliedLot call and then reused, so rewards added to it are still
    /// there when the caller asks for it again.
    /// </summary>
    private MiniEventRouletteLotData? _multipliedLot;

    public MiniEventRouletteLotData(MiniEventRouletteConfigData config, RouletteConfigData roulette, EventRouletteSaveData saveData)
        : this(config, roulette, saveData, isMultiplied: false)
    {
    }

    private MiniEventRouletteLotData(
        MiniEventRouletteConfigData config, RouletteConfigData roulette, EventRouletteSaveData saveData, bool isMultiplied)
    {
        _config = config;
        _roulette = roulette;
        _eventSaveData = saveData;
        IsMultiplied = isMultiplied;
    }

    /// <summary>Whether it is ten spins, which are never free.</summary>
    public bool IsMultiplied { get; }

    public int Count => IsMultiplied ? 10 : 1;

    public string Category => _roulette.Id;

    /// <summary>Whether it is free from time to time.</summary>
    public bool HasFreeSpins => !IsMultiplied && _roulette.FreeCooldown >= 1;

    /// <summary>What it adds on the way to the chests.</summary>
    public int SummonBarPoints => Count * _roulette.CountProgressPoints;

    public IReadOnlyList<IReward> LotsRewards => _lotsRewards;

    public IReadOnlyList<IReward> ChestsRewards => _chestsRewards;

    /// <summary>The fields on which the wheel stops, one after another. None after a draw that gives nothing: don't buy that.</summary>
    public IReadOnlyList<string> LotsCollected { get; private set; } = [];

    public PaymentHandler Handler => PaymentHandler.Internal;

    public IReadOnlyList<IReward> Rewards => [.. _lotsRewards, .. _chestsRewards];

    public string StringID => "roulette";

    public bool HaveEssenceForBuy => ItemModule.instance.GetAvailableConsumableCount(EssenceType) >= EssenceValue;

    /// <summary>
    /// Counted in essence: PriceResource is no and ResourceValue is 0, so nothing else can pay for
    /// a spin.
    /// </summary>
    public float Price => CheckCanBuyFree() ? 0 : EssenceValue;

    public float PrevPrice => 0;

    public ResourceType PriceResource => ResourceType.no;

    public ResourceType CurrentResourceForBuy => UserResourcesUtil.GetResourceTypeByString(EssenceType);

    public float ResourceValue => 0;

    public float PrevResourceValue => 0;

    public string SKU => "";

    public TransactionIdentifier? TransactionId { get; set; }

    public bool IsFreeNow => CheckCanBuyFree();

    public string EssenceType => _roulette.EssenceType;

    public int EssenceValue => IsMultiplied ? _roulette.EssenceValueX10 : _roulette.EssenceValueX1;

    public int PrevEssenceValue => 0;

    /// <summary>
    /// The comparison is strict. With a FreeCooldown of 3600 and the last free spin at 12:00:00, a
    /// spin still costs essence at 13:00:00 and is free just after it.
    /// </summary>
    public bool CheckCanBuyFree() => HasFreeSpins && GetNextFreeTime() < DateTimeModule.ServerNow;

    public DateTime GetNextFreeTime() => _eventSaveData.last_free_spin.AddSeconds(_roulette.FreeCooldown);

    public MiniEventRouletteLotData GetMultipliedLot() => _multipliedLot ??= new(_config, _roulette, _eventSaveData, isMultiplied: true);

    /// <summary>Forgets what the last spin has won.</summary>
    public void ClearRewards()
    {
        _lotsRewards.Clear();
        _chestsRewards.Clear();
    }

    /// <summary>Takes the fields that the server has drawn. One that the player's wheel doesn't have is logged and gives nothing.</summary>
    public void AddLotsRewards(IReadOnlyList<string>? lots)
    {
        if (lots == null)
            Report("Cannot get reward from Roulette!");
        // A null draw counts as an empty one from here on, so LotsCollected becomes empty instead
        // of keeping the previous spin's fields.
        LotsCollected = Add(_lotsRewards, lots ?? [], id => _eventSaveData.lots_rewards.GetValueOrDefault(id), "lot");
    }

    /// <summary>Takes the chests that this spin reaches.</summary>
    public void AddChestsRewards(IReadOnlyList<string> chests)
    {
        _chestsCollected = Add(_chestsRewards, chests, id => _eventSaveData.chests_rewards.GetValueOrDefault(id), "chest");
    }

    /// <summary>
    /// Needs the chests of this spin to have been added before. Every call moves the progress and
    /// the spin count on, so it must run once per purchase.
    /// </summary>
    public void Apply(ProfileUpdateData updateData)
    {
        var profile = Locator.Require<IProfileHandler>();
        profile.AddData(updateData, "event_id", _config.Id);
        // The save changes first and the new total is sent: with 40 points saved and ten spins at
        // 5 points each, "progress" goes out as 90.
        _eventSaveData.progress += SummonBarPoints;
        profile.AddData(updateData, "progress", _eventSaveData.progress);
        // Asked once and kept, because writing last_free_spin restarts the cooldown and a second
        // call would then answer false.
        var isFree = CheckCanBuyFree();
        if (isFree)
            _eventSaveData.last_free_spin = DateTimeModule.ServerNow;
        profile.AddData(updateData, "is_free", isFree);
        // "spin_done" is the running total and "spin_count" the size of this purchase: after 7
        // earlier spins, a tenfold lot sends 17 and 10.
        _eventSaveData.spin_count += Count;
        profile.AddData(updateData, "spin_done", _eventSaveData.spin_count);
        profile.AddData(updateData, "spin_count", Count);
        foreach (var id in _chestsCollected)
            _eventSaveData.chests_rewards.GetValueOrDefault(id)?.is_collected = true;
        profile.AddData(updateData, "chests_collected", _chestsCollected);
        BankModule.instance.ApplyLot(
            this, MiniEventUtils.WindowName, new Dictionary<string, string> { ["category"] = Category }, updateData);
    }

    /// <returns>The ids that the wheel has.</returns>
    private List<string> Add(List<IReward> won, IReadOnlyList<string> ids, Func<string, RewardsSendData?> find, string what)
    {
        // Keeps the order and the repeats of the draw: a field drawn twice is listed twice and its
        // rewards are added twice.
        var known = new List<string>();
        foreach (var id in ids)
        {
            if (find(id) is not { } saved)
            {
                Report($"Cannot found {what} reward with id: {id}");
                continue;
            }
            known.Add(id);
            won.AddRange(saved.rewards.Select(RewardFactory.CreateReward));
        }
        return known;
    }

    private void Report(string message) => ExceptionDirectiveSolver.GenerateException(new InvalidOperationException(message), this);
}
