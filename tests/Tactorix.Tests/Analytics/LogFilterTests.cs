/*
 * Checks which log entries get through a FilteredLogHandler. The rules are parsed from text cells
 * as they stand in a table, the entries are sent through the filter, and Output collects what
 * comes out as a list to compare.
 */
using System.Globalization;
using Tactorix.Analytics.Logs;

namespace Tactorix.Tests.Analytics;

public sealed class LogFilterTests
{
    // A rule is "order,type,value,print,break"; the entries are a plain "tea", the warning "hot tea" and the error "cake".
    [Theory]
    [InlineData("", "tea|hot tea|cake")]
    [InlineData("0, LogLevel ,Error,1,", "cake")]
    [InlineData("1,contains,tea,0,;0,loglevel,Any,1,", "cake")]
    [InlineData("1,contains,tea,0,;0,loglevel,Any,1,1", "tea|hot tea|cake")]
    [InlineData("x,loglevel,Any,1,;0,startswith,tea,0,", "hot tea|cake")] // of equal orders the later decides
    public void The_last_matching_rule_decides(string rules, string printed)
    {
        var output = new Output();
        // With "contains tea, do not print" at order 1 and "Any, print" at order 0, the second is
        // asked first and the first overrules it, leaving "cake". A 1 in the last cell of the
        // "Any" rule ends the search there, and all three are printed.
        var filter = new FilteredLogHandler(output, []);
        foreach (var cells in rules.Split(';', StringSplitOptions.RemoveEmptyEntries).Select(rule => rule.Split(',')))
        {
            // The parser reads columns, so a rule becomes a table of one row, read at index 0.
            filter.AddFilter(MvlLogFilterFabric.Parse(
                new()
                {
                    order = [cells[0]],
                    filter_type = [cells[1]],
                    filter_value = [cells[2]],
                    print = [cells[3]],
                    break_check = [cells[4]],
                }, 0));
        }
        filter.LogFormat(LogType.Log, null, "{0}", "tea");
        // The format alone lacks "tea", so a rule on the text has to look at the finished message.
        filter.LogFormat(LogType.Warning, null, "hot {0}", "tea");
        filter.LogFormat(LogType.Error, null, "cake");
        Assert.Equal(printed, string.Join('|', output));
    }

    [Fact]
    public void Neither_a_broken_rule_nor_any_other_hides_what_must_be_seen()
    {
        var output = new Output();
        // The null text makes this rule fail when it is asked. It says not to print, so "tea"
        // would be missing if the failure counted as a match.
        var filter = new FilteredLogHandler(output, [new MvlLogFilterMessageContains(null!, print: false, checkNextFilters: true, 0)]);
        filter.LogFormat(LogType.Log, null, "tea");
        filter.LogException(new InvalidOperationException("cake"), null);
        Assert.Equal(["tea", "cake"], output.Skip(1)); // after the rule's failure
    }

    private sealed class Output : List<string>, ILogHandler
    {
        public void LogFormat(LogType type, SceneObject? context, string format, params object?[] args) =>
            Add(string.Format(CultureInfo.InvariantCulture, format, args));

        public void LogException(Exception e, SceneObject? context) => Add(e.Message);
    }
}
