using Tactorix.Config.Unlocks;
using Tactorix.Economy.Rewards;

namespace Tactorix.Journey;

/// <summary>How the host's pin gets onto a cell.</summary>
public enum MoveType
{
    SmoothMove = 0,
    Teleport = 1,
}

/// <summary>One cell of the campaign: a row of the table "JourneyLevels".</summary>
public interface ISectorCellData
{
    int Island { get; }

    int Sector { get; }

    int Id { get; }

    /// <summary>The chest that a win brings.</summary>
    string RewardId { get; }

    bool IsBoss { get; }

    MoveType MoveType { get; }

    /// <summary>The same number as <see cref="Id"/>.</summary>
    int LevelSector { get; }

    /// <summary>The story dialog that follows a win; -1 for none.</summary>
    int DialogID { get; }

    /// <summary>A level such as "journey_2_7", or a puzzle such as "creative_seating_3".</summary>
    string LevelIdStr { get; }

    IReadOnlyList<IUnlockData> Unlock { get; }

    int GetIslandSectorHash();

    /// <summary>The second part of the level id, which is a puzzle's name; empty if there is none.</summary>
    string GetBundleName();
}

public static class SectorCellDataExtensions
{
    public static Cell ToCell(this ISectorCellData data) => new(data.Island, data.Sector, data.Id);

    /// <summary>The chest that a win brings. It is promised: the window before the fight shows what is in it.</summary>
    public static IReward GetPrize(this ISectorCellData data) => data.ToCell().GetPrize(data.RewardId);

    internal static IReward GetPrize(this Cell cell, string chest) =>
        RewardFactory.CreateReward(RewardType.chest, chest, 1).PromisedFor($"campaign {cell}");

    public static bool IsPuzzle(this ISectorCellData data) => data.LevelIdStr.Split('_')[0] == "creative";
}
