using Tactorix.Journey.Services;

namespace Tactorix.Journey.Map.Cells;

/// <summary>How the host's pin walks. Times are seconds.</summary>
public sealed class WarlordAnimationSettings : SettingsAsset
{
    public float MoveTime { get; set; }

    public Ease MoveEase { get; set; }

    /// <summary>The pause after the puff on the new cell.</summary>
    public float FxWaitTime { get; set; }
}

/// <summary>Plays the steps of a move from a won cell to the next, with copies that take the places of the real cells meanwhile.</summary>
public sealed class CellChangeStateAnimator
{
    private readonly WarlordAnimationSettings _settings;
    private readonly IDelayedActionService _delayedAction;
    private readonly AnimatedSectorCell _currentCell, _nextCell;
    private readonly AnimatedSectorFlag _currentFlag;
    private readonly Transform _particles;

    /// <param name="parent">Gets the copies, and keeps them as long as it exists.</param>
    public CellChangeStateAnimator(
        WarlordAnimationSettings settings, IAnimationSectorCellFabric fabric, Transform parent, IDelayedActionService delayedAction)
    {
        _settings = settings;
        _delayedAction = delayedAction;
        _currentCell = fabric.CreateAnimatedSectorCell(parent);
        _nextCell = fabric.CreateAnimatedSectorCell(parent);
        _currentFlag = fabric.CreateFlaggedAnimatedSectorCell(parent);
        _particles = fabric.CreateMoveParticle(parent);
        HideCopies();
    }

    public void HideCopies()
    {
        _currentCell.Hide();
        _nextCell.Hide();
        _currentFlag.Hide();
        _particles.Owner.SetActive(false);
    }

    /// <summary>Turns the cell that is left into a won one.</summary>
    public IPromise AnimateCells(SectorCell oldPoint, SectorCell newPoint)
    {
        var aboveNew = newPoint.GetFlagNextSiblingsId();
        _currentCell.Transform.Position = oldPoint.Position;
        _nextCell.Transform.Position = newPoint.Position;
        SetOrder(_currentCell.Transform, oldPoint.GetFlagNextSiblingsId());
        SetOrder(_nextCell.Transform, aboveNew);
        SetOrder(_currentFlag.Transform, aboveNew - 2);
        SetOrder(_particles, aboveNew + 1);
        _currentCell.SetState(EFlagState.Current);
        _currentCell.Show();
        var (with, without) = oldPoint.HasFlag() ? (_currentCell, _nextCell) : (_nextCell, _currentCell);
        without.RemoveChild(_currentFlag.GetFlag());
        with.AddChild(_currentFlag.GetFlag());
        oldPoint.Hide(hideChild: true);
        return _currentCell.MoveFrom();
    }

    /// <summary>Plays the flag of a boss's cell that is left or entered, and then brings the old cell back.</summary>
    public IPromise AnimateFlags(SectorCell oldPoint, SectorCell newPoint)
    {
        var played = Steps.None;
        if (oldPoint.HasFlag())
        {
            ShowFlag(EFlagState.Beaten, _currentCell);
            played = _currentFlag.MoveFrom();
        }
        else if (newPoint.HasFlag())
        {
            ShowFlag(EFlagState.NotReached, _nextCell);
            newPoint.GetChild(0).Hide();
            played = _currentFlag.MoveToExpand();
        }
        return played.Done(() => AnimateCurrentPoint(oldPoint));
    }

    public IPromise PlayParticle(SectorCell positionCell)
    {
        _particles.Owner.SetActive(false);
        _particles.Position = positionCell.Position;
        _particles.Owner.SetActive(true);
        return _delayedAction.WaitSeconds(_settings.FxWaitTime).Surely(_particles);
    }

    /// <summary>Turns the cell that is entered into the player's.</summary>
    public IPromise AccessAnimateNewPoint(SectorCell newPoint)
    {
        _nextCell.Show();
        _nextCell.SetState(EFlagState.NotReached);
        newPoint.Hide(hideChild: true);
        return _nextCell.MoveTo().Done(() =>
        {
            _nextCell.Hide();
            newPoint.Show(showChild: true);
        });
    }

    public IPromise MoveWarlord(Transform warlord, SectorCell newPoint, bool shouldAnimate)
    {
        if (shouldAnimate) // within the map, which the player may drag meanwhile
            return Tween.LocalMove(warlord, warlord.Parent!.ToLocal(newPoint.Position), _settings.MoveTime)
                .SetEase(_settings.MoveEase)
                .SetTarget(warlord).Finished();
        warlord.Position = newPoint.Position;
        return Steps.None;
    }

    private static void SetOrder(Transform element, int index) =>
        element.SiblingIndex = Math.Clamp(index, 0, element.Parent!.ChildCount - 1);

    private void ShowFlag(EFlagState state, AnimatedSectorCell on)
    {
        _currentFlag.Show();
        _currentFlag.SetState(state);
        _currentFlag.Transform.Position = on.Transform.Position;
    }

    private void AnimateCurrentPoint(SectorCell oldPoint)
    {
        oldPoint.Show(showChild: true);
        _currentFlag.Hide();
        _currentCell.Hide();
        oldPoint.SwitchState(EFlagState.Beaten);
    }
}
