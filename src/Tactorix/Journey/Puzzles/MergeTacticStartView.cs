/*
 * Adds a skip button, a level hint and a two-layer background to the common cell window. Init ties
 * the buttons to the presenter, which later supplies texts and sprites each time a puzzle is
 * shown.
 */
using Tactorix.Config.Texts;
using Tactorix.Journey.Fights;
using Tactorix.Ui.Framework.Atlases;
using Tactorix.Ui.Framework.CanvasButtons;
using Tactorix.Ui.Tooltips;

namespace Tactorix.Journey.Puzzles;

/// <summary>The window before a puzzle, which can also be skipped.</summary>
public sealed class MergeTacticStartView : CellWindow<MergeTacticStartView>
{
    // From the blueprint.
    private CNVSButtonListener _skipButton = null!;
    private CanvasText _skipButtonLabel = null!;
    private GenericHintHandler _levelHint = null!;
    private CnvsSpriteLoader _bgMain = null!, _bgBlur = null!;

    public void Init(MergeTacticStartFightPresenter receiver)
    {
        base.Init(receiver);
        ButtonEventListener.SetFunctionToButton(_skipButton, receiver.OnSkipFightAction);
    }

    public override void InitLevelHint(string title, string description) => _levelHint.SetProvider(title, description);

    public void InitLabelData(string landName, string titleProgress, string rewardLabel, string skipFightLabel, string startFightLabel)
    {
        // With four arguments this reaches the base overload, which leaves the skip label to the
        // next line.
        InitLabelData(landName, titleProgress, rewardLabel, startFightLabel);
        Localization.Localize(_skipButtonLabel, skipFightLabel);
    }

    /// <summary>
    /// The blurred sprite is requested after the main one has loaded, and the promise covers both.
    /// A bundle "x" needs "bg_x" and "blur_x".
    /// </summary>
    public IPromise LoadSpriteForBg(string bundleName) =>
        _bgMain.LoadSprite("bg_" + bundleName, async: true).Then(() => _bgBlur.LoadSprite("blur_" + bundleName, async: true));
}
