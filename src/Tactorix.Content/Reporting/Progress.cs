using Tactorix.Content.Art;
using Tactorix.Content.Building;
using Tactorix.Content.Figures;
using Tactorix.Content.Packages;
using Tactorix.Content.Sounds;

namespace Tactorix.Content.Reporting;

/// <summary>Writes a line every few seconds about what a long build is doing. A short one stays silent.</summary>
internal sealed class Progress(TextWriter to, TimeProvider time)
{
    private static readonly TimeSpan Pause = TimeSpan.FromSeconds(2);

    private readonly Lock _lock = new();
    private long _told = time.GetTimestamp();

    public void Note(IContentStep step, int done, int all)
    {
        lock (_lock)
        {
            if (all == 1 || time.GetElapsedTime(_told) < Pause)
                return;
            _told = time.GetTimestamp();
            to.WriteLine($"  {WorkOf(step)} {done} of {all}");
        }
    }

    private static string WorkOf(IContentStep step) => step switch
    {
        DrawStep => "pictures",
        AtlasStep => "atlases",
        PictureStep or SectorStep => "backgrounds",
        FigureStep or OutlineStep or PortraitStep => "figures",
        SoundStep => "sounds",
        PackageStep => "packages",
        _ => "other files",
    };
}
