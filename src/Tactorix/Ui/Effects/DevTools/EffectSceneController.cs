using System.Collections;
using System.Globalization;
using System.Numerics;
using System.Text;
using Tactorix.Battle.View;
using Tactorix.Config.Tables;
using Tactorix.Startup;
using Tactorix.Ui.Framework;

namespace Tactorix.Ui.Effects.DevTools;

/// <summary>Measures the cost of effects: plays 55 copies of one at once and counts the frames.</summary>
public sealed class EffectSceneController : SceneNode
{
    private const int Runs = 3;
    private const float ReportTime = 1.5f, RunTime = 2, Gap = 20, Size = 0.1f;

    private int _frameCount;
    private float _maxFrameTime;

    public void ClearPerformanceData() => (_frameCount, _maxFrameTime) = (0, 0);

    /// <summary>Shows the placeholder if the effect is not loaded.</summary>
    public void PlaceEffect(string effectName, Vector3 position)
    {
        var place = Locator.Require<IEffectManager>().GetEffect(effectName, useDummy: true)!.Transform;
        place.SetParent(Transform, keepWorld: false);
        place.LocalPosition = position;
        place.LocalScale = new(Size);
    }

    public void ClearEffects() => Transform.RemoveChilds();

    /// <param name="onDebug">
    /// Receives the number of frames and the longest frame time in seconds after <paramref name="debugTime"/>.
    /// </param>
    public void PlayEffect(string effectName, float debugTime = ReportTime, Action<int, float>? onDebug = null)
    {
        ClearEffects();
        ClearPerformanceData();
        Initializer.WaitForSeconds(debugTime, () => onDebug?.Invoke(_frameCount, _maxFrameTime));
        for (var x = -5; x <= 5; x++)
        {
            for (var y = -2; y <= 2; y++)
                PlaceEffect(effectName, new(x * Gap, y * Gap, 0));
        }
    }

    /// <summary>Measures each effect three times and writes a table to the log.</summary>
    public void PayEffects(IReadOnlyList<string> effects)
    {
        StopRoutines();
        RunRoutine(PlayEffectsCoroutine(effects));
    }

    /// <summary>The scene has no server, so it reads the compiled tables.</summary>
    protected override void OnStarted()
    {
        TableReaders.ReadCompiled(Path.Combine(Folders.Data, "tables"));
        ConfigsStorageManager.UseCompiledTables(null); // so that a game started later reads its own
    }

    protected override void OnFrame()
    {
        _frameCount++;
        _maxFrameTime = MathF.Max(_maxFrameTime, Time.RealDelta);
    }

    private IEnumerator PlayEffectsCoroutine(IReadOnlyList<string> effects)
    {
        var table = new StringBuilder("name|run|time|frames|max time\n");
        foreach (var name in effects)
        {
            foreach (var run in Enumerable.Range(0, Runs))
            {
                PlayEffect(name, ReportTime, (frames, longest) =>
                    table.Append(CultureInfo.InvariantCulture, $"{name}|{run}|{ReportTime}|{frames}|{longest}\n"));
                yield return Wait.Seconds(RunTime);
            }
        }
        Log.Error(table.ToString()); // log filters let errors through
    }
}
