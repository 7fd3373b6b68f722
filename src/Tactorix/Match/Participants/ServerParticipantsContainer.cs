/*
 * Routes the events of the socket controller to the participant they concern. A full report either
 * updates a known player or adds a new one, and the narrower reports go through Tell, which finds
 * the controller by uid, passes the report on and then raises OnUpdated. The local player gets a
 * controller of its own type, which is kept in a field as well as in the list. Handlers are
 * attached in the constructor and detached in Dispose, so call Dispose when the match ends.
 */
using Tactorix.Match.Transport;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Participants;

/// <summary>
/// Creates a participant for each player that the match side reports, and keeps it up to date. Create it before
/// everything else that listens to the match side: the others find the participants up to date.
/// </summary>
public sealed class ServerParticipantsContainer : IParticipantsContainer, IDisposable
{
    private readonly IChessSocketsController _socketsController;
    private readonly string _thisUserId;
    private readonly IModeDataProvider _modeDataProvider;
    /// <summary>
    /// Filled together with _participants in Add, so both lists have the same players in the same
    /// order; nothing is taken out of them.
    /// </summary>
    private readonly List<ServerParticipantController> _participantControllers = [];
    private readonly List<ServerParticipant> _participants = [];
    /// <summary>
    /// Null until the local player's first full report arrives.
    /// </summary>
    private ServerPlayerParticipantController? _playerParticipantController;

    public ServerParticipantsContainer(IChessSocketsController socketsController, string thisUserId, IModeDataProvider modeDataProvider)
    {
        _socketsController = socketsController;
        _thisUserId = thisUserId;
        _modeDataProvider = modeDataProvider;
        // Each subscription here needs its counterpart in Dispose.
        socketsController.OnParticipantUpdated += OnParticipantUpdated;
        socketsController.OnPlayerReadyToStartMatch += OnPlayerReadyToStartMatch;
        socketsController.OnPlayerUpdated += OnPlayerUpdated;
        socketsController.OnDeskUpdated += OnDeskUpdated;
        socketsController.OnHandUpdated += OnHandUpdated;
        socketsController.OnCoinsUpdated += OnCoinsUpdated;
        socketsController.OnDeskSlotsCountUpdate += OnDeskSlotsCountUpdate;
        socketsController.OnUnitUpdate += OnUnitUpdate;
        socketsController.OnShopUpdated += OnShopUpdated;
        socketsController.OnSlotsPriceUpdate += OnSlotsPriceUpdate;
    }

    public event Action? OnUpdated;

    public IReadOnlyList<IParticipantController> GetParticipantControllers() => _participantControllers;

    public IPlayerParticipantController? GetLocalParticipantController() => _playerParticipantController;

    public int GetLocalParticipantMatchPlace(bool isSurrender)
    {
        // The place is the number of players still alive, the local one included: surrendering
        // with 5 alive gives place 5.
        if (isSurrender)
            return _participants.Count(participant => !participant.IsDead());
        // Before the local player is known, 0 stands in for the health.
        var health = _playerParticipantController?.GetParticipant().GetCurrentWarlordHealth() ?? 0;
        // Only players with more health rank ahead, so equals share the better place: with 30, 20,
        // 20 and 5, both players at 20 are second.
        return 1 + _participants.Count(participant => participant.GetCurrentWarlordHealth() > health);
    }

    /// <summary>
    /// The only way in for new players: the other reports change nothing for a uid that has not
    /// come through here.
    /// </summary>
    public void OnParticipantUpdated(SocketsPlayerData playerData)
    {
        if (Find(playerData.profile_id) is { } controller)
            controller.UpdateParticipant(playerData);
        else
            Add(playerData);
        OnUpdated?.Invoke();
    }

    public void Dispose()
    {
        // Without this the socket controller would keep a reference to this object and go on
        // calling it after the match.
        _socketsController.OnParticipantUpdated -= OnParticipantUpdated;
        _socketsController.OnPlayerReadyToStartMatch -= OnPlayerReadyToStartMatch;
        _socketsController.OnPlayerUpdated -= OnPlayerUpdated;
        _socketsController.OnDeskUpdated -= OnDeskUpdated;
        _socketsController.OnHandUpdated -= OnHandUpdated;
        _socketsController.OnCoinsUpdated -= OnCoinsUpdated;
        _socketsController.OnDeskSlotsCountUpdate -= OnDeskSlotsCountUpdate;
        _socketsController.OnUnitUpdate -= OnUnitUpdate;
        _socketsController.OnShopUpdated -= OnShopUpdated;
        _socketsController.OnSlotsPriceUpdate -= OnSlotsPriceUpdate;
        // Ends the delayed views that participants may have created for the screens.
        _participants.ForEach(participant => participant.Dispose());
    }

    private void Add(SocketsPlayerData playerData)
    {
        var isLocal = playerData.profile_id == _thisUserId;
        var participant = new ServerParticipant(playerData.profile_id, _modeDataProvider, isLocal);
        // Filled before it is added to the lists, so whoever reads them finds a participant with
        // its profile, hand and board.
        participant.UpdateParticipant(playerData);
        _participants.Add(participant);
        // The assignment is also the value that is added, so the field and the list refer to the
        // same controller.
        _participantControllers.Add(isLocal
            ? _playerParticipantController = new(participant, _modeDataProvider, _socketsController)
            : new ServerParticipantController(participant, _modeDataProvider));
    }

    private void OnPlayerUpdated(string userId, SocketsPlayerData playerData)
    {
        // An unknown player is logged here and OnUpdated is not raised; Tell by itself would pass
        // over the missing player silently.
        if (Find(userId) == null)
            Log.Error("There's no participant with userId = " + userId);
        else
            Tell(userId, controller => controller.UpdateParticipant(playerData));
    }

    private void OnPlayerReadyToStartMatch(string userId) => Tell(userId, controller => controller.SetOnlineStatus());

    private void OnDeskUpdated(string userId, SocketsPlayerDeskData desk) => Tell(userId, controller => controller.UpdateDesk(desk));

    private void OnHandUpdated(string userId, SocketsPlayerHandData hand) => Tell(userId, controller => controller.UpdateHand(hand));

    private void OnCoinsUpdated(string userId, int coins) => Tell(userId, controller => controller.UpdateCoins(coins));

    private void OnDeskSlotsCountUpdate(string userId, int count) => Tell(userId, controller => controller.UpdateDeskCount(count));

    private void OnUnitUpdate(string userId, SocketsUnitData unit) => Tell(userId, controller => controller.UpdateUnit(unit));

    /// <summary>
    /// Only the slot price is taken from the shop data, and it follows the same path as a separate
    /// price report.
    /// </summary>
    private void OnShopUpdated(string userId, SocketsPlayerShopData shopData) => OnSlotsPriceUpdate(userId, shopData.slot_price);

    private void OnSlotsPriceUpdate(string userId, int price)
    {
        // Prices for other players are dropped, without OnUpdated. A price below 1 makes the
        // controller call BuySlot, which a plain ServerParticipantController answers with an
        // exception.
        if (userId == _thisUserId)
            Tell(userId, controller => controller.UpdateSlotPrice(price));
    }

    /// <summary>
    /// Raises OnUpdated after the report has been applied, so listeners read the new state. It is
    /// raised for an unknown uid too, although nothing has changed then.
    /// </summary>
    private void Tell(string userId, Action<ServerParticipantController> report)
    {
        if (Find(userId) is { } controller)
            report(controller);
        OnUpdated?.Invoke();
    }

    /// <summary>
    /// Searches the list one by one and compares uids exactly, including case; null means that the
    /// player has not been added.
    /// </summary>
    private ServerParticipantController? Find(string userId) =>
        _participantControllers.Find(controller => controller.GetParticipant().GetUid() == userId);
}
