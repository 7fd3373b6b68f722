/*
 * Follows presses of the back key through a stack of closing actions. Functions added to the
 * global listener come before the windows, the latest first, and then the button of the top window
 * is used. Each action only writes its name, so the list shows who answered each press.
 */
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;

namespace Tactorix.Tests.Ui.Framework.Windows;

public sealed class BackButtonTests : WindowTest
{
    private readonly List<string> _done = [];

    [Fact]
    public void The_back_key_closes_one_thing_after_the_other()
    {
        Place<AndroidBackButtonGlobalListener>();
        AddBackButton(PlainWindow.instance, "plain");
        AddBackButton(SolidWindow.instance, "solid");
        Open(PlainWindow.NAME);
        Open(SolidWindow.NAME);
        AndroidBackButtonGlobalListener.AddFunctionToBackButton(() => Close("first overlay"));
        AndroidBackButtonGlobalListener.AddFunctionToBackButton(() => Close("second overlay"));
        Frames(2);
        for (var i = 0; i < 3; i++)
            Press();
        // The button of the solid window only records its name and closes nothing, so the window
        // is hidden here to let the plain one answer.
        WindowManager.HideWindow(SolidWindow.NAME);
        Press();
        ButtonListener.SetAllButtonsInteractive(false);
        // With all buttons switched off this press must leave no entry.
        Press();
        Assert.Equal(["second overlay", "first overlay", "solid", "plain"], _done);

        void Close(string what)
        {
            _done.Add(what);
            // Each function takes itself off the stack; otherwise the next press would run it
            // again.
            AndroidBackButtonGlobalListener.PopBackButtonFunction();
        }
    }

    private void AddBackButton(WindowScript window, string name)
    {
        var button = new SceneItem("Close", window.Owner);
        button.Add<ButtonListener>();
        button.Add<AndroidBackButtonListener>();
        ButtonEventListener.AddFunctionToButton(button, () => _done.Add(name));
    }

    private void Press()
    {
        Host.PressKey((int)Key.Escape);
        Frames(2);
    }
}
