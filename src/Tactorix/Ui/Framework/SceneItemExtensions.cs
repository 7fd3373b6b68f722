using System.Collections;

namespace Tactorix.Ui.Framework;

public static class SceneItemExtensions
{
    /// <inheritdoc cref="WidgetTools.AddChild"/>
    public static SceneItem AddChild(this SceneItem target, SceneItem blueprint) => WidgetTools.AddChild(target, blueprint);

    /// <inheritdoc cref="WidgetTools.AddChild{T}"/>
    public static T AddChild<T>(this SceneItem target)
        where T : SceneNode => WidgetTools.AddChild<T>(target);

    /// <summary>Switches on the first item of that name, in whatever case, and all others off. That there is none is an error.</summary>
    /// <param name="useRandomIfNotFound">Then the first of all is shown.</param>
    public static bool SetActiveWithName(this IReadOnlyList<SceneItem>? objects, string objectName, bool useRandomIfNotFound = false)
    {
        if (objects is not [var first, ..])
            return false;
        var named = objects.FirstOrDefault(item => string.Equals(item.Name, objectName, StringComparison.InvariantCultureIgnoreCase));
        var shown = named == null && useRandomIfNotFound ? first : named;
        foreach (var item in objects)
            item.SetActive(item == shown);
        if (named == null)
            Log.Error($"SetActiveWithName not found {objectName}");
        return named != null;
    }
}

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

/// <summary>Only a mark, for code that looks for it.</summary>
public sealed class IgnoreWidgetBounds : SceneNodeExt;
