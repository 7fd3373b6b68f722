/*
 * Decides whether the displayed unit can be sold and carries out the sale. UpdateSellButtonState
 * sets the button's visibility when the window is filled and at each phase start. Ownership may
 * change in between, so OnSell tests it again with Holds before it sells, runs the callback and
 * closes the window.
 */
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Screens.Shop;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.UnitInfo;

// Selling the displayed unit.
public sealed partial class BattleMonsterInfo
{
    private bool IsSummon => _monsterData!.IsSummon;

    private IParticipantController? Seller => _match?.GetParticipants().GetLocalParticipantController();

    /// <summary>
    /// A unit in the hand does not depend on the phase, while one on the board needs the Prepare
    /// phase. An offer has no unit, so the side comparison fails and the button stays hidden.
    /// </summary>
    private void UpdateSellButtonState() => _sellButtonContainer.SetActive(
        !IsSummon && _onSellMonster != null && _fieldUnit?.GetSide() == ArmySide.Left && _turnController!.ModeDataProvider.CanSellMonster
        && (_unitInHand || _turnController.GetCurrentPhase()?.PhaseType == PhaseType.Prepare) && Holds(_fieldUnit.GetData()));

    private bool Holds(IHandMonster? monster) => monster != null && Seller?.GetParticipant() is { } player
        && (player.GetArmy().Values.Contains(monster) || player.GetHand().Values.Contains(monster));

    private void OnSell()
    {
        if (_fieldUnit?.GetData() is not { } monster)
            return;
        if (!Holds(monster))
        {
            UpdateSellButtonState(); // merged or sold meanwhile
            return;
        }
        // Read before the sale, since code that runs during it could hide or refill the window and
        // so change these fields.
        var (board, afterSale) = (_fieldUnit.GetController(), _onSellMonster);
        AudioLibrary.GameUiSounds.CoinCollect();
        if (BattleShopWindow.IsInstantiated())
            BattleShopWindow.instance.TryRemoveShopEffects(
                _unitInHand ? BattlePosition.EmptyPosition : _fieldUnit.GetPosition(), monster.MonsterData);
        // Seller is not null here, because Holds returns true only when there is a seller with a
        // participant.
        Seller!.SellMonster(monster);
        afterSale?.Invoke();
        if (!board.InBattle())
            board.GetSynergyController().UpdateSynergies();
        Initializer.WaitForOneFrame(OnClose); // the board receives the same tap and must still find this window under it
    }
}
