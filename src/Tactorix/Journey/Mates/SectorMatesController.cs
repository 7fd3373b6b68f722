/*
 * Puts friends and guild mates on the sector map, one element per occupied cell. UpdateMates
 * requests them, Group filters and bundles them by cell, and Place assigns the bundles to
 * elements, which are kept in _mates and reused from one update to the next.
 */
using System.Numerics;
using Tactorix.Journey.Map.Cells;
using Tactorix.Journey.Services;
using Tactorix.Ui.Framework.Lists;
using Tactorix.Ui.Framework.Pools;

namespace Tactorix.Journey.Mates;

/// <summary>Shows friends and guild mates on their cells. No screen uses it, because the server doesn't send their positions.</summary>
public sealed class SectorMatesController(
    SectorCellMapController cellMapController, ISectorMatesServerRequest sectorServer, IMonsterAssetManager assetManager,
    IMatesElementBlueprintFabric matesBlueprintFabric, Transform pointSpawnTransform)
{
    /// <summary>
    /// Group i is shown by element i. The list only grows; elements that aren't needed are disabled
    /// and wait for a later update.
    /// </summary>
    private readonly List<MatesPositionElement> _mates = [];

    public void UpdateMates(Cell playerPosition) => sectorServer.GetSectorMates(Cell.ToIServerCell(playerPosition)).Done(mates =>
    {
        // The answer comes later, when the parent of the elements may already be gone.
        if (pointSpawnTransform != null)
            Place(Group(mates, [.. cellMapController.CurrentSectorCells.Select(cell => cell.IsBoss())], playerPosition.Id));
    });

    /// <summary>Bosses cut the sector into sections; the one that the player is in shows no mates.</summary>
    internal static List<List<ISectorCellMate>> Group(ISectorMatesCollection mates, IReadOnlyList<bool> isBoss, int playerId)
    {
        var shown = new List<ISectorCellMate>();
        var first = 0;
        // With bosses at 4 and 9 and the player on 6, the first section shows mates on 1 to 3, and
        // the second is skipped because 6 lies inside it. Both bounds are exclusive, so mates on
        // cell 0 or on a boss never appear, nor do those beyond the last boss. A player standing
        // on boss 4 is inside neither section, and both are shown.
        foreach (var last in Enumerable.Range(0, isBoss.Count).Where(i => isBoss[i]))
        {
            if (playerId <= first || playerId >= last)
                shown.AddRange(mates.Friends.Concat(mates.Guildmates).Where(mate => first < mate.CellId && mate.CellId < last));
            first = last;
        }
        // Someone who is both friend and guild mate counts once per cell. A group has at least one
        // mate, which Place and Init rely on when they read element 0.
        return [.. shown.GroupBy(mate => mate.CellId).Select(group => group.DistinctBy(mate => mate.ProfileId).ToList())];
    }

    private void Place(List<List<ISectorCellMate>> groups)
    {
        var cells = cellMapController.CurrentSectorCells;
        for (var i = 0; i < groups.Count; i++)
        {
            var at = groups[i][0].CellId;
            // Takes the larger sibling index of the nearest bosses ahead and behind, with the cell
            // count and 0 standing in where there is none.
            var order = Math.Max(
                cells.Skip(at).FirstOrDefault(cell => cell.IsBoss()).Live()?.GetFlagNextSiblingsId() ?? cells.Count,
                cells.Take(at + 1).LastOrDefault(cell => cell.IsBoss()).Live()?.GetFlagNextSiblingsId() ?? 0);
            if (i < _mates.Count)
                _mates[i].LocationSet(cells[at].Position, order);
            else
                _mates.Add(matesBlueprintFabric.CreateMatePositionElement(pointSpawnTransform, cells[at].Position, order));
            // Element i exists by now in either case, since a new one is appended exactly when i
            // equals the list's length.
            _mates[i].Init(groups[i], assetManager);
            _mates[i].Enable();
        }
        foreach (var surplus in _mates.Skip(groups.Count))
            surplus.Disable();
    }
}

/// <summary>The mates on one cell: the host of the first, and a mark for each of the others.</summary>
[DefaultBlueprint("Blueprints/Journey/Map/MatesPositionElement")]
public sealed class MatesPositionElement : SceneNode
{
    // From the blueprint.
    private CanvasImage _mainPortrait = null!;
    private readonly List<SceneItem> _portraits = [];

    public void Init(IReadOnlyList<ISectorCellMate> mates, IMonsterAssetManager assetManager)
    {
        assetManager.GetWarlordPortrait(mates[0].WarlordId).ApplyToSprite(_mainPortrait);
        assetManager.GetWarlordSprite(mates[0].WarlordId).Done(sprite => _mainPortrait.Sprite = sprite);
        // The first mate has the portrait, so three mates give two marks.
        _portraits.ShowFirst(mates.Count - 1);
    }

    public void Enable() => Owner.SetActive(true);

    public void Disable() => Owner.SetActive(false);

    public void LocationSet(Vector3 position, int siblingsId)
    {
        Transform.Position = position;
        // Capped at the parent's last child: with 5 children, an index of 8 becomes 4.
        Transform.SiblingIndex = Math.Min(siblingsId, Transform.Parent!.ChildCount - 1);
    }
}
