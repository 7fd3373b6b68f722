/*
 * Shows each effect as a looping clone at the left and ten clones frozen at successive moments of
 * its duration. Show picks the effects from the name and gives each its rows; ShowStrip steps the
 * engine itself until the last clone of the strip is paused. Place builds every cell, with a
 * figure behind the effect for scale.
 */
using System.Numerics;

namespace Tactorix.Desktop.Previews;

/// <summary>Effects as strips of film beside their moving selves, each with a friend for its size.</summary>
internal sealed class EffectPreview : IPreviewKind
{
    private const string Sheet = "effects", Folder = "Blueprints/Effects/battle/", Friend = "Figures/Quilthorn";
    private const int Moments = 10, InARow = 5, InFront = 10_000;
    private const float Width = 330, Height = 350, FrameTime = 1 / 60f;
    private static readonly Vector3 Feet = new(0, -105, 0);

    public (string, string) Help => ("effects/fx_heal", "an effect moment by moment; all effects");

    public bool Show(string name, Stage stage)
    {
        // "effects" alone leaves which empty and loads the whole folder; "effects/fx_heal" leaves
        // one element, the effect's name.
        if (name.Split('/') is not [Sheet, .. var which])
            return false;
        var effects = new List<ParticleSystem>();
        if (which.Length == 0)
            Resources.LoadAll(Folder, effects);
        else if (Resources.Load<ParticleSystem>(Folder + which[0]) is { } one)
            effects.Add(one);
        // A fixed seed, so that repeated runs draw the same random numbers.
        EngineRandom.Seed(7);
        // Ten moments at five in a row take two rows, so the effect with index 3 starts at row 6.
        for (var i = 0; i < effects.Count; i++)
            ShowStrip(effects[i], i * (Moments / InARow), stage);
        // The strips have already been played to their moments, so one more frame is enough.
        stage.Frames = 1;
        return effects.Count > 0;
    }

    private static void ShowStrip(ParticleSystem effect, int row, Stage stage)
    {
        stage.Label($"{effect.Name}, {effect.main.Duration:0.0#} s", new(-Width, -row * Height - 160, 0));
        // Column -1 lies left of the film. This clone is not in the list, so it is never paused.
        Place(effect, -1, row, stage).Owner.Add<Again>();
        var film = new List<(ParticleSystem Effect, float Until)>();
        // An effect of 2 s is stopped at 0.06 s, 0.26 s and so on up to 1.86 s; moment 7 stands in
        // column 2 of the second row.
        for (var i = 0; i < Moments; i++)
            film.Add((Place(effect, i % InARow, row + i / InARow, stage), effect.main.Duration * (i + 0.3f) / Moments));
        for (var time = 0f; film.Count > 0; time += FrameTime)
        {
            // Pausing comes before the removal, since both use the same test and a removed clone
            // could no longer be found.
            foreach (var (shown, _) in film.Where(f => f.Until <= time))
                shown.Pause();
            film.RemoveAll(f => f.Until <= time);
            Engine.Step(FrameTime);
        }
    }

    private static ParticleSystem Place(ParticleSystem effect, int column, int row, Stage stage)
    {
        var place = new SceneItem("Place", stage.Root);
        place.Transform.LocalPosition = new(column * Width, -row * Height, 0);
        if (Resources.Load<SceneItem>(Friend) is { } friend)
            Blueprint.Clone(friend, place.Transform).Transform.LocalPosition = Feet;
        var clone = Blueprint.Clone(effect, place.Transform);
        var renderers = new List<ParticleRenderer>();
        clone.GetAllInChildren(renderers, inactive: true);
        // Adding keeps the order among the effect's own renderers while lifting them all above the
        // friend.
        foreach (var renderer in renderers)
            renderer.SortingOrder += InFront;
        return clone;
    }

    /// <summary>Plays an effect anew whenever it has ended.</summary>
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
