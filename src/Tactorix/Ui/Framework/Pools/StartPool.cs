namespace Tactorix.Ui.Framework.Pools;

/// <summary>A pool that is filled while the game loads.</summary>
/// <param name="Load">Loads the template over some frames.</param>
public sealed record StartPool(Func<Loading?> Load, Action Create);
