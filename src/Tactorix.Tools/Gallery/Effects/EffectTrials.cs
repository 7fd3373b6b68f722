/*
 * Offers a small test bench for effects: three input fields with names and five buttons to load,
 * launch, measure, clear and unload. Arrange fills the fields, binds the buttons to the launcher
 * and its crowd controller, and then clicks three of them itself. Clear and Unload are left for
 * use by hand.
 */
using Tactorix.Battle.View;
using Tactorix.Ui.Effects.DevTools;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Tools.Gallery.Effects;

/// <summary>Type the names of a skill's three effects and look at them, or at what many of the first one cost.</summary>
public sealed class EffectTrials : EffectsScene
{
    /// <summary>
    /// The column heads of the table that the last step expects in the log.
    /// </summary>
    public override string LogsError => "name|run|time|frames|max time";

    protected override void Arrange()
    {
        // The battle services are registered before the launcher is put on the stage.
        BattleViewServices.Register();
        var launcher = Stage.Use<EffectSceneLauncher>("Blueprints/DevTools/EffectScene", 0, 0);
        var (crowd, controls) = (launcher.GetInChildren<EffectSceneController>()!, launcher.GetInChildren<Canvas>()!);
        var inputs = new List<CanvasInput>();
        // Only active fields are collected, and their order decides which name goes where: 0, 1
        // and 2.
        launcher.GetAllInChildren(inputs, inactive: false);
        inputs[0].Text = "fx_buff";
        inputs[1].Text = "fx_shot_mage";
        inputs[2].Text = "fx_firework";
        var load = Button("Load", -480, BackgroundButtonStates.Yellow, launcher.PrewarmEffect);
        var launch = Button("Launch", -240, BackgroundButtonStates.Green, launcher.LaunchEffects);
        // The name is read at the click, so a text typed in the meantime is used.
        var measure = Button("Measure", 0, BackgroundButtonStates.Yellow, () => crowd.PayEffects([inputs[0].Text]));
        Button("Clear", 240, BackgroundButtonStates.Negative, crowd.ClearEffects);
        Button("Unload", 480, BackgroundButtonStates.Negative, launcher.UnloadAllEffects);

        Step("load them", () => Hand.Click(load));
        Step("a skill", () => Hand.Click(launch), 0.2f);
        // Looks for an item named after each of the three fields, so all three effects must be in
        // the scene 0.2 seconds after the launch.
        Check("shows on both, and between them", () => Array.TrueForAll([.. inputs], input => SceneItem.Find(input.Text) != null));
        Step("it arrives", () => { }, 1.5f);
        Step("many at once", () => Hand.Click(measure), 0.2f);
        // Counts direct children of the crowd, so nothing else may be hung there.
        Check("are 55", () => crowd.Transform.ChildCount == 55);
        Step("three times, then the log has a table", () => { }, 6);

        // Lays the button on the launcher's own canvas and returns its transform, which the steps
        // need for their clicks.
        Transform Button(string text, float x, BackgroundButtonStates look, Action act)
        {
            var button = Stage.Lay("Button", x, -310, controls);
            button.GetInChildren<CanvasText>()!.Text = text;
            button.Get<DefaultButtonComponent>()!.SetBgState(look);
            ButtonEventListener.SetFunctionToButton(button.Get<CNVSButtonListener>()!, act);
            return button;
        }
    }
}
