using Tactorix.Battle.Data.Modes;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Battle.View;
using Tactorix.Match.Modes;
using Tactorix.Match.Pool;
using Tactorix.Match.Transport.Local;
using Tactorix.Player;

namespace Tactorix.Match.Local;

/// <summary>A classic match against computer players, on this device.</summary>
public sealed class LocalServerMatchType : IMatchType
{
    public IPromise<IMatch> CreateMatch(
        IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded) =>
        Build(battleController, isTest: false).Match.Enter();

    internal static OnDeviceMatch Build(IBattleController battleController, bool isTest)
    {
        var mode = new ConfigModeDataProvider();
        mode.Init(ModeType.Classic, ignoreLockIfNeeded: false);
        var random = new SeedRandomProvider(); // draws by chance but for the fights, which must end as computed
        return new(
            battleController, mode, random, new LocalTimeProvider(mode), new LocalMonsterPool(random, mode), new LocalServerAi(mode),
            DefaultParticipants(), new SimpleOpponentUnitDataProvider(), isTest);
    }

    /// <summary>The player, with the profile's name, against computer players.</summary>
    internal static ILocalParticipantsInfoProvider DefaultParticipants() =>
        LocalParticipantsInfoProvider.GetDefault(Locator.GetService<IPlayerIdentity>()?.ProfileId ?? "localPlayer");
}
