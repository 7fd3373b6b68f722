/*
 * Puts seven kinds of chest on the stage and takes them all through the same animations together:
 * waiting, jumping, opening, standing still and being emptied. Each step acts on the whole list,
 * and AllPlay checks that all have arrived at the same animation.
 */
using Tactorix.Ui.Effects.Chests;

namespace Tactorix.Tools.Gallery.Effects;

/// <summary>All chests in all that they can do.</summary>
public sealed class Chests : EffectsScene
{
    private static readonly string[] Kinds = ["common", "uncommon", "rare", "epic", "legend", "relic", "divine"];

    private readonly List<AnimatedChest> _chests = [];
    private int _opened;

    protected override void Arrange()
    {
        foreach (var (i, kind) in Kinds.Index())
        {
            // Four chests stand in the upper row, from -405 to 405, and three in the lower, from
            // -270 to 270, both in steps of 270.
            var chest = Stage.Use<AnimatedChest>(
                "Blueprints/UIElements/AnimatedChest", i < 4 ? -405 + i * 270 : -270 + (i - 4) * 270, i < 4 ? 40 : -250);
            // The idle loop is handed over as a callback, for Init to start it.
            chest.Init("chest_" + kind, chest.AnimateIdleLooped);
            _chests.Add(chest);
        }
        Step("they wait", () => { }, 1);
        Check("all are there", () => AllPlay("idle"));
        Step("they can be opened", () => _chests.ForEach(chest => chest.AnimateIdleJump()), 2);
        Step("open", () => _chests.ForEach(chest => chest.AnimateOpen(() => _opened++)), 0.9f);
        // At 0.9 seconds the particles must be alive while no callback has run yet.
        Check("bursts before it tells", () =>
            _opened == 0 && _chests.TrueForAll(chest => chest.GetInChildren<ParticleSystem>()!.IsAlive()));
        Step("full", () => { }, 2.1f);
        // Equal to the number of kinds, so a chest that calls back twice would fail this as well.
        Check("tells once, and stays open", () => _opened == Kinds.Length && AllPlay("idle_open"));
        Step("closed and still", () => _chests.ForEach(chest => chest.AnimateStatic()), 0.5f);
        Check("is paused", () => _chests.TrueForAll(chest => chest.Skeleton!.Paused));
        // The empty loop follows as the callback of the emptying, which is why idle_empty plays at
        // the end.
        Step("give all away", () => _chests.ForEach(chest => chest.AnimateEmptyOpen(chest.AnimateEmptyLooped, speed: 1)), 3);
        Check("nothing is left", () => AllPlay("idle_empty"));
    }

    private bool AllPlay(string animation) => _chests.TrueForAll(chest => chest.Skeleton!.AnimationName == animation);
}
