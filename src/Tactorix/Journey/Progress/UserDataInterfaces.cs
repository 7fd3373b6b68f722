namespace Tactorix.Journey.Progress;

public interface IGetSectorUserData
{
    /// <inheritdoc cref="JourneyBit.CellDialogShown"/>
    int CellDialogShown { get; }

    Cell CurrentCell { get; }
}

public interface ISetSectorUserData
{
    void SetCellDialogShown(int dialogId);
}

public interface IGetStartFightData
{
    Cell CurrentCell { get; }

    SectorData CurrentSector { get; }

    /// <summary>How many cells are won.</summary>
    int BeatenCount { get; }
}

public interface ISetStartFightData
{
    /// <summary>Records a win: grants the rewards and moves the player. Raise the trophy's progress first; it is sent along.</summary>
    void ChangeCurrentCell(Cell cell, IEnumerable<IRewardInfo>? rewards);
}

public interface ISetIdleChestUserData
{
    /// <summary>Lets the chest begin to fill. Only the first call for a profile does anything.</summary>
    void InitIdleChest();

    /// <summary>In memory only.</summary>
    void SetCollectTime(DateTime dateTime);

    /// <param name="seconds">The time that is paid for; the rest stays in the chest, unless it was full.</param>
    void CollectIdleChest(bool doubleClaim, Cell currentCell, IEnumerable<IRewardInfo> monsterRewards, int seconds, bool isMaxTime);
}

public interface IGetIdleChestUserData
{
    DateTime GetLastCollectTime { get; }

    Cell CurrentCell { get; }
}

public interface IGetFastRewardsUserData
{
    Cell CurrentCell { get; }

    /// <summary>Uses left.</summary>
    int FastRewardsCount();

    /// <summary>When the uses were last refilled.</summary>
    DateTime FastRewardsRefreshTime();
}

public interface ISetFastRewardsUserData
{
    /// <summary>The caller has checked that the gems suffice.</summary>
    void CollectFastRewards(IEnumerable<IRewardInfo> rewards, int gemCost);

    /// <summary>Refills the uses.</summary>
    void UpdateFastRewards();
}
