/*
 * Each frame passes its time to an FPSSample, then writes the sample's recent and average rates to
 * two labels, each only when its number changes. On start the buttons are bound: one toggles the
 * container, one resets the sample, and the test buttons look up their action by number when
 * pressed.
 */
using System.Globalization;
using Tactorix.Ui.Framework.Buttons;

namespace Tactorix.Ui.Framework.Debugging;

/// <summary>Shows the frame rate, with buttons that developers can bind to test actions. Put its blueprint into a scene.</summary>
public sealed class FPSMeter : SceneNode
{
    private readonly FPSSample _sample = new();
    private readonly Dictionary<int, Action> _testActions = [];

    private SceneItem innerContainer = null!;
    private SceneItem showHideButton = null!;
    private SceneItem resetSampleButton = null!;
    private LabelWidget currentFps = null!;
    private LabelWidget averageFps = null!;
    private LabelWidget logLabel = null!;
    /// <summary>
    /// No rate is negative, so -1 makes the first frame write its number, even a 0.
    /// </summary>
    private int _shownCurrent = -1, _shownAverage = -1;

    private List<SceneItem> testButtons = [];

    /// <param name="testNumber">The button's place in the row, from 0.</param>
    public void SetButtonAction(int testNumber, Action action) => _testActions[testNumber] = action;

    public void Log(string log) => logLabel.Text = log;

    protected override void OnStarted()
    {
        ButtonEventListener.AddFunctionToButton(showHideButton, () => innerContainer.SetActive(!innerContainer.ActiveSelf));
        ButtonEventListener.AddFunctionToButton(resetSampleButton, _sample.Reset);
        for (var i = 0; i < testButtons.Count; i++)
        {
            // The lambda keeps the variable, not its value: with i itself, each button would look
            // up testButtons.Count after the loop.
            var number = i;
            // Looked up at the press, so an action may be set or replaced after the start; a
            // number without one does nothing.
            ButtonEventListener.AddFunctionToButton(testButtons[i], () => _testActions.GetValueOrDefault(number)?.Invoke());
        }
    }

    protected override void OnFrame()
    {
        if (Time.Delta > 0)
            _sample.Update(Time.Delta);
        Show(currentFps, _sample.GetCurrent(), ref _shownCurrent);
        Show(averageFps, _sample.GetAverage(), ref _shownAverage);
    }

    private static void Show(LabelWidget label, int rate, ref int shown)
    {
        if (rate == shown)
            return; // a new text costs a layout
        shown = rate;
        label.Text = rate.ToString(CultureInfo.InvariantCulture);
    }
}
