/*
 * Describes a campaign fight to the match code and is at the same time its source of rounds and
 * participants. CreateMatch builds the rules, pool, computer player and unit provider around this
 * object, then listens to the turn controller. From then on FollowRound advances the current
 * round, which the rules and the computer's army read through IPveRoundProvider. The round and the
 * participants are kept in this object, so a second match would share them.
 */
using Tactorix.Battle.Data.Monsters;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Config.Pve;
using Tactorix.Match.Local;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Tutorial;
using Tactorix.Net;

namespace Tactorix.Match.Pve;

/// <summary>One campaign fight on this device. An object serves one match.</summary>
/// <param name="rewardId">The chest for a victory; may be empty.</param>
public sealed class PveMatchType(ILevelData levelData, string rewardId) : IMatchType, IPveRoundProvider, ILocalParticipantsInfoProvider
{
    private ITurnController? _turnController;
    private ILocalParticipantInfo? _playerInfo;
    private ILocalParticipantInfo? _opponentInfo;
    /// <summary>
    /// Rounds count from 1, and this is valid before the turn controller reports one.
    /// </summary>
    private int _currentRound = 1;

    public event Action? OnRoundChanged;

    public int RoundCount => levelData.Rounds.Count;

    public string GetArenaID() => levelData.Setting;

    public IPveRoundData GetCurrentRound() => GetRound(_currentRound);

    public IPveRoundData GetFirstRound() => levelData.Rounds[0];

    /// <summary>
    /// With 5 rounds, round 7 becomes 5 and reads index 4. There is no lower limit: round 0 gives
    /// index -1 and throws.
    /// </summary>
    public IPveRoundData GetRound(int round) => levelData.Rounds[Math.Min(round, RoundCount) - 1];

    public ILocalParticipantInfo GetPlayerInfo() => _playerInfo!;

    /// <summary>
    /// There is one opponent, so the index is ignored.
    /// </summary>
    public ILocalParticipantInfo GetParticipant(int index) => _opponentInfo!;

    public IPromise<IMatch> CreateMatch(
        IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded)
    {
        var mode = new PveModeDataProvider(this, levelData, rewardId);
        var random = new SeedRandomProvider();
        // The seed comes through a callback, which reseeds the provider that the pool and the
        // match share. Without the service it keeps the seed it was created with.
        Locator.GetService<IPveSeeds>()?.GetPveSeed(seed => random.UpdateRandomSeed(BattleSeed.FromText(seed)));
        // Both participants must be set before the match is built, because it receives this object
        // as their provider and the getters don't check for null.
        _playerInfo = LocalServerMatchType.DefaultParticipants().GetPlayerInfo();
        var warlord = GetFirstRound().EnemyWarlord;
        _opponentInfo = new LocalParticipantInfo("pve_opponent", PveModeDataProvider.WarlordNameKey(warlord), warlord, new());
        var time = new TutorialTimeProvider(new(mode));
        var built = new OnDeviceMatch(
            battleController, mode, random, time, CreatePool(random, mode), new PveAiDecider(this), this, new PveUnitProvider(this));
        _turnController = built.Match.GetTurnController();
        _turnController.OnUpdated += FollowRound;
        built.Match.OnMatchFinished += Record;
        if (Locator.GetService<ITutorialMatchController>() is { } tutorial)
            built.GiveTo(tutorial, time, null);
        return built.Match.Enter();
    }

    private PveMonsterPool CreatePool(IRandomProvider random, IModeDataProvider mode)
    {
        // Without an owner the collection is empty, so the adjustment treats all collectable
        // monsters as missing.
        var collection = Locator.GetService<IMonsterOwner>()?.Collection ?? [];
        return new(random, mode, new(
            this, Locator.Require<IPoolPresetDataHelper>(), Locator.Require<IMonsterDataHelper>(), Locator.Require<IPveConstants>(),
            collection.ToDictionary(monster => monster.monsterId, monster => monster.SaveData)));
    }

    /// <summary>The opponent keeps the name, but each round has its own warlord.</summary>
    private void FollowRound()
    {
        // OnUpdated can come without a new round; comparing the numbers keeps OnRoundChanged to
        // one call per change.
        if (_turnController!.GetCurrentRound() is not { } round || round.GetRoundNumber() == _currentRound)
            return;
        // Set before the avatar and the event, since GetCurrentRound and the listeners read it.
        _currentRound = round.GetRoundNumber();
        if (_opponentInfo!.GeneratedBit is { } name)
            name.currentAvatar = GetCurrentRound().EnemyWarlord;
        OnRoundChanged?.Invoke();
    }

    /// <summary>
    /// Results other than a victory are recorded with is_win false. It listens to OnMatchFinished,
    /// so a match that reports OnMatchFailed instead is not recorded here.
    /// </summary>
    private static void Record(IMatchResult result)
    {
        if (Locator.GetService<IProfileHandler>() is not { } profile)
            return;
        var action = profile.InitAction(UpdateActionType.FinishPVEMatch);
        profile.AddInfo(action, "is_win", result.Result == ResultType.Victory);
        profile.FinishAction(action);
    }
}
