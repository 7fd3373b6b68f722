using Tactorix.Desktop;

// The first word chooses what runs; without one it is the game.
return args switch
{
    ["preview", .. var names] => Preview.Run(names),
    _ => Play.Run(args),
};
