/*
 * Mirrors a participant's hand in a row of cells. Init sizes the row and prepares the cells, so it
 * has to run before SetParticipant, which draws the hand and subscribes to its changes. Each later
 * change goes through ParticipantUpdated to InitHand, which alters only the cells that differ and
 * then refreshes the hints; a shop update refreshes just the hints. Animations can hold this back,
 * for the whole row or for single monsters, and releasing such a lock draws the current hand
 * again.
 */
using System.Numerics;
using Tactorix.Battle.Data.Synergies;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.Simulation.Units;
using Tactorix.Battle.View.Units;
using Tactorix.Match;
using Tactorix.Ui.Framework.Lists;

namespace Tactorix.Battle.View.Hand;

/// <summary>The row of cells below the board that holds bought monsters.</summary>
public sealed partial class HandVisualController : SceneNode, IHandVisualController
{
    // From the blueprint: at least one cell, of which further ones are copies.
    public List<HandCellElement> CellElements = [];
    private WidgetGrid grid = null!;

    /// <summary>
    /// Uids of monsters whose cell InitHand leaves alone until their token is released.
    /// </summary>
    private readonly HashSet<string> _lockedMonsters = [];
    private readonly Action _participantUpdated, _updateEffects;
    private IBattleShopController? _shopController;
    private IParticipantController? _thisParticipant;
    /// <summary>
    /// While set, ParticipantUpdated and UpdateEffects do nothing. A direct call of InitHand still
    /// changes the cells.
    /// </summary>
    private bool _lockedByAnimation;

    public HandVisualController()
    {
        _participantUpdated = ParticipantUpdated;
        _updateEffects = UpdateEffects;
    }

    public event Action<Vector2>? OnChangeHandSize;

    /// <summary>
    /// Cells beyond the hand size are inactive and do not count as free.
    /// </summary>
    public bool HasPlaceInHand => CellElements.Exists(cell => cell.Owner.ActiveSelf && !cell.HaveMonster);

    public IReadOnlyList<HandCellElement> GetCellElements => CellElements;

    public IEnumerable<BattleUnitAnimator> GetBattleUnitAnimators =>
        CellElements.Where(cell => cell.HaveMonster).Select(cell => cell.Monster!);

    public void Init(IFieldController field, IModeDataProvider modeDataProvider, IBattleShopController shopController)
    {
        _lockedByAnimation = false;
        ChangeHandSize(field, modeDataProvider);
        Follow(shopController);
    }

    public void SetParticipant(IParticipantController participant)
    {
        Follow(participant);
        InitHand(participant.GetParticipant().GetHand());
    }

    /// <summary>
    /// Compares by cell index and by reference. If the cells show A, C and nothing, and the hand is
    /// {0: A, 2: B}, cell 0 stays, cell 1 is emptied and cell 2 gets B. Keys without a cell are
    /// ignored.
    /// </summary>
    public void InitHand(IReadOnlyDictionary<int, IHandMonster> hand)
    {
        for (var i = 0; i < CellElements.Count; i++)
        {
            var cell = CellElements[i];
            // The lock follows the monster shown, so its cell stays even if the hand has another
            // monster or none at this index.
            if (cell.Data is { } shown && _lockedMonsters.Contains(shown.MonsterUid))
                continue;
            if (!hand.TryGetValue(i, out var monster))
            {
                if (cell.HaveMonster)
                    cell.DestroyMonster();
            }
            else if (!ReferenceEquals(cell.Data, monster))
            {
                cell.AddMonster(monster);
            }
        }
        // Comes after the cells, because the hints are attached to their pictures.
        UpdateEffects();
    }

    public void RemoveFromHand(IHandMonster monsterForRemove) => GetUnitCell(monsterForRemove).Live()?.DestroyMonster();

    /// <summary>
    /// Unlike RemoveFromHand, keeps the picture alive for its next owner. Both do nothing if the
    /// monster is not in the hand.
    /// </summary>
    public void RemoveRefOnMonster(IHandMonster monsterForRemove) => GetUnitCell(monsterForRemove).Live()?.RemoveRefOnMonster();

    /// <summary>
    /// Also empties cells whose monster is locked.
    /// </summary>
    public void Clear()
    {
        foreach (var cell in CellElements)
        {
            if (cell.HaveMonster)
                cell.DestroyMonster();
        }
    }

    /// <summary>Returns null if the monster is not in the hand.</summary>
    public HandCellElement? GetUnitCell(IHandMonster monster) => CellElements.Find(cell => ReferenceEquals(cell.Data, monster));

    public Vector3 GetCellPos(int index) => CellElements[index].Transform.Position;

    public void UpdateTileHighlight(int index, bool isActive)
    {
        if (index < CellElements.Count)
            CellElements[index].UpdateTileHighlight(isActive);
        else
            Log.Error($"HandVisualController: CellElements.Count: {CellElements.Count} index: {index}");
    }

    public void UpdateTilesHighlight(bool isActive)
    {
        foreach (var cell in CellElements)
            cell.UpdateTileHighlight(isActive);
    }

    public void SetSynergyHighlighted(bool active, SynergyData synergy)
    {
        foreach (var cell in CellElements)
        {
            // With active false the highlight goes off for each monster, whatever its synergies.
            if (cell.HaveMonster)
                cell.Monster!.SetSynergyHighlighted(active && FightUtils.IsFitForSynergy(cell.Monster.Unit!, synergy));
        }
    }

    /// <summary>
    /// With 8 active cells of 100 by 120 and a scale of 0.5, the result is 400 by 60.
    /// </summary>
    public Vector2 GetHandVisualSize() => // from the grid: the bench is part of the arena and has no widgets to measure
        new Vector2(CellElements.Count(cell => cell.Owner.ActiveSelf) * grid.CellWidth, grid.CellHeight) * Transform.LossyScale.X;

    public void SetLockedByAnimation(bool locked)
    {
        // Only the change from locked to unlocked redraws, to catch up on updates skipped
        // meanwhile. The field is set before the call, because ParticipantUpdated reads it.
        var opens = _lockedByAnimation && !locked;
        _lockedByAnimation = locked;
        if (opens)
            ParticipantUpdated();
    }

    public LockMonsterToken LockMonsterAnimation(string monsterUid)
    {
        _lockedMonsters.Add(monsterUid);
        return new(() =>
        {
            // Remove succeeds only once, so a repeated release does not redraw. The set holds a
            // uid once, so the first release ends the lock for all tokens of that monster.
            if (_lockedMonsters.Remove(monsterUid))
                ParticipantUpdated();
        });
    }

    protected override void OnDestroyed()
    {
        // The casts choose the overload. Following null only unsubscribes, so that the hand and
        // the shop no longer call this destroyed node.
        Follow((IParticipantController?)null);
        Follow((IBattleShopController?)null);
    }

    private void ParticipantUpdated()
    {
        if (!_lockedByAnimation && this != null && _thisParticipant != null)
            InitHand(_thisParticipant.GetParticipant().GetHand());
    }

    private void Follow(IParticipantController? participant)
    {
        // Leaves the old source before taking the new one, so following the same participant again
        // does not subscribe twice.
        if (_thisParticipant != null)
            _thisParticipant.GetParticipant().OnHandUpdated -= _participantUpdated;
        _thisParticipant = participant;
        if (participant != null)
            participant.GetParticipant().OnHandUpdated += _participantUpdated;
    }

    private void Follow(IBattleShopController? shop)
    {
        if (_shopController != null)
            _shopController.OnUpdated -= _updateEffects;
        _shopController = shop;
        if (shop != null)
            shop.OnUpdated += _updateEffects;
    }

    /// <summary>Shows the number of cells that the mode allows.</summary>
    private void ChangeHandSize(IFieldController field, IModeDataProvider modeDataProvider)
    {
        var (size, before) = (modeDataProvider.HandSize, CellElements.Count);
        if (before < size)
            Clear(); // the copied cells must be empty
        CellElements.GrowTo(size);
        // Runs over hidden cells too. With size 5 and 8 cells, 0 to 4 are active, cell 4 has the
        // right frame, and 5 to 7 are hidden.
        for (var i = 0; i < CellElements.Count; i++)
        {
            var cell = CellElements[i];
            cell.Owner.SetActive(i < size);
            cell.Init(field, modeDataProvider, i);
            cell.SwitchLeftFrameState(i == 0);
            cell.SwitchRightFrameState(i == size - 1);
        }
        grid.Reposition();
        // Raised last, because the size is computed from the cells activated above.
        if (size != before)
            OnChangeHandSize?.Invoke(GetHandVisualSize());
    }
}
