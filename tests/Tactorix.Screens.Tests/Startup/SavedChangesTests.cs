/*
 * Changes the player's name while the server is dead and checks that the change arrives after the
 * next start. The first round restarts from the error window, the second starts the game anew. At
 * the end the log is searched for session, ids and name, none of which may be in it.
 */
using Tactorix.Net;
using Tactorix.Startup;
using Tactorix.Ui.Framework.Windows.Dialogs;

namespace Tactorix.Screens.Tests.Startup;

public sealed class SavedChangesTests : ScreenTest
{
    private static string NameOfPlayer => ProfileHandler.Instance.GetSaveBit("NameBit");

    [Fact]
    public void What_the_player_did_survives_the_end_of_server_and_game()
    {
        Game.AllowsErrors = true;
        Assert.Equal("", NameOfPlayer);
        RenameWithoutServer("Teacup");
        Game.UntilStarted(() =>
        {
            Game.Click(SceneItem.Find("NetworkErrorWindow")!.Transform.Child("Frame/Restart")!.Owner);
            Assert.NotNull(SceneItem.Find("Tap_Locked_Effect")); // every touch has an effect
        });
        Assert.Contains("Teacup", NameOfPlayer);

        RenameWithoutServer("Saucer");
        Game.Start();
        Assert.Contains("Saucer", NameOfPlayer);
        Assert.All([MvlClient.instance.SessionId, LoginHelper.GetLocalId(), LoginHelper.GetDeviceId(), "Saucer"], AssertNotLogged);
    }

    private void RenameWithoutServer(string name)
    {
        Game.KillServer();
        var action = ProfileHandler.Instance.InitAction(UpdateActionType.ChangeName);
        ProfileHandler.Instance.AddData(action, "name", name);
        ProfileHandler.Instance.FinishAction(action);
        // The error window shows that the game has noticed the missing server, so the change is
        // still undelivered when the caller starts again.
        Game.Until(NetworkErrorWindow.IsInstantiatedAndShown);
    }

    private void AssertNotLogged(string secret)
    {
        var log = File.ReadAllText(Path.Combine(Game.ClientFolder, "log.txt"));
        // Shows that the log has recorded the update at all; an empty log would pass the search
        // below without proving anything.
        Assert.Contains("profile/update", log);
        Assert.NotEmpty(secret);
        Assert.DoesNotContain(secret, log);
    }
}
