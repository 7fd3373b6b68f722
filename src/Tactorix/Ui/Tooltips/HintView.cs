using System.Globalization;
using Tactorix.Config.Texts;

namespace Tactorix.Ui.Tooltips;

/// <summary>Writes one kind of tooltip. Its blueprint lies in "Blueprints/Hints" under the name of its class.</summary>
public abstract class HintView<TModel> : SceneNode
    where TModel : HintModel
{
    public abstract void InitContents(TModel model);

    protected static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    /// <summary>Shows as many rows as are asked for. Those that are missing are copies of the first.</summary>
    protected static void Fill<TRow>(List<TRow> rows, int count, Action<TRow, int> init)
        where TRow : SceneNode
    {
        while (rows.Count < count)
            rows.Add(Blueprint.Clone(rows[0], rows[0].Transform.Parent));
        for (var i = 0; i < rows.Count; i++)
        {
            rows[i].Owner.SetActive(i < count);
            if (i < count)
                init(rows[i], i);
        }
    }
}

/// <summary>A line of a tooltip: a number and what it means.</summary>
public sealed class HintRow : SceneNode
{
    private const float InactiveAlpha = 0.68f;

    // From the blueprint.
    private CanvasText number = null!;
    private CanvasText words = null!;
    private CanvasGroup group = null!;
    private SceneItem? activeMark;

    public void Init(string value, string meaning, bool active)
    {
        (number.Text, group.Alpha) = (value, active ? 1 : InactiveAlpha);
        Localization.Localize(words, meaning);
        if (activeMark != null)
            activeMark.SetActive(active);
    }
}
