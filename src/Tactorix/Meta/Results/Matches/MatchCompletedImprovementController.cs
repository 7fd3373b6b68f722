/*
 * Leads a beaten player to three places where the army can grow: the summoning page of the bank,
 * the meta window and the forge. OnStarted ties each button to its way through Bind, which wraps
 * the action in BankModule.Deliberately, and OnEnabled has the bank ignore hasty clicks each time
 * the panel comes up.
 */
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

    /// <summary>
    /// The result window sets the hide trigger on it when closing and resets that trigger before
    /// the next result.
    /// </summary>
    public Animator Animator => animator;

    protected override void OnStarted()
    {
        Bind(_goToSummonButton, () => WindowSwitcher.GoToBank(BankVisualUtils.Page.SummonMonsters));
        Bind(_goToMetaButton, () => WindowSwitcher.GoToMeta(closeOther: false));
        Bind(_goToForgeButton, GoToForge);
    }

    /// <summary>They come up where the player may be tapping the results away.</summary>
    protected override void OnEnabled() => BankModule.IgnoreHastyClicks();

    private static void Bind(CNVSButtonListener button, Action lead) =>
        ButtonEventListener.SetFunctionToButton(button, BankModule.Deliberately(lead));

    private static void GoToForge()
    {
        // A locked forge answers with a flying text instead of a window. If the service asked for
        // is absent, the tap does nothing.
        if (FeaturesUnlockUtils.FeatureIsUnlocked(FeatureUnlockData.FeatureType.forge))
            Locator.GetService<IForgeModule>()?.ShowWindow();
        else
            Locator.GetService<IFlyTexts>()?.MakeFlyingText(Localization.Localize("#fly_text_forge_locked"));
    }
}
