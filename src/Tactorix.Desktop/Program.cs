/*
 * Runs the server if the first argument is "server", otherwise the game.
 */
using Tactorix.Desktop;
using Tactorix.Server;

return args is ["server", .. var options] ? await ServerCommand.RunAsync(options) : Play.Run(args);
