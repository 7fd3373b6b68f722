using Benchmarks;
using Benchmarks.Config;

if (args is [TablesSuite.FirstLoad])
{
    TablesSuite.PrintFirstLoad();
    return 0;
}

// bench [NAME…]: runs these suites, or all. Ends with 1 when a figure misses its goal.
var suites = typeof(Suite).Assembly.GetTypes()
    .Where(type => type.IsSubclassOf(typeof(Suite)))
    .Select(type => (Suite)Activator.CreateInstance(type)!)
    .OrderBy(suite => suite.Name, StringComparer.Ordinal)
    .ToList();
var unknown = args.Except(suites.Select(suite => suite.Name)).ToList();
if (unknown.Count > 0)
{
    Console.Error.WriteLine($"No suite '{unknown[0]}'; there are: {string.Join(", ", suites.Select(suite => suite.Name))}");
    return 2;
}
if (args.Length > 0)
    suites.RemoveAll(suite => !args.Contains(suite.Name));
foreach (var suite in suites)
{
    Console.WriteLine(suite.Name);
    suite.Run();
}
return suites.Exists(suite => suite.FellShort) ? 1 : 0;
