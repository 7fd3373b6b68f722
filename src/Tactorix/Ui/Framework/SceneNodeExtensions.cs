using System.Collections;

namespace Tactorix.Ui.Framework;

/// <summary>Waits that end with the component that runs them, unlike those of <see cref="Initializer"/>.</summary>
public static class SceneNodeExtensions
{
    public static Routine WaitForProcedure(this SceneNode component, float time, Action callback) => component.RunRoutine(After(Wait.Seconds(time), callback));

    public static Routine WaitForCondition(this SceneNode component, Func<bool> condition, Action? procedure) =>
        component.RunRoutine(After(Wait.Until(condition), procedure));

    private static IEnumerator After(object wait, Action? then)
    {
        yield return wait;
        then?.Invoke();
    }
}
