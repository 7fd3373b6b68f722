/*
 * Gives campaign tests short ways to read the wallet, the text on screen and the stored profile.
 * Gold and Gems read the running game, whereas Stored and Store work on the server's copy, so a
 * test can compare the two or plant a value before the map is opened again.
 */
using Tactorix.Config.Currencies;
using Tactorix.Player.Wallet;
using Tactorix.Server.Http;
using Tactorix.Ui.Framework.CanvasButtons;

namespace Tactorix.Screens.Tests.Campaign;

/// <summary>Base of the tests of idle chest, fast rewards, trophies and gem fund.</summary>
public abstract class SideTrackTest : ScreenTest
{
    protected static int Gold => UserResourceModule.instance[ResourceType.gold];

    protected static int Gems => UserResourceModule.instance[ResourceType.gems];

    protected string TextOf(string pathEnd) => Game.Find(pathEnd).Get<CanvasText>()!.Text;

    /// <summary>The server's copy, as JSON.</summary>
    protected string Stored(string bit, string key)
    {
        // The result is JSON text: a list of steps reads as [2,4], a number as 3.
        Game.Settle();
        return Game.StoredProfile().Bit(bit, Answers.Date(Game.Now))[key]!.ToJsonString();
    }

    protected void Store(string bit, string key, System.Text.Json.Nodes.JsonNode value) =>
        Game.EditProfile(profile => profile.Bit(bit, Answers.Date(Game.Now))[key] = value);

    protected void AssertAtRestIn<T>()
    {
        Game.Rest(2);
        Assert.IsType<T>(ServedGame.TopWindow);
        Assert.True(ServedGame.TopWindow.Owner.ActiveInHierarchy);
        Assert.True(ButtonEventListener.AllButtonsInteractive);
    }
}
