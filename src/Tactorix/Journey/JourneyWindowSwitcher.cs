/*
 * Passes a screen's wish to open another screen on to the controller of that window, so a caller
 * needs only this object and no reference to the controller. Init must run first, since it alone
 * fills the fields that every Show method reads. After that each Show method hands its arguments
 * unchanged to one controller and keeps nothing itself, and callbacks travel the same way, so when
 * or whether they run is up to the controller. The islands map and the premium trophy each have
 * two ways in, which share a controller.
 */
using Tactorix.Journey.FastRewards;
using Tactorix.Journey.Fights;
using Tactorix.Journey.GemFund;
using Tactorix.Journey.IdleChest;
using Tactorix.Journey.Islands;
using Tactorix.Journey.Map;
using Tactorix.Journey.Puzzles;
using Tactorix.Journey.Trophies;

namespace Tactorix.Journey;

/// <summary>Lets the campaign's screens open one another.</summary>
public sealed class JourneyWindowSwitcher
{
    // They are made after the switcher, because most of them need it.
    private ISectorWindowController _sector = null!;
    private IStartFightWindowController _startFight = null!;
    private IMergeTacticStartFightWindowController _mergeTactic = null!;
    private IIslandsMapWindowController _islandsMap = null!;
    private IIdleChestWindowController _idleChest = null!;
    private IFastRewardsWindowController _fastRewards = null!;
    private ITrophyWindowController _trophy = null!;
    private ITrophyPremiumWindowController _trophyPremium = null!;
    private IGemFundWindowController _gemFund = null!;

    /// <summary>
    /// Until this has run the fields are null, and any Show method would throw a
    /// NullReferenceException. A second call would replace the whole set.
    /// </summary>
    public void Init(
        ISectorWindowController sector, IStartFightWindowController startFight, IMergeTacticStartFightWindowController mergeTactic,
        IIslandsMapWindowController islandsMap, IIdleChestWindowController idleChest, IFastRewardsWindowController fastRewards,
        ITrophyWindowController trophy, ITrophyPremiumWindowController trophyPremium, IGemFundWindowController gemFund)
    {
        _sector = sector;
        _startFight = startFight;
        _mergeTactic = mergeTactic;
        _islandsMap = islandsMap;
        _idleChest = idleChest;
        _fastRewards = fastRewards;
        _trophy = trophy;
        _trophyPremium = trophyPremium;
        _gemFund = gemFund;
    }

    public void ShowSectorWindowWithClouds(bool fromMainWindow, Action? onCompleteShow) =>
        _sector.ShowWindowWithClouds(fromMainWindow, onCompleteShow);

    public void ShowStartFightWindow(Action? onSuccess) => _startFight.ShowWindow(onSuccess);

    public void ShowMergeTacticsStartFightWindow(Action? onSuccess) => _mergeTactic.ShowWindow(onSuccess);

    public void ShowIslandsMapWindow() => _islandsMap.ShowWindow();

    /// <summary>
    /// Goes to the same controller as ShowIslandsMapWindow, but carries the sector that is left and
    /// the one that is entered, in that order; both have the same type, so the compiler wouldn't
    /// notice a swap.
    /// </summary>
    public void ShowIslandsMapSectorUnlock(SectorData currentSector, SectorData newSector) =>
        _islandsMap.ShowSectorUnlock(currentSector, newSector);

    public void ShowIdleChest(Action? onClose) => _idleChest.ShowWindow(onClose);

    public void ShowFastRewards() => _fastRewards.ShowWindow();

    public void ShowGemFund(IGemFundWindowActions actions, Action? onCompleteAction) => _gemFund.ShowWindow(actions, onCompleteAction);

    public void ShowTrophy(ITrophyWindowActions trophyWindowActions, bool isLastChance, bool holdPremiumState) =>
        _trophy.ShowWindow(trophyWindowActions, isLastChance, holdPremiumState);

    public void ShowTrophyPremium(Action? onCloseAction) => _trophyPremium.ShowWindow(onCloseAction);

    /// <summary>
    /// Shares its controller with ShowTrophyPremium, but takes a separate callback for the end of
    /// showing besides the one for closing.
    /// </summary>
    public void ShowPushTrophyPremium(bool isLastChance, Action? onClose, Action? onCompleteShow) =>
        _trophyPremium.ShowPushWindow(isLastChance, onClose, onCompleteShow);
}
