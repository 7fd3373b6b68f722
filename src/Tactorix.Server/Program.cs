/*
 * Passes the command line to ServerCommand, whose result becomes the exit code.
 */
using Tactorix.Server;

return await ServerCommand.RunAsync(args);
