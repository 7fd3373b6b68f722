/*
 * Creates the pieces of the campaign map under a parent that the caller gives: sector maps, cells,
 * flags, islands, mates and the animated parts. Some go through Create with a blueprint path, the
 * others through CreateGridElement, which is given no path, only the type. Cells, flags and mates
 * are also put in their place before they are returned. The two small interfaces let a user depend
 * on just the animated parts or just the mates.
 */
using System.Numerics;
using Tactorix.Journey.Islands;
using Tactorix.Journey.Map;
using Tactorix.Journey.Map.Cells;
using Tactorix.Journey.Mates;
using Tactorix.Ui.Framework.Layout;

namespace Tactorix.Journey.Services;

public interface IAnimationSectorCellFabric
{
    AnimatedSectorCell CreateAnimatedSectorCell(Transform parent, string? name = null);

    AnimatedSectorFlag CreateFlaggedAnimatedSectorCell(Transform parent, string? name = null);

    /// <summary>An effect that plays whenever it is switched on.</summary>
    Transform CreateMoveParticle(Transform parent);
}

public interface IMatesElementBlueprintFabric
{
    MatesPositionElement CreateMatePositionElement(Transform parent, Vector3 position, int siblingsId, string? name = null);
}

public partial interface IJourneyBlueprintFabric : IAnimationSectorCellFabric, IMatesElementBlueprintFabric
{
    SectorCellsMap CreateSectorBlueprint(SectorData sectorData, Transform parent, string? name = null);

    WarlordPoint CreateWarlordPoint(Transform parent, string? name = null);

    SectorCell CreateCellPointBlueprint(Transform parent, string? name = null);

    CellFlag CreateCellFlag(Transform parent, Vector3 position, string? name = null);

    IslandElement CreateIslandElement(Transform parent);
}

public sealed partial class JourneyBlueprintFabric
{
    /// <summary>
    /// The path comes from the text form of SectorData, so its ToString must match the name of the
    /// map's blueprint.
    /// </summary>
    public SectorCellsMap CreateSectorBlueprint(SectorData sectorData, Transform parent, string? name = null) =>
        Create<SectorCellsMap>($"SectorMaps/{sectorData}", parent, name);

    public WarlordPoint CreateWarlordPoint(Transform parent, string? name = null) =>
        Create<WarlordPoint>("MapSectorWarlordPoint", parent, name);

    public SectorCell CreateCellPointBlueprint(Transform parent, string? name = null)
    {
        var cell = CreateGridElement<SectorCell>(parent, name);
        cell.MoveToFirst();
        return cell;
    }

    public CellFlag CreateCellFlag(Transform parent, Vector3 position, string? name = null)
    {
        var flag = CreateGridElement<CellFlag>(parent, name);
        flag.Transform.Position = position;
        // Index 0 puts the newest flag before its siblings: flags A, B and C made in turn end up
        // as C, B, A.
        flag.Transform.SiblingIndex = 0;
        return flag;
    }

    public IslandElement CreateIslandElement(Transform parent) => CreateGridElement<IslandElement>(parent);

    public AnimatedSectorCell CreateAnimatedSectorCell(Transform parent, string? name = null) =>
        CreateGridElement<AnimatedSectorCell>(parent, name);

    public AnimatedSectorFlag CreateFlaggedAnimatedSectorCell(Transform parent, string? name = null) =>
        CreateGridElement<AnimatedSectorFlag>(parent, name);

    /// <summary>
    /// Only the transform is handed out, so callers do not depend on the particle type.
    /// </summary>
    public Transform CreateMoveParticle(Transform parent) => Create<OrderableParticles>("Animation/FXMapPoint", parent).Transform;

    public MatesPositionElement CreateMatePositionElement(Transform parent, Vector3 position, int siblingsId, string? name = null)
    {
        var element = CreateGridElement<MatesPositionElement>(parent, name);
        // Unlike a flag, which takes index 0, a mate is given the sibling number that the caller
        // asks for.
        element.LocationSet(position, siblingsId);
        return element;
    }
}
