namespace Tactorix.Battle.View.Units.Overlays;

/// <summary>Shows a grade: so many stars, or from the highest grade on the last one alone. They may lie in a row or on each other.</summary>
internal static class StarRow
{
    public static void Show(IReadOnlyList<SceneItem> stars, WidgetGrid grid, int grade)
    {
        for (var i = 0; i < stars.Count; i++)
            stars[i].SetActive(grade < stars.Count ? i < grade : i == grade - 1);
        grid.Reposition();
    }
}
