/*
 * Checks the exit dialog in the built interface scene: its quit button must make the next engine
 * step return false, and closing it must leave the camera of its layer on while another dialog
 * still uses it.
 */
using Tactorix.Battle.Screens.Settings;
using Tactorix.Config.Texts;
using Tactorix.Ui.Framework.Buttons;
using Tactorix.Ui.Framework.Windows;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Tests.Ui.Framework.Windows;

public sealed class ExitWindowTests : GameTest
{
    public ExitWindowTests()
    {
        Blueprint.Clone(Resources.Load<SceneItem>("Blueprints/Main/Interface")!);
        Localization.instance.ReadCompiled(Path.Combine(ContentFolder, "texts", "en"));
        Frames(1);
    }

    protected override string ContentFolder => BuiltContent.Folder;

    [Fact]
    public void The_exit_button_ends_the_game()
    {
        ExitWindow.Instance.Show();
        Assert.True(Engine.Step(0.1f));
        // The step before this press returned true, so the false one after it can be put down to
        // the button.
        ExitWindow.Instance.Transform.Child("Frame/Quit")!.Get<ButtonListener>()!.FakeClick();
        Assert.False(Engine.Step(0.1f));
    }

    [Fact]
    public void Another_dialog_of_its_layer_stays_in_sight_when_it_closes()
    {
        ReconnectWindow.ShowReconnect(null);
        Frames(30);
        ExitWindow.Instance.Show();
        ExitWindow.Instance.Hide();
        // Read with no frame in between, while the reconnect dialog is still open.
        Assert.True(ErrorLayer.Root.Camera!.Enabled);
        WindowManager.HideWindow(ReconnectWindow.NAME);
        Frames(30);
        Assert.False(ErrorLayer.Root.Camera!.Enabled);
    }
}
