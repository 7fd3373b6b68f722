using Tactorix.Battle.Simulation.Board;

namespace Tactorix.Battle.View.Hints;

/// <summary>
/// Marks an effect with the hint that it belongs to. A unit returns its effects to the pool when it is moved, merged or sold, so an effect
/// that the hand, the board or the shop has stored may belong to another user by then.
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

    /// <summary>Returns whether the effect still belongs to that place of those hints.</summary>
    public static bool IsOn(SceneItem? effect, object hints, BattlePosition place) =>
        effect != null && effect.Get<HintMark>().Live() is { } mark && mark._hints == hints
        && mark._place == place && mark._parent == effect.Transform.Parent;
}
