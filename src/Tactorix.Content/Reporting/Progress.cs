using Tactorix.Content.Art;
using Tactorix.Content.Building;
using Tactorix.Content.Figures;
using Tactorix.Content.Sounds;

namespace Tactorix.Content.Reporting;

/// <summary>Shows in one line of a terminal how much of a long build is done. A short one stays silent.</summary>
internal sealed class Progress(TextWriter to, TimeProvider time, IReadOnlyList<IContentStep> steps) : IDisposable
{
    private static readonly TimeSpan Patience = TimeSpan.FromSeconds(1);

    private readonly Lock _lock = new();
    private readonly long _start = time.GetTimestamp();
    private int _shown = -1;

    /// <summary>May be called from several threads, and in any order.</summary>
    public void Note(IContentStep step, int done, int all)
    {
        lock (_lock)
        {
            var before = steps.TakeWhile(other => other != step).Sum(ShareOf);
            var percent = (int)(100 * (before + ShareOf(step) * done / all) / steps.Sum(ShareOf));
            if (percent <= _shown || time.GetElapsedTime(_start) < Patience)
                return;
            _shown = percent;
            to.Write($"\r  {percent} %");
        }
    }

    public void Dispose()
    {
        if (_shown >= 0)
            to.WriteLine();
    }

    /// <summary>How long a step takes in a build from nothing, compared with the others.</summary>
    private static float ShareOf(IContentStep step) => step switch
    {
        DrawStep => 60,
        AtlasStep => 14,
        SectorStep => 8,
        SoundStep or PictureStep => 5,
        FigureStep => 3,
        _ => 0.3f,
    };
}
