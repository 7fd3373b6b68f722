using System.Collections;
using Tactorix.Ui.Framework.Waiting;

namespace Tactorix.Startup.Screens;

/// <summary>Runs the small scene that the program opens with: it fades in, waits, and is replaced by the main scene.</summary>
public sealed class FirstSceneHandler : SceneNode
{
    private const float NearlyWhite = 0.98f, PauseSeconds = 2;

    // From the blueprint.
    private int _mainSceneIndex = 1;
    private SpriteWidget _normal_BG = null!;
    private Spinner _spinner = null!;
    private List<string> _soonNeeded = [];

    /// <summary>The fraction of the remaining way to white that the background fades in each frame.</summary>
    public float loadingScreenFadeTime { get; set; } = 0.5f;

    public SpriteWidget loadingScreen => _normal_BG;

    protected override void OnStarted()
    {
        _normal_BG.Owner.SetActive(true);
        _spinner.StartAnim();
        RunRoutine(Open(firstScene: Scenes.Active!));
    }

    private IEnumerator Open(Scene firstScene)
    {
        _normal_BG.Color = Color.Black;
        while (_normal_BG.Color.R < NearlyWhite)
        {
            _normal_BG.Color = Color.Lerp(_normal_BG.Color, Color.White, Math.Clamp(loadingScreenFadeTime, 0, 1));
            yield return null;
        }
        _normal_BG.Color = Color.White;
        var end = Time.RealNow + PauseSeconds;
        foreach (var template in _soonNeeded) // loading them during the pause delays nothing
        {
            Resources.Load<SceneItem>("Blueprints/" + template);
            yield return null;
        }
        yield return Wait.RealSeconds(end - Time.RealNow);
        yield return Scenes.LoadAdditive(_mainSceneIndex);
        yield return Scenes.Unload(firstScene);
    }
}
