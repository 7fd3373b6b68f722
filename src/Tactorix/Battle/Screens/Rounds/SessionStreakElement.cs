using System.Globalization;
using Tactorix.Battle.Simulation.Board;
using Tactorix.Config.Texts;

namespace Tactorix.Battle.Screens.Rounds;

/// <summary>The length of the current streak of wins or defeats.</summary>
public sealed class SessionStreakElement : SceneNode
{
    public LabelWidget streakText = null!; // from the blueprint

    public void Init(BattleResultEnum result, int streakNum)
    {
        Owner.SetActive(result != BattleResultEnum.DRAW);
        streakText.Text = GetText(result, streakNum);
    }

    internal static string GetText(BattleResultEnum result, int streakNum)
    {
        var text = Localization.Localize(result == BattleResultEnum.WIN ? "#session_window_win_streak" : "#session_window_lose_streak");
        return LocalizationUtils.ApplyEndings(text.Replace("%num%", streakNum.ToString(CultureInfo.InvariantCulture)));
    }
}

/// <summary>The same for canvases.</summary>
/// <remarks>Not used yet. For a result window on a canvas.</remarks>
public sealed class SessionStreakElementCNVS : SceneNode
{
    private CanvasText streakText = null!; // from the blueprint

    public void Init(BattleResultEnum result, int streakNum)
    {
        Owner.SetActive(result != BattleResultEnum.DRAW);
        streakText.Text = SessionStreakElement.GetText(result, streakNum);
    }
}
