using Tactorix.Config.Texts;
using Tactorix.Config.Unlocks;
using Tactorix.Economy.Shop;
using Tactorix.Meta.Equipment;
using Tactorix.Ui.Effects.Texts;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Meta.Results.Matches;

/// <summary>After a defeat: the three ways to a stronger army.</summary>
public sealed class MatchCompletedImprovementController : SceneNode
{
    // From the blueprint.
    private CNVSButtonListener _goToSummonButton = null!;
    private CNVSButtonListener _goToMetaButton = null!;
    private CNVSButtonListener _goToForgeButton = null!;
    private Animator animator = null!;

    public Animator Animator => animator;

    protected override void OnStarted()
    {
        ButtonEventListener.SetFunctionToButton(_goToSummonButton, () => WindowSwitcher.GoToBank(BankVisualUtils.Page.SummonMonsters));
        ButtonEventListener.SetFunctionToButton(_goToMetaButton, () => WindowSwitcher.GoToMeta(closeOther: false));
        ButtonEventListener.SetFunctionToButton(_goToForgeButton, GoToForge);
    }

    private static void GoToForge()
    {
        if (FeaturesUnlockUtils.FeatureIsUnlocked(FeatureUnlockData.FeatureType.forge))
            Locator.GetService<IForgeModule>()?.ShowWindow();
        else
            Locator.GetService<IFlyTexts>()?.MakeFlyingText(Localization.Localize("#fly_text_forge_locked"));
    }
}
