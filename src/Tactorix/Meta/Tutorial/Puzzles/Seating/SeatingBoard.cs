/*
 * Lays out a seating level on the cloth and lets the player rearrange the friends by dragging. Lay
 * builds the plan, the plates and the figures; Play must come after it, since Lay clears _onEnd,
 * and only then do the drag handlers accept a friend and pass each drop to Move. A place is one
 * index that counts the seats first and then the hand. _plates, _guests and the plan's Places all
 * use it, so they must keep the same order.
 */
using System.Numerics;
using Tactorix.Assets.Sounds.Library;
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Meta.Tutorial.Puzzles.Seating;

/// <summary>The puzzle on the screen: the player drags friends from place to place, then watches them fight.</summary>
[DefaultBlueprint("Blueprints/Puzzles/SeatingBoard")]
public sealed partial class SeatingBoard : SceneNode, IBeginDrag, IDragHandler, IEndDrag
{
    /// <summary>
    /// Reach is how far the pointer may be from a friend's grip point. It is more than half a cell,
    /// so the reaches of neighbours overlap and PlaceNear has to take the nearest.
    /// </summary>
    private const float HandSpacing = 150, Reach = 105;

    private static readonly Vector2 CellSize = new(156, 112);

    // The offset from a figure's feet to the point where it is dragged.
    private static readonly Vector2 Grip = new(0, 45);

    private readonly List<SceneItem> _plates = [];
    private readonly List<SeatingFigure> _figures = [];

    // From the blueprint. Everything on the board is placed in the space of "_cloth", whose origin is the cloth's middle.
    private CanvasGroup _group = null!;
    private CanvasText _hint = null!;
    private Transform _cloth = null!;
    private Transform _firstOfHand = null!;
    private SceneItem _plate = null!;
    private CNVSButtonListener _fightButton = null!;

    private SeatingPlan _plan = null!;
    /// <summary>
    /// By place, with null where nobody is. Move keeps it in step with the plan's Places.
    /// </summary>
    private SeatingFigure?[] _guests = [];
    private Action<bool>? _onEnd;
    private Tween? _fading;
    /// <summary>
    /// The place where the drag began, or null when nothing is dragged. StartFight refuses while it
    /// is set.
    /// </summary>
    private int? _carried;

    /// <summary>The places of <see cref="SeatingPlan"/>.</summary>
    public IReadOnlyList<SceneItem> Plates => _plates;

    /// <summary>The player may move friends and start the fight.</summary>
    public bool IsSeating => _onEnd != null && _fight == null;

    /// <summary>Seats everybody in the level's given order. Nothing can be moved before <see cref="Play"/>.</summary>
    public void Lay(SeatingLevel level)
    {
        _plan = new(level);
        _fight = null;
        _onEnd = null;
        _carried = null;
        Localization.Localize(_hint, level.Hint);
        _fightButton.Owner.SetActive(true);
        ClearFigures();
        _plates.ForEach(plate => Destroy(plate));
        _plates.Clear();
        for (var place = 0; place < _plan.Places.Count; place++)
        {
            var plate = Blueprint.Clone(_plate);
            plate.Transform.SetParent(_plate.Transform.Parent, keepWorld: false);
            plate.Transform.LocalPosition = new(PointOf(place), 0);
            plate.SetActive(true);
            _plates.Add(plate);
        }
        _guests = [.. _plan.Places.Select((guest, place) => AddFigure(DataOf(guest!), PointOf(place), ArmySide.Left))];
        // Enemies get figures but no entry in _guests, so they can't be picked up or dropped on.
        foreach (var enemy in level.Enemies)
            AddFigure(DataOf(enemy), PointOf(enemy.X, enemy.Y), ArmySide.Right);
    }

    /// <param name="onEnd">Runs after the fight, with whether it was won.</param>
    public void Play(Action<bool> onEnd) => _onEnd = onEnd;

    public void Fade(float alpha, float seconds, Action? onComplete)
    {
        _fading?.Kill();
        _fading = Tween.Float(() => _group.Alpha, value => _group.Alpha = value, alpha, seconds).SetTarget(this).OnComplete(() =>
        {
            // Switched off only at the end, so that a fade to 0 stays visible while it runs.
            Owner.SetActive(alpha > 0);
            onComplete?.Invoke();
        });
    }

    public void OnBeginDrag(PointerEventData e)
    {
        // Uses the point of the press, because the pointer may have left the friend by the time
        // the movement counts as a drag.
        _carried = IsSeating ? PlaceNear(PointOf(e, e.PressPosition), place => _guests[place] != null) : null;
        if (_carried != null)
            AudioLibrary.BattleSounds.GrabMonsterFromBattlefield();
    }

    public void OnDrag(PointerEventData e)
    {
        if (_carried is { } place)
            _guests[place]!.Carry(PointOf(e, e.Position) - Grip);
    }

    public void OnEndDrag(PointerEventData e)
    {
        if (_carried is not { } from)
            return;
        _carried = null;
        // A drop out of reach of every place counts as a drop on the friend's own place, and Move
        // sends the figure back there.
        Move(from, PlaceNear(PointOf(e, e.Position), _ => true) ?? from);
    }

    protected override void OnStarted() => ButtonEventListener.SetFunctionToButton(_fightButton, StartFight);

    protected override void OnLateFrame()
    {
        // From the back row to the front; the dragged figure is above all.
        _figures.Sort(static (a, b) => a.Depth.CompareTo(b.Depth));
        for (var i = 0; i < _figures.Count; i++)
        {
            // The index is written only where the order has changed.
            if (_figures[i].Transform.SiblingIndex != i)
                _figures[i].Transform.SiblingIndex = i;
        }
    }

    private static MonsterData DataOf(Guest guest) => MonsterDataUtils.CreateMonster(guest.Id, guest.Grade, promote: 1, useFoil: false);

    /// <summary>
    /// Centres eight columns on the cloth's middle: column 0 is at -3.5 * 156 = -546 and column 7
    /// at 546. Y falls as the row grows, from 151.2 in row 0 to -184.8 in row 3.
    /// </summary>
    private static Vector2 PointOf(int column, int row) => new Vector2(column - 3.5f, 1.35f - row) * CellSize;

    private Vector2 PointOf(int place)
    {
        var seats = _plan.Level.Seats;
        // With 4 seats, place 4 is the first of the hand and place 5 lies 150 to its right.
        return place < seats.Count
            ? PointOf(seats[place].X, seats[place].Y)
            : new(_firstOfHand.LocalPosition.X + ((place - seats.Count) * HandSpacing), _firstOfHand.LocalPosition.Y);
    }

    private Vector2 PointOf(PointerEventData e, Vector2 screen) => e.PressCamera!.PointOn(_cloth, screen);

    private int? PlaceNear(Vector2 point, Func<int, bool> counts)
    {
        // The cast to int? makes an empty result null; without it, FirstOrDefault would give 0,
        // which is a real place.
        return Enumerable.Range(0, _guests.Length)
            .Where(place => counts(place) && Distance(place) < Reach)
            .OrderBy(Distance).Cast<int?>().FirstOrDefault();

        float Distance(int place) => Vector2.Distance(PointOf(place) + Grip, point);
    }

    private void Move(int from, int to)
    {
        // The plan decides first, and the figures follow by swapping places; a move to an empty
        // place just swaps with null.
        var merged = _plan.Move(from, to);
        (_guests[from], _guests[to]) = (_guests[to], _guests[from]);
        AudioLibrary.BattleSounds.PlaceFromBattlefield();
        for (var place = 0; place < _guests.Length; place++)
        {
            if (_guests[place].Live() is not { } figure)
                continue;
            if (_plan.Places[place] != null)
            {
                figure.GoTo(PointOf(place));
                continue;
            }
            // The plan has emptied this place though a figure is left on it, so that friend was
            // merged away. If 4 is dropped on 1 and they merge there, the swap has put the friend
            // from 1 into _guests[4]; it walks to 1 and vanishes, while the dragged one stays and
            // takes the new look below.
            figure.GoTo(PointOf(merged!.Value));
            figure.Leave();
            _guests[place] = null;
        }
        if (merged is not { } seat)
            return;
        _guests[seat]!.Show(DataOf(_plan.Places[seat]!));
        _guests[seat]!.Sparkle();
        _guests[seat]!.Cheer();
        AudioLibrary.BattleSounds.UnitMerge();
    }

    private SeatingFigure AddFigure(MonsterData monster, Vector2 at, ArmySide side)
    {
        var figure = BlueprintCreator.CreateDefault<SeatingFigure>(_cloth)!;
        figure.Init(monster, at, side);
        _figures.Add(figure);
        return figure;
    }

    private void ClearFigures()
    {
        // Takes friends, onlookers and enemies alike, but leaves _guests and _fighters as they
        // are; they must not be used for drawing until refilled.
        _figures.ForEach(figure => Destroy(figure.Owner));
        _figures.Clear();
    }
}
