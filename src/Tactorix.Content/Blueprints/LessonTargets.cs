using Enginekit;
using Tactorix.Content.Checks;
using Tactorix.Content.Reporting;
using Tactorix.Content.Tables;
using Tactorix.Meta.Tutorial.Actions;

namespace Tactorix.Content.Blueprints;

/// <summary>Looks in the blueprints for all items that lessons point at, and for their speakers.</summary>
/// <param name="roots">All blueprints and scenes.</param>
internal sealed class LessonTargets(IReadOnlyList<SceneItem> roots)
{
    private readonly ILookup<string, SceneItem> _byName = roots.ToLookup(root => root.Name);

    public void Check(Table lessons, Report report)
    {
        foreach (var lesson in Lesson.All(lessons))
        {
            foreach (var (name, value) in lesson.Steps.SelectMany(step => step.Actions).SelectMany(action => action.Values).Distinct())
            {
                var path = value is ObjectRelativePosition target ? target.Path : name == "ObjectPath" ? (string)value : null;
                if (path != null && !IsThere(path))
                    report.Error(lesson.Cell, $"there is nothing at {path}");
                if (name == "Blueprint" && Resources.Load<SceneItem>($"Blueprints/Tutorial/AnimatedDialogElements/{value}") == null)
                    report.Error(lesson.Cell, $"nobody called \"{value}\" can speak");
            }
        }
    }

    /// <summary>
    /// A path leads from the scene's root into what the game puts below it: windows, arenas and maps have blueprints of their own.
    /// </summary>
    private bool IsThere(string path)
    {
        var names = path.Trim('/').Split('/');
        if (names.Length == 1)
            return roots.Any(root => Below(root).Any(item => item.Name == path));
        var places = _byName[names[0]];
        foreach (var name in names.Skip(1))
            places = [.. places.SelectMany(Children).Where(child => child.Name == name), .. _byName[name]];
        return places.Any();
    }

    private static IEnumerable<SceneItem> Children(SceneItem item) =>
        Enumerable.Range(0, item.Transform.ChildCount).Select(i => item.Transform[i].Owner);

    private static IEnumerable<SceneItem> Below(SceneItem item) => Children(item).SelectMany(Below).Prepend(item);
}
