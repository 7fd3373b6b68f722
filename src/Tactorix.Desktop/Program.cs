using Tactorix.Desktop;
using Tactorix.Desktop.Fights;
using Tactorix.Desktop.Gallery;
using Tactorix.Desktop.Matches;
using Tactorix.Desktop.Players;
using Tactorix.Desktop.Previews;
using Tactorix.Server;

// The first word chooses what runs; without one it is the game.
return args switch
{
    ["preview", "gallery", .. var names] => GalleryCommand.Run(names),
    ["preview", "windows", .. var names] => GalleryCommand.Run(names, nameof(Tactorix.Desktop.Gallery.Windows)),
    ["preview", .. var names] => PreviewCommand.Run(names),
    ["fight", .. var options] => FightCommand.Run(options),
    ["balance", .. var options] => BalanceCommand.Run(options),
    ["campaign", .. var options] => CampaignCommand.Run(options),
    ["match", .. var options] => MatchCommand.Run(options),
    ["watch", .. var options] => WatchCommand.Run(options),
    ["player", .. var options] => PlayerCommand.Run(options),
    ["server", .. var options] => await ServerCommand.RunAsync(options),
    _ => Play.Run(args),
};
