namespace Tactorix.Journey;

/// <summary>A fight on the campaign's map.</summary>
public interface ISectorCellData
{
    string LevelIdStr { get; }

    string RewardId { get; }
}

/// <summary>Something that was won on the way.</summary>
public interface IRewardInfo;
