using System.Collections;

namespace Tactorix.Ui.Framework.Waiting;

/// <summary>Turns while something loads: a bright spot travels around a ring of images. It shows only while it runs.</summary>
public sealed class Spinner : SceneNodeExt
{
    // From the blueprint.
    private readonly List<SpinnerImageBase> SpinnerImages = [];
    private readonly List<float> AlphaSteps = [];
    private readonly float Delay = 0.1f;

    private Routine? _routine;
    private bool _launchOnEnable;

    /// <summary>On an item that can't be seen yet it begins to turn as soon as it can.</summary>
    public void StartAnim()
    {
        for (var i = 0; i < SpinnerImages.Count; i++)
            Show(i, i % AlphaSteps.Count);
        _routine?.Stop();
        Owner.SetActive(true);
        if (Owner.ActiveInHierarchy)
            _routine = RunRoutine(Turn());
        else
            _launchOnEnable = true;
    }

    /// <summary>Hides it.</summary>
    public void Stop()
    {
        _launchOnEnable = false;
        _routine?.Stop();
        Owner.SetActive(false);
    }

    protected override void OnEnabled()
    {
        if (!_launchOnEnable)
            return;
        _launchOnEnable = false;
        _routine = RunRoutine(Turn());
    }

    private IEnumerator Turn()
    {
        while (true)
        {
            yield return Wait.RealSeconds(Delay); // whatever the game's own time does
            for (var i = 0; i < SpinnerImages.Count; i++)
                Show(i, (SpinnerImages[i].CurStep + 1) % AlphaSteps.Count);
        }
    }

    private void Show(int image, int step) => SpinnerImages[image].SetStep(step, AlphaSteps[step]);
}
