using Tactorix.Match;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Battle.Screens.Settings;

// TODO: a beginning: what the battle window needs of it.

/// <summary>Volumes, language, and the way out of a match.</summary>
public sealed class BattleSettingsWindow : WindowScriptCore<BattleSettingsWindow>
{
    public override WindowType UIType => WindowType.CNVS;

    public static void ShowSettingsWindow(IBattleController battleController, SceneItem backButton, Animator? settingsAnimator)
    {
    }

    public static void HideSettingsWindow()
    {
        if (IsInstantiatedAndShown())
            WindowManager.HideWindow(NAME);
    }
}
