namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>Shows a grade as stars: one per grade, or only the last star from the highest grade on.</summary>
internal static class StarRow
{
    public static void Show(IReadOnlyList<SceneItem> stars, WidgetGrid grid, int grade)
    {
        for (var i = 0; i < stars.Count; i++)
            stars[i].SetActive(grade < stars.Count ? i < grade : i == grade - 1);
        grid.Reposition();
    }
}
