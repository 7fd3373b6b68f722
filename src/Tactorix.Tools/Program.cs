/*
 * Passes the arguments after the tool's name to its command and returns that command's result as
 * the exit code. Patterns are tried from the top, so the special words after "preview" and the
 * doors must stand before the general case, which would take them for names of things.
 */
using Tactorix.Tools.Doors;
using Tactorix.Tools.Fights;
using Tactorix.Tools.Gallery;
using Tactorix.Tools.Light;
using Tactorix.Tools.Matches;
using Tactorix.Tools.Monkeys;
using Tactorix.Tools.Players;
using Tactorix.Tools.Previews;
using Tactorix.Tools.Tours;

// The first word chooses the tool.
return args switch
{
    ["preview", "gallery", .. var names] => GalleryCommand.Run(names),
    ["preview", "screens", .. var names] => ScreensCommand.Run(names),
    ["preview", "windows", .. var names] => GalleryCommand.Run(names, nameof(Tactorix.Tools.Gallery.Windows)),
    ["preview", var door, .. var rest] when DoorsCommand.Knows(door) => DoorsCommand.Run(door, rest),
    ["preview", .. var names] => PreviewCommand.Run(names),
    ["fight", .. var options] => FightCommand.Run(options),
    ["balance", .. var options] => BalanceCommand.Run(options),
    ["campaign", .. var options] => CampaignCommand.Run(options),
    ["match", .. var options] => MatchCommand.Run(options),
    ["watch", .. var options] => WatchCommand.Run(options),
    ["monkey", .. var options] => MonkeyCommand.Run(options),
    ["player", .. var options] => PlayerCommand.Run(options),
    ["light", .. var options] => LightCommand.Run(options),
    _ => Unknown(),
};

// Returns 2, as for wrong usage elsewhere. Without arguments the quotes in the message stay empty.
int Unknown()
{
    Console.Error.WriteLine($"There is no command '{args.FirstOrDefault()}'. The README lists them.");
    return 2;
}
