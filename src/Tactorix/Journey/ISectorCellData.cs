namespace Tactorix.Journey;

/// <summary>A fight on the campaign's map.</summary>
public interface ISectorCellData
{
    string LevelIdStr { get; }

    string RewardId { get; }
}
