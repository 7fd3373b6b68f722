/*
 * Stands the host's pin on the map's current cell and walks it to the next one. Init has to come
 * first, since InitPosition and Move both use the animator and the cell controller it stores. Move
 * runs the animator's steps one after another and advances the shared cell controller only at the
 * end, so until then Current is still the cell being left.
 */
using Tactorix.Economy.Rewards.Cards;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Journey.Map.Cells;

public interface IWarlordPointEventReciever
{
    void OnWarlordPointClickAction();
}

/// <summary>The pin with the player's host on the map.</summary>
public sealed class WarlordPoint : SceneNode, IPortraitPreviewable
{
    // From the blueprint.
    private CanvasImage _warlordImage = null!;
    private SceneItem _currentFlag = null!, _beatenFlag = null!;
    private CNVSButtonListener _button = null!;

    private CellChangeStateAnimator _animator = null!;
    private SectorCellMapController _cells = null!;
    private bool _journeyFinished;

    public CanvasImage WarlordImage => _warlordImage;

    private Transform TransformToMove => Transform.Parent!;

    public void Init(
        CellChangeStateAnimator animator, SectorCellMapController sectorCellMapController,
        IWarlordPointEventReciever eventReceiver, bool journeyFinished)
    {
        _animator = animator;
        _cells = sectorCellMapController;
        _journeyFinished = journeyFinished;
        ButtonEventListener.SetFunctionToButton(_button, eventReceiver.OnWarlordPointClickAction);
    }

    /// <summary>Puts the pin on the current cell at once.</summary>
    public void InitPosition()
    {
        AnimateFlag(_cells.Current);
        _animator.MoveWarlord(TransformToMove, _cells.Current, shouldAnimate: false);
    }

    /// <summary>Walks to the next cell of the same sector. Rejected when the pin is destroyed on the way.</summary>
    public IPromise Move()
    {
        var (from, to) = (_cells.Current, _cells.Next);
        // Leaving a boss takes its flag down before anything moves; if the next cell is a boss
        // too, a flag stays up.
        if (from.IsBoss())
            AnimateFlag(to);
        return _animator.AnimateCells(from, to)
            .Then(Alive(() => _animator.MoveWarlord(TransformToMove, to, to.MoveType == MoveType.SmoothMove)))
            .Then(Alive(() => _animator.AnimateFlags(from, to)))
            .Then(Alive(() =>
            {
                AnimateFlag(to);
                return _animator.PlayParticle(to);
            }))
            .Then(Alive(() => _animator.AccessAnimateNewPoint(to)))
            .Done(() =>
            {
                if (_cells.Current == from) // else the map has been put there meanwhile
                    _cells.ChangeState();
            });
    }

    /// <summary>
    /// Checks the pin when the step is due, not when the chain is built, so a pin destroyed during
    /// one animation rejects before the next step touches its transform.
    /// </summary>
    private Func<IPromise> Alive(Func<IPromise> step) => () => this != null ? step() : new Deferred().Reject();

    private void AnimateFlag(SectorCell point)
    {
        // At most one flag is up: both are off on an ordinary cell, and on a boss's cell
        // _journeyFinished picks which.
        _currentFlag.SetActive(point.IsBoss() && !_journeyFinished);
        _beatenFlag.SetActive(point.IsBoss() && _journeyFinished);
    }
}
