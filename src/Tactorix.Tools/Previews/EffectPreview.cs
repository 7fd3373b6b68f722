/*
 * Shows particle effects as still moments next to a copy that keeps running. Show chooses the
 * effects and gives each a place in the grid, ShowStrip grows the still copies by stepping the
 * whole engine, and Place sets one copy with its friend. The strips are made one after another, so
 * finished copies have to be paused before the next strip steps the engine again.
 */
using System.Numerics;

namespace Tactorix.Tools.Previews;

/// <summary>Effects as strips of frames beside the running effect, each with a friend to compare the size.</summary>
internal sealed class EffectPreview : IPreviewKind
{
    private const string Sheet = "effects", Folder = "Blueprints/Effects/", Friend = "Figures/Quilthorn";
    private const int InARow = 5, StripsSideBySide = 3, InFront = 10_000;
    private const float Width = 330, Height = 350, FrameTime = 1 / 60f;
    private const float Flight = 0.25f, Speed = 1100; // what lasts for ever is a shot: it is seen flying
    private static readonly Vector3 Feet = new(0, -105, 0);

    public (string, string) Help => ("effects/fx_heal", "an effect moment by moment; all effects");

    public bool Show(string name, Stage stage)
    {
        if (name.Split('/') is not [Sheet, .. var which])
            return false;
        var effects = new List<ParticleSystem>();
        Resources.LoadAll(Folder, effects);
        // With "effects/fx_heal" only the effect of that name stays; if there is none, Show
        // returns false.
        if (which.Length > 0)
            effects.RemoveAll(effect => effect.Name != which[^1]);
        // The same seed gives the same particles on each run.
        EngineRandom.Seed(7);
        // A strip is six cells wide, one for the running copy and five for moments, so the second
        // starts at x = 1980. A single effect gets ten moments in two rows.
        for (var i = 0; i < effects.Count; i++)
            ShowStrip(
                effects[i], new(i % StripsSideBySide * (InARow + 1) * Width, -(i / StripsSideBySide) * Height, 0),
                which.Length > 0 ? InARow * 2 : InARow, stage);
        stage.Frames = 1;
        return effects.Count > 0;
    }

    private static void ShowStrip(ParticleSystem effect, Vector3 at, int moments, Stage stage)
    {
        stage.Label($"{effect.Name}, {effect.main.Duration:0.0#} s", at - new Vector3(0, 160, 0));
        Place(effect, at, stage).Owner.Add<Again>();
        // A looping effect has no end to show, so it flies for 0.25 s and covers 275 units; others
        // stay in place for their duration.
        var (length, speed) = effect.main.Loop ? (Flight, Speed) : (effect.main.Duration, 0);
        var film = new List<ParticleSystem>();
        // Copies start late so that they reach their ages together: of five moments of a 1 s
        // effect the last starts with 0.86 s left, the first with 0.06 s. The count in the
        // condition makes sure that even an effect of no length gets its copies.
        for (var left = length; left > 0 || film.Count < moments; left -= FrameTime)
        {
            // The last moment begins first.
            for (var next = moments - film.Count - 1; next >= 0 && left <= length * (next + 0.3f) / moments; next--)
            {
                film.Add(Place(effect, at + new Vector3((next % InARow + 1) * Width, -(next / InARow) * Height, 0), stage));
                // Half the path back, so that a shot crosses the middle of its cell halfway
                // through the flight.
                film[^1].Transform.LocalPosition -= new Vector3(speed * length / 2, 0, 0);
            }
            foreach (var shown in film)
                shown.Transform.LocalPosition += new Vector3(speed * FrameTime, 0, 0);
            Engine.Step(FrameTime);
        }
        // Later strips step the engine too and would age these copies.
        film.ForEach(shown => shown.Pause());
    }

    private static ParticleSystem Place(ParticleSystem effect, Vector3 at, Stage stage)
    {
        var place = new SceneItem("Place", stage.Root);
        place.Transform.LocalPosition = at;
        if (Resources.Load<SceneItem>(Friend) is { } friend)
            Blueprint.Clone(friend, place.Transform).Transform.LocalPosition = Feet;
        var clone = Blueprint.Clone(effect, place.Transform);
        var renderers = new List<Renderer>();
        clone.GetAllInChildren(renderers, inactive: true);
        // Added rather than set, which keeps the order among the effect's own renderers while
        // lifting them in front of the friend.
        foreach (var renderer in renderers)
            renderer.SortingOrder += InFront;
        return clone;
    }

    /// <summary>Restarts an effect whenever it has ended.</summary>
    private sealed class Again : SceneNode
    {
        private ParticleSystem _effect = null!;

        protected override void OnCreated() => _effect = Get<ParticleSystem>()!;

        protected override void OnFrame()
        {
            if (!_effect.IsAlive())
                _effect.Restart();
        }
    }
}
