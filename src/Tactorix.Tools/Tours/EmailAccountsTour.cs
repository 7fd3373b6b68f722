/*
 * Takes one address through a refused login, a password request that fails and a registration that
 * succeeds. The login has to come first, while the tour has registered nothing. Fill enters the
 * address and password in a named panel, and Until waits for the login window to reach a given
 * outcome, which is then looked at and clicked away so that the next step can go on.
 */
using Tactorix.Startup.Emails;

namespace Tactorix.Tools.Tours;

/// <summary>The windows for e-mail accounts, against the server's own.</summary>
internal sealed class EmailAccountsTour : Tour
{
    protected override void Walk()
    {
        LoginUserWindow.openLoginWindow(OpenLoginWindowState.LOGIN);
        Game.UntilShown<LoginUserWindow>();
        Game.Rest();
        Look();
        Fill("Login", "aunt@example.org", "scones and jam");
        Game.Click("Login/Go");
        Until(SupportStates.ERROR);
        Look("refused");
        // The outcome lies over the form, so it is clicked away before the form is used again.
        Game.Click("Progress/Ground");
        Game.Rest();
        Game.Click("Login/Forget");
        var forgotten = Game.UntilShown<ForgetPasswordWindow>();
        Game.Rest();
        Look();
        Game.Click("Frame/Email");
        Game.Type("aunt@example.org");
        Game.Rest();
        Game.Click("Frame/Send");
        // The state is read from the password window, since the Until below watches only the login
        // window.
        Game.Until(() => forgotten.curState == SupportStates.ERROR); // the server sends no letters
        Game.Rest();
        Look("not sent");
        Game.Click("Progress/Ground");
        Game.Rest();
        Game.Click("Frame/Close");
        Game.Rest();
        LoginUserWindow.openLoginWindow(OpenLoginWindowState.REGISTERINGAME);
        Game.UntilShown<LoginUserWindow>();
        Game.Rest();
        Fill("Register", "aunt@example.org", "sconesandjam");
        Look("new account");
        Game.Click("Register/Go");
        Until(SupportStates.OK);
        Look("registered");
        Game.Click("Progress/Ground");
        Game.Rest();
        Game.Check(!LoginUserWindow.IsInstantiatedAndShown(), "The window must close after its success");
    }

    private void Fill(string panel, string email, string password)
    {
        Game.Click(panel + "/Email");
        Game.Type(email);
        Game.Click(panel + "/Password");
        Game.Type(password);
        Game.Rest();
    }

    /// <summary>
    /// The instance is read anew at each poll. The rest afterwards lets the outcome settle before
    /// it is looked at.
    /// </summary>
    private void Until(SupportStates outcome)
    {
        Game.Until(() => LoginUserWindow.instance.curState == outcome);
        Game.Rest();
    }
}
