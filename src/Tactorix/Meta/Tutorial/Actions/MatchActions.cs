/*
 * Sets the type, mode and players of tutorial matches, and pauses a running match or ends its
 * prepare phase. The actions share no fields; they reach the match through the controller, the
 * match type provider or the Locator. Those for type and mode save the present value in Execute
 * and put it back in Dispose, while the one for players registers a default instead.
 */
using Tactorix.Config.Texts;
using Tactorix.Match;
using Tactorix.Match.Transport.Local;
using Tactorix.Match.Tutorial;
using Tactorix.Player;

namespace Tactorix.Meta.Tutorial.Actions;

// What steers the first matches. A match that is to come has to find its mode and players set.

/// <summary>Lets the fight button start another kind of match.</summary>
public sealed class ChangeFightMatchTypeAction(string attributes, IMatchTypeFabric fabric, IMatchTypeProvider provider)
    : TutorialAction<ChangeFightMatchTypeAction.Attributes>(TutorialActionType.ChangeFightBattleType, attributes)
{
    /// <summary>
    /// Made along with the action, not in Execute. Attributes that yield no object leave it null,
    /// and Execute then throws before it has changed anything.
    /// </summary>
    private readonly IMatchType? _matchType = MyUtil.JsonStringToObject<Attributes>(attributes) is { } data
        ? fabric.Create(data.MatchType)
        : null;
    /// <summary>
    /// Where two of these actions overlap, the later one has to be disposed first: each restores
    /// what it found, so the other order would leave the earlier one's type in place.
    /// </summary>
    private IMatchType? _former;

    public sealed class Attributes
    {
        /// <summary>"online", "tutorial", "localserver" or "test".</summary>
        public string MatchType { get; set; } = "";
    }

    public override void Execute()
    {
        var matchType = _matchType ?? throw new InvalidOperationException("There is no match type");
        _former = provider.GetMatchType();
        provider.ChangeMatchType(matchType);
    }

    public override void Dispose()
    {
        // Null when Execute hasn't run or has thrown; the provider then keeps its type.
        if (_former != null)
            provider.ChangeMatchType(_former);
        _former = null;
    }
}

/// <summary>Holds the match. It stays held while one step after the other does so.</summary>
public sealed class PauseMatchAction(ITutorialMatchController matchController) : TutorialAction(TutorialActionType.PauseMatch)
{
    public override bool IsProlongedAction => true;

    public override void Execute()
    {
        var match = matchController.GetMatchPauseController() ?? throw new InvalidOperationException("There is no match to hold");
        // A match that is held already, as by the step before, isn't paused a second time.
        if (!match.IsPaused)
            match.Pause();
    }

    public override void Dispose()
    {
        // Unlike Execute, this accepts that the match is gone, and it leaves a match alone that
        // already runs again.
        if (matchController.GetMatchPauseController() is { IsPaused: true } match)
            match.Continue();
    }

    /// <summary>
    /// Two pause actions are equal whatever controller they hold, so the pause of one step can be
    /// recognised in the next.
    /// </summary>
    public override bool Equals(object? obj) => obj is PauseMatchAction;

    /// <summary>
    /// Equal objects need equal hashes, so it comes from the name and not from the instance. The
    /// value holds only within one run of the program.
    /// </summary>
    public override int GetHashCode() => nameof(PauseMatchAction).GetHashCode(StringComparison.Ordinal);
}

/// <summary>Chooses the mode of tutorial matches.</summary>
public sealed class SetTutorialModeAction(string attributes, ITutorialMatchController matchController)
    : TutorialAction<SetTutorialModeAction.Attributes>(TutorialActionType.SetTutorialMode, attributes)
{
    /// <summary>
    /// Nullable, so that a saved mode 0 differs from nothing saved.
    /// </summary>
    private int? _former;

    public sealed class Attributes
    {
        /// <summary>In the table "ModesConfiguration".</summary>
        public int ModeId { get; set; }
    }

    public override void Execute()
    {
        var selector = matchController.GetModeSelector();
        _former = selector.GetModeId();
        selector.SetModeId(Data.ModeId);
    }

    public override void Dispose()
    {
        if (_former is { } former)
            matchController.GetModeSelector().SetModeId(former);
        _former = null;
    }
}

/// <summary>Begins the fight now.</summary>
public sealed class SkipPreparePhaseAction(ITutorialMatchController matchController) : TutorialAction(TutorialActionType.SkipPreparePhase)
{
    public override void Execute() => matchController.GetPhaseController()!.SkipPreparePhase();
}

/// <summary>Says who plays in the matches that begin meanwhile.</summary>
public sealed class SetPlayersDataAction(string attributes)
    : TutorialAction<SetPlayersDataAction.Attributes>(TutorialActionType.SetPlayersData, attributes)
{
    public sealed class Attributes
    {
        public LocalParticipantInfo Player { get; set; } = new();
        public List<LocalParticipantInfo> Enemies { get; set; } = [];
    }

    public override void Execute()
    {
        var data = Data;
        // The array refers to the same objects as data, so the provider registered below gets the
        // localized names.
        foreach (var info in (LocalParticipantInfo[])[data.Player, .. data.Enemies])
            info.Name = Localization.Localize(info.Name);
        // A missing service and an empty profile id both lead to "local_player".
        data.Player.Id = Locator.GetService<IPlayerIdentity>()?.ProfileId is { Length: > 0 } id ? id : "local_player";
        data.Player.LocalParticipantParameters = new(IsSetFromTutorial: true, CanUseShop: true);
        for (var i = 0; i < data.Enemies.Count; i++)
        {
            // Numbered by place in the list, so that the ids differ: two enemies become
            // remote_player_0 and remote_player_1.
            data.Enemies[i].Id = string.Create(System.Globalization.CultureInfo.InvariantCulture, $"remote_player_{i}");
            data.Enemies[i].LocalParticipantParameters = new(IsSetFromTutorial: true, CanUseShop: true);
        }
        Locator.Register<ILocalParticipantsInfoProvider>(new LocalParticipantsInfoProvider(data.Player, data.Enemies));
    }

    /// <summary>
    /// Execute doesn't save the provider that it replaces, so this registers a default one and not
    /// the former.
    /// </summary>
    public override void Dispose() =>
        Locator.Register<ILocalParticipantsInfoProvider>(LocalParticipantsInfoProvider.GetDefault("localPlayer"));
}
