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
