/*
 * Drives Progress with a clock set by hand and a StringWriter as its terminal, then checks the
 * text that it wrote.
 */
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests.Reporting;

public sealed class ProgressTests
{
    [Fact]
    public void A_long_build_counts_up_to_the_end_in_one_line()
    {
        var (terminal, clock) = (new StringWriter(), new Clock());
        using (var progress = new Progress(terminal, clock, ContentCompiler.Steps))
        {
            progress.Note(ContentCompiler.Steps[0], 1, 100);
            // While the clock stands at 0, a note must write nothing.
            Assert.Equal("", terminal.ToString());

            clock.Seconds = 5;
            foreach (var step in ContentCompiler.Steps)
            {
                progress.Note(step, 2, 2);
                progress.Note(step, 1, 2); // another thread was faster
            }
        }

        // Carriage returns part the updates, so splitting there gives the percentages in the order
        // shown.
        var shown = terminal.ToString().TrimEnd('\r', '\n').Split('\r', StringSplitOptions.RemoveEmptyEntries);
        var percents = shown.Select(text => int.Parse(text.Replace("%", ""))).ToList();
        // This holds only if the numbers strictly rise: the late notes of 1 of 2 may neither lower
        // nor repeat one.
        Assert.Equal(percents.Distinct().Order(), percents);
        Assert.Equal(100, percents[^1]);
        Assert.Equal(1, terminal.ToString().Count('\n'));
    }

    private sealed class Clock : TimeProvider
    {
        public int Seconds { get; set; }

        public override long TimestampFrequency => 1;

        public override long GetTimestamp() => Seconds;
    }
}
