/*
 * Runs the package steps on small sources in a temporary folder, then checks the packages, their
 * list and the errors. Each test hands its sources to Build, which writes them below "in" and runs
 * PackageStep before PackageListStep; the test then reads the output folder or the report that
 * both steps share.
 */
using System.Security.Cryptography;
using System.Text.Json;
using Tactorix.Content.Packages;
using Tactorix.Content.Reporting;

namespace Tactorix.Content.Tests.Packages;

public sealed class PackageTests : IDisposable
{
    private readonly TempFolder _folder = new();
    private readonly Report _report = new();

    public void Dispose() => _folder.Dispose();

    [Fact]
    public void Packages_lie_at_their_hash_and_in_the_group_that_lists_them()
    {
        // The pattern qu* takes quay into the group "later"; lawn matches no pattern and is
        // expected in "first".
        Build(("arenas/lawn.xml", "<item/>"), ("arenas/quay.xml", "<item name=\"quay\"/>"), ("packages.yaml", "later: [qu*]"));
        Assert.Empty(_report.Mistakes);
        var groups = JsonDocument.Parse(File.ReadAllText(_folder["out/packages.json"])).RootElement.GetProperty("groups");
        foreach (var (group, name) in new[] { ("first", "lawn"), ("later", "quay") })
        {
            var package = groups.GetProperty(group).EnumerateArray().Single();
            var hash = package.GetProperty("hash").GetString();
            var bytes = File.ReadAllBytes(_folder[$"out/packages/{hash}/{name}"]);
            Assert.Equal(name, package.GetProperty("name").GetString());
            Assert.Equal(bytes.Length, package.GetProperty("size").GetInt32());
            // The folder must be named by the lower-case hex SHA-256 of the very bytes in it, so
            // other bytes mean another path.
            Assert.Equal(hash, Convert.ToHexStringLower(SHA256.HashData(bytes)));
        }
    }

    [Fact]
    public void Names_and_groups_that_the_game_doesnt_know_are_refused()
    {
        // The name breaks the rule by its capitals and its space.
        Build(("arenas/Front Lawn.xml", "<item/>"), ("packages.yaml", "latter: []"));
        Assert.Equal(
            [
                "packages.yaml: \"Front Lawn\" is no name for a package: only small letters, digits, \"_\" and \"-\"",
                "packages.yaml:1: there is no group \"latter\"; did you mean later?",
            ],
            _report.Errors.Select(e => e.ToString()));
    }

    private void Build(params (string Path, string Text)[] files)
    {
        foreach (var (path, text) in files)
            _folder.Write("in/" + path, text);
        _folder.Build(_report, new PackageStep(), new PackageListStep());
    }
}
