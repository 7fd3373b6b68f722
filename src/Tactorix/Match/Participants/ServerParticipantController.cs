/*
 * Passes each report of the match side on to the participant and adds what the participant does
 * not keep: the slot price and the numbering of new monsters. A new price can lead directly to
 * BuySlot, which the base class refuses, so a controller that receives prices needs an override of
 * it. GenerateMonsterInstance builds a monster from its base data, the grade and the foil rules,
 * and gives it an id from GenerateMonsterId.
 */
using System.Globalization;
using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Match.Transport.Records;

namespace Tactorix.Match.Participants;

/// <summary>Keeps a participant in step with the match side.</summary>
public class ServerParticipantController(ServerParticipant participant, IModeDataProvider curMode)
    : ParticipantControllerBase(participant, curMode)
{
    private int _slotPrice;

    /// <summary>As the match side said last.</summary>
    public override int CurrentSlotPrice => _slotPrice;

    protected ServerParticipant ThisParticipant => participant;

    /// <summary>The number that the next unit gets.</summary>
    protected int MonsterIndex { get; set; } = 1;

    public void UpdateParticipant(SocketsPlayerData playerData) => participant.UpdateParticipant(playerData);

    public void UpdateDesk(SocketsPlayerDeskData desk) => participant.UpdateDesk(desk);

    public void UpdateHand(SocketsPlayerHandData hand) => participant.UpdateHand(hand);

    public void UpdateUnit(SocketsUnitData unit) => participant.UpdateUnit(unit);

    public void UpdateCoins(int coins) => participant.UpdateCoins(coins, true);

    public void UpdateDeskCount(int count) => participant.UpdateDeskCount(count);

    public void SetOnlineStatus() => participant.UpdateStatus(PlayerStatus.Online);

    public void UpdateSlotPrice(int slotPrice)
    {
        // Stored first, because TryToGetSlotForFree reads it through CurrentSlotPrice.
        _slotPrice = slotPrice;
        TryToGetSlotForFree();
        participant.FireUpdateEvent(ServerParticipant.UpdateEventType.All);
    }

    public override IHandMonster GenerateMonsterInstance(int monsterId, int grade, bool createNewUid)
    {
        var foil = new BattleMonsterFoilEnabler(
            CurrentMode.UseFoil(), CurrentMode.modeType == ModeType.PVE, CurrentMode.PveRecommendedPromote, participant.FoilPromote);
        var monster = MonsterDataUtils.ApplySaveData(participant.GetMonsterBase(monsterId), grade, foil);
        return new HandMonster(monster, GenerateMonsterId(monsterId, grade, createNewUid));
    }

    /// <summary>Takes slots that cost nothing.</summary>
    protected void TryToGetSlotForFree()
    {
        if (CurrentSlotPrice < 1)
            BuySlot();
    }

    protected string GenerateMonsterId(int monsterId, int grade, bool createNewUid)
    {
        // Without a new uid the number is 0 and the counter stands still; with one, the calls
        // yield 1, 2, 3 and so on.
        var number = createNewUid ? MonsterIndex++ : 0;
        var uid = participant.GetUid();
        // Uses at most the first three characters of the player's uid: "ab12" gives "ab1", and the
        // minimum keeps a shorter uid from throwing.
        return MonsterDataUtils.GenerateMonsterUid(uid[..Math.Min(3, uid.Length)], Text(monsterId), Text(grade), Text(number));
    }

    /// <summary>
    /// The invariant culture keeps the ids the same whatever the device's language settings are.
    /// </summary>
    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
