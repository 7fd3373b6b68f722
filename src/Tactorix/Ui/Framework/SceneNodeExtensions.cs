namespace Tactorix.Ui.Framework;

/// <summary>Waits that end with the component that runs them, unlike those of <see cref="Initializer"/>.</summary>
public static class SceneNodeExtensions
{
    public static Routine WaitForProcedure(this SceneNode component, float time, Action callback) =>
        component.RunRoutine(Initializer.After(Wait.Seconds(time), callback));

    public static Routine WaitForCondition(this SceneNode component, Func<bool> condition, Action? procedure) =>
        component.RunRoutine(Initializer.After(Wait.Until(condition), procedure));

    /// <summary>Runs also while the component is switched off; only its destruction drops the action.</summary>
    public static void NextFrame(this SceneNode component, Action action) => Initializer.WaitForOneFrame(() =>
    {
        if (component != null)
            action();
    });
}
