/*
 * Changes the player's name while the server is dead and checks that the change arrives after all.
 * The first round restarts from the error window within the running game, the second ends the game
 * as well, so that the name can only come from what was written to disk. At the end the log is
 * searched for ids and names that don't belong there.
 */
using Tactorix.Foundation.Async;
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Desktop.Tests;

public sealed class StartTests : ServedGameTest
{
    [Fact]
    public void What_the_player_did_survives_the_end_of_server_and_game()
    {
        StartGame();
        Assert.Equal("", NameOfPlayer());
        KillServer();
        Rename("Teacup");
        // The window is the sign that the game has noticed the loss; only then is there a button
        // to press.
        Until(NetworkErrorWindow.IsInstantiatedAndShown);
        UntilStarted(PressStartAgain);
        Assert.Contains("Teacup", NameOfPlayer());

        KillServer();
        Rename("Saucer");
        Until(NetworkErrorWindow.IsInstantiatedAndShown);
        KillGame();
        StartGame();
        Assert.Contains("Saucer", NameOfPlayer());
        Assert.All([MvlClient.instance.SessionId, LoginHelper.GetLocalId(), LoginHelper.GetDeviceId(), "Saucer"], AssertNotLogged);
    }

    private void PressStartAgain()
    {
        var button = SceneItem.Find("NetworkErrorWindow")!.Transform.Child("Frame/Restart")!;
        var at = Initializer.GetUIRoot(LayerName.Error).Camera!.WorldToScreen(button.Position);
        Host.Press(new(at.X, at.Y));
        Engine.Step(1 / 60f);
        Assert.NotNull(SceneItem.Find("Tap_Locked_Effect")); // every touch is answered
        Host.Release();
        // UntilStarted takes a visible error window for a failed start, so the old one must be
        // gone before it looks.
        Until(() => !NetworkErrorWindow.IsInstantiatedAndShown());
    }

    private void AssertNotLogged(string secret)
    {
        var log = File.ReadAllText(Path.Combine(Folder, "client", "log.txt"));
        // The log must mention the very request that carried the name, else the absence of a
        // secret would prove nothing.
        Assert.Contains("profile/update", log);
        Assert.NotEmpty(secret);
        Assert.DoesNotContain(secret, log);
    }

    private static void Rename(string name)
    {
        var action = Profile.InitAction(UpdateActionType.ChangeName);
        Profile.AddData(action, "name", name);
        Profile.FinishAction(action);
    }

    private static string NameOfPlayer() => Profile.GetSaveBit("NameBit");
}
