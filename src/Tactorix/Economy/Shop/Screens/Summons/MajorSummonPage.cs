/*
 * Turns a ring of cards around one number, _focus, which may leave the range of indices; lots
 * repeat after each full round. Drag moves the ring with the pointer, EndDrag lets it coast, and
 * OnFrame slows it until ForceScrollTo tweens it to a whole number. Clicks on cards and turns of
 * the wheel go straight to ForceScrollTo. MoveTo places the cards for each of these movements,
 * while Choose binds the buttons and the balance counter to a lot.
 */
using Tactorix.Economy.Shop.Lots;
using Tactorix.Player.Summons;
using Tactorix.Ui.Framework.Counters;
using Tactorix.Ui.Framework.Lists;
using static Tactorix.Economy.Shop.BankVisualUtils;

namespace Tactorix.Economy.Shop.Screens.Summons;

/// <summary>The major summons in a ring that turns sideways. The one in the middle is the largest, and the buttons buy it.</summary>
public sealed class MajorSummonPage : BankWindowPage
{
    /// <summary>Units a second; a slower ring settles on a lot.</summary>
    private const float AutoScrollVelocityThreshold = 200;
    private const float Friction = 5;
    /// <summary>Fraction of a step. A ring dragged less far returns, one dragged further moves on to the next lot.</summary>
    private const float SettleTolerance = 0.1f;

    // From the blueprint.
    private SummonButtonsController buttonsController = null!;
    private AutoResourceContainer _priceResource = null!;
    private List<MajorSummonLotVisual> lots = [];
    /// <summary>
    /// Units from the middle card to its neighbour, and also how far a drag must go to turn the
    /// ring by one lot.
    /// </summary>
    private float _step = 250;
    private float firstSummonElementScale = 1;
    private float middleSummonElementScale = 0.925f;
    private float lastSummonElementScale = 0.83f;
    private float hiddenSummonElementScale = 0.45f;
    private float _autoScrollDuration = 1;

    private List<BankSummonMonsterLot> _summons = [];
    /// <summary>
    /// Kept between openings, so the page comes back to the same lot; Choose wraps it if there are
    /// fewer lots by then.
    /// </summary>
    private int _currentLotIndex;
    private float _focus; // the ring position that is in the middle; lots are at whole numbers
    /// <summary>
    /// Units a second, positive to the right, which is towards lower ring positions.
    /// </summary>
    private float _velocity;
    private float _dragged;
    private bool _isDragging;
    private bool _isCoasting;
    private Tween? scrollTweener;

    public override void OnOpen(BankLotVisualHelper bankLotVisualHelper, Page page, Action? updatePageButtonsAction)
    {
        base.OnOpen(bankLotVisualHelper, page, updatePageButtonsAction);
        _summons = [.. SummonModule.GetCurrentSummons(page).Cast<BankSummonMonsterLot>()];
        lots.GrowTo(_summons.Count).Fill(_summons, (card, lot) =>
        {
            lot.ResetMultiBuyDiscount();
            card.Init(lot, Presets.GetSummonBG(lot.BackgroundName), this, () => ForceScrollTo(_focus + DistanceOf(lots.IndexOf(card))));
        });
        buttonsController.Owner.SetActive(_summons.Count > 0);
        // Choose takes a remainder by the number of summons and would divide by zero.
        if (_summons.Count == 0)
            return;
        Choose(_currentLotIndex);
        MoveTo(_currentLotIndex);
    }

    public override void OnUpdate() => buttonsController.UpdatePrice();

    /// <param name="distance">Units, to the right.</param>
    internal void Drag(float distance)
    {
        if (!_isDragging)
        {
            // Stops a scroll or a coasting ring, which would otherwise pull against the pointer.
            StopMoving();
            _isDragging = true;
            lots.ForEach(card => card.SetFocused(false));
        }
        _dragged += distance;
        MoveTo(_focus - distance / _step);
    }

    internal void EndDrag()
    {
        // A release without a drag must not start coasting, nor stop a ring that is coasting
        // already.
        _isCoasting |= _isDragging;
        _isDragging = false;
    }

    /// <summary>One lot further, as for a turn of the wheel.</summary>
    internal void Turn(int direction) => ForceScrollTo(_focus + DistanceOf(_currentLotIndex) + direction);

    protected override void OnFrame()
    {
        if (_isDragging && Time.Delta > 0)
        {
            // Averages the speed over recent frames. While the pointer rests, the value halves
            // with each frame, so a ring that is held still before the release isn't flung.
            _velocity = float.Lerp(_velocity, _dragged / Time.Delta, 0.5f);
            _dragged = 0;
        }
        if (!_isCoasting)
            return;
        // The exponential makes the slowing independent of the frame rate: after 0.2 seconds about
        // 37% of the speed is left.
        _velocity *= MathF.Exp(-Friction * Time.Delta);
        MoveTo(_focus - _velocity * Time.Delta / _step);
        // Settles in the direction of travel. Dragged right from 2 to 1.95, the ring takes the
        // floor of 2.05 and returns to 2; at 1.85 it takes the floor of 1.95 and goes on to 1.
        if (MathF.Abs(_velocity) <= AutoScrollVelocityThreshold)
            ForceScrollTo(_velocity > 0 ? MathF.Floor(_focus + SettleTolerance) : MathF.Ceiling(_focus - SettleTolerance));
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        // Finishes a scroll, so that the ring is left on the chosen lot and not between two.
        scrollTweener?.Complete();
        StopMoving();
    }

    /// <summary>From the middle to a lot, the short way round.</summary>
    private float DistanceOf(int index) => MathF.IEEERemainder(index - _focus, _summons.Count);

    private void StopMoving()
    {
        scrollTweener?.Kill();
        _isDragging = _isCoasting = false;
        _velocity = _dragged = 0;
    }

    private void ForceScrollTo(float place)
    {
        if (_isDragging || _summons.Count == 0)
            return;
        StopMoving();
        var target = (int)MathF.Round(place);
        // The lot is chosen before the ring arrives, so the buttons already sell the new one
        // during the scroll. The tween keeps the unwrapped target: with three lots, going from 2
        // to 3 chooses lot 0 without turning back through 1.
        Choose(target);
        scrollTweener = Tween.Float(() => _focus, MoveTo, target, _autoScrollDuration).SetEase(Ease.OutCubic).SetTarget(this);
    }

    private void Choose(int place)
    {
        // The remainder of a negative number is negative in C#, hence the second step: with five
        // lots, -1 becomes 4 and 7 becomes 2.
        _currentLotIndex = ((place % _summons.Count) + _summons.Count) % _summons.Count;
        var lot = _summons[_currentLotIndex];
        foreach (var (i, card) in lots.Index())
            card.SetFocused(i == _currentLotIndex);
        buttonsController.Init(Page, lot);
        _priceResource.Init(SummonModule.IsEssencePrice(lot) ? lot.EssenseResource : lot.PriceResource);
    }

    private void MoveTo(float focus)
    {
        _focus = focus;
        for (var i = 0; i < _summons.Count; i++)
        {
            // Signed and the short way round: with five lots and the focus on 4, lot 0 is at 1,
            // not at -4.
            var distance = DistanceOf(i);
            var away = MathF.Abs(distance);
            var scale = away <= 1 ? float.Lerp(firstSummonElementScale, middleSummonElementScale, away)
                : away <= 2 ? float.Lerp(middleSummonElementScale, lastSummonElementScale, away - 1)
                : float.Lerp(lastSummonElementScale, hiddenSummonElementScale, MathF.Min(1, away - 2));
            // The sine crowds the outer cards: with a step of 250 a neighbour stands at 250, but
            // the next one at about 407. The clamp at 2.5 keeps the angle just below a quarter
            // turn, past which cards would move back inwards.
            lots[i].Place(MathF.Sin(Math.Clamp(distance, -2.5f, 2.5f) * 0.62f) / MathF.Sin(0.62f) * _step, scale, away);
        }
    }
}
