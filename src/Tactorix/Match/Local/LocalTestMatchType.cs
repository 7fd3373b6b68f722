using Tactorix.Battle.View;
using Tactorix.Match.Transport.Local;

namespace Tactorix.Match.Local;

/// <summary>A match of two, in which one player places both armies.</summary>
public sealed class LocalTestMatchType : IMatchType
{
    /// <summary>Runs the last match that was created.</summary>
    public LocalServerEmulator? GetLocalServerEmulator { get; private set; }

    public IPromise<IMatch> CreateMatch(
        IBattleController battleController, IBattleVisualController visualController, int modeId, bool ignoreLockIfNeeded)
    {
        var built = LocalServerMatchType.Build(battleController, isTest: true);
        GetLocalServerEmulator = built.Emulator;
        return built.Match.Enter();
    }
}
