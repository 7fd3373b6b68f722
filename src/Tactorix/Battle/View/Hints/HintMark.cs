using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.View.Hints;

/// <summary>
/// Says on an effect whose hint it is. A unit gives its effects back when it is moved, merged or sold, and the pool lends them out
/// again: what the hand, the board or the shop has noted may be somebody else's by then.
/// </summary>
internal sealed class HintMark : SceneNode
{
    private object? _hints;
    private BattlePosition _place;
    private Transform? _parent;

    public static void Put(SceneItem effect, object hints, BattlePosition place)
    {
        var mark = effect.Get<HintMark>().Live() ?? effect.Add<HintMark>();
        mark._hints = hints;
        mark._place = place;
        mark._parent = effect.Transform.Parent;
    }

    /// <summary>Whether the effect still hangs where it was put for that place among those hints.</summary>
    public static bool IsOn(SceneItem? effect, object hints, BattlePosition place) =>
        effect != null && effect.Get<HintMark>().Live() is { } mark && mark._hints == hints && mark._place == place && mark._parent == effect.Transform.Parent;
}
