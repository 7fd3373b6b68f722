/*
 * Maintains one row for each participant controller and puts row i at marker i, highest health
 * first. UpdateParticipants matches rows to controllers when the container changes, and places
 * them directly if rows were added or removed. Each row reports its own changes through
 * _reorderAnimated, which sorts again and glides the misplaced rows to their markers.
 * _currentTweenSequence is set while such a glide runs and blocks a second one.
 */
using Tactorix.Battle.View;
using Tactorix.Match;

namespace Tactorix.Battle.Screens.Hud;

/// <summary>All players of the match, sorted by health. Elements move between markers that a layout positions.</summary>
public sealed class PlayerList : SceneNode, ILockableVisual
{
    // From the blueprint.
    public VerticalLayout grid = null!;
    private Transform _playerElementsParent = null!;
    private Transform _playerTransformsParent = null!;
    private SceneItem _playerMatchElement = null!;
    private SceneItem _playerElementTransform = null!;
    private float _reorderAnimTime = 0.5f;

    private readonly Action _updateParticipants, _reorderAnimated;
    private readonly List<PlayerMatchElement> _playerElements = [];
    /// <summary>
    /// Markers are added but not removed, so there are at least as many as rows and a later player
    /// can use a spare one.
    /// </summary>
    private readonly List<Transform> _playerElementTransforms = [];
    private IParticipantsContainer? _container;
    private ITurnController _turnController = null!; // set by Init
    private Sequence? _currentTweenSequence;
    private bool _isVisualLocked;

    public PlayerList()
    {
        _updateParticipants = UpdateParticipants;
        _reorderAnimated = ReorderPlayerElementsAnimated;
    }

    /// <param name="reset">Not used: changed players are always updated.</param>
    public void Init(ITurnController turnController, IParticipantsContainer participants, bool reset)
    {
        // Must be cleared before UpdateParticipants below, which does nothing while locked.
        _isVisualLocked = false;
        _turnController = turnController;
        Follow(participants);
        StopGliding();
        foreach (var element in _playerElements)
            element.SetLockedByAnimation(false);
        UpdateParticipants();
        // Placed again even if no row was added or removed, because UpdateParticipants reorders
        // directly only in those cases.
        ReorderPlayerElements();
    }

    public void SetLockedByAnimation(bool locked)
    {
        // Rows are unlocked first, then the list catches up on container changes that it ignored
        // while locked.
        var opens = _isVisualLocked && !locked;
        _isVisualLocked = locked;
        foreach (var element in _playerElements.ToArray()) // an update may change the order
            element.SetLockedByAnimation(locked);
        if (opens)
            UpdateParticipants();
    }

    protected override void OnDestroyed()
    {
        Follow(null);
        StopGliding();
    }

    /// <summary>
    /// Of players with equal health, the one who comes first for the match side is ahead: so the order is the same after a reconnect.
    /// </summary>
    private void SortByHealth()
    {
        var controllers = _container?.GetParticipantControllers() ?? [];
        // The seat is the index of the row's controller in the match; a controller not found there
        // gets the full count and so comes last among equals.
        var seats = new Dictionary<PlayerMatchElement, int>();
        foreach (var element in _playerElements)
            seats[element] = controllers.TakeWhile(controller => controller != element.ParticipantController).Count();
        // The swapped comparison sorts health downwards. Seats break ties because List.Sort is not
        // stable: with A 30, B 50 and C 50 in match order, the result is B, C, A.
        _playerElements.Sort((one, other) => other.CompareTo(one) is var health and not 0 ? health : seats[one].CompareTo(seats[other]));
    }

    /// <summary>
    /// Moves the subscription from the old container to the new one; null only detaches.
    /// </summary>
    private void Follow(IParticipantsContainer? container)
    {
        if (_container != null)
            _container.OnUpdated -= _updateParticipants;
        _container = container;
        if (container != null)
            container.OnUpdated += _updateParticipants;
    }

    private void UpdateParticipants()
    {
        if (_isVisualLocked || _container == null)
            return;
        var controllers = _container.GetParticipantControllers();
        var changed = false;
        foreach (var controller in controllers)
        {
            if (_playerElements.Exists(element => element.ParticipantController == controller))
                continue;
            // A row whose player has left is reused before a new one is cloned. Reuse does not
            // count as a change here, as the row's Init reports back and starts the animated
            // reorder.
            var free = _playerElements.Find(element => !controllers.Contains(element.ParticipantController!));
            changed |= free == null;
            (free == null ? AddElement() : free).Init(_turnController, controller, _reorderAnimated);
        }
        // Runs backwards so that RemoveAt does not shift rows that are still to be checked.
        for (var i = _playerElements.Count - 1; i >= 0; i--)
        {
            if (controllers.Contains(_playerElements[i].ParticipantController!))
                continue;
            SceneObject.Destroy(_playerElements[i].Owner);
            _playerElements.RemoveAt(i);
            changed = true;
        }
        if (changed)
            ReorderPlayerElements();
    }

    private PlayerMatchElement AddElement()
    {
        var element = Blueprint.Clone(_playerMatchElement, _playerElementsParent).Get<PlayerMatchElement>()!;
        element.Owner.SetActive(true);
        _playerElements.Add(element);
        if (_playerElementTransforms.Count < _playerElements.Count)
        {
            var marker = Blueprint.Clone(_playerElementTransform, _playerTransformsParent);
            marker.SetActive(true);
            _playerElementTransforms.Add(marker.Transform);
        }
        return element;
    }

    private void ReorderPlayerElements()
    {
        // A running glide would pull the rows away from the positions set below, so it is stopped
        // first.
        StopGliding();
        // Forces the layout to run now, because markers cloned in this frame have no final
        // position yet.
        Canvas.UpdateAll();
        SortByHealth();
        for (var i = 0; i < _playerElements.Count; i++)
            _playerElements[i].Transform.Position = _playerElementTransforms[i].Position;
    }

    /// <summary>A change during an animation is applied afterwards.</summary>
    private void ReorderPlayerElementsAnimated()
    {
        if (_currentTweenSequence != null)
            return;
        SortByHealth();
        Sequence? glide = null;
        for (var i = 0; i < _playerElements.Count && i < _playerElementTransforms.Count; i++)
        {
            var (element, marker) = (_playerElements[i], _playerElementTransforms[i]);
            // The distance is squared, so rows within 0.1 of their marker count as in place: 0.05
            // gives 0.0025 and is skipped, 0.2 gives 0.04 and glides.
            if ((element.Transform.Position - marker.Position).LengthSquared() < 0.01f)
                continue;
            glide ??= new();
            glide.Join(Tween.Move(element.Transform, marker.Position, _reorderAnimTime));
            element.UpdateHealthLabel();
        }
        // Stays null when no row has to move, so the next change is not blocked.
        _currentTweenSequence = glide;
        glide?.OnComplete(() => _currentTweenSequence = null);
    }

    private void StopGliding()
    {
        _currentTweenSequence?.Kill();
        // Cleared here without relying on OnComplete, since the animated reorder returns at once
        // while the field is set.
        _currentTweenSequence = null;
    }
}
