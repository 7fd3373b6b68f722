/*
 * Answers the client's requests for game tables, texts and asset packages, and counts which
 * packages are used. AddTo binds the paths to the handlers. Lists come first: they name the hashes
 * and addresses with which the client then fetches single tables and packages. Most handlers read
 * the current content, but tables may come from the set that a player's match uses.
 */
using Microsoft.AspNetCore.Http;
using Tactorix.Serialization;
using Tactorix.Server.Http;
using Tactorix.Server.Matches;
using Tactorix.Server.Storage;

namespace Tactorix.Server.Content;

/// <summary>Hands out tables, texts and packages.</summary>
internal sealed class ContentCalls(LiveContent content, MatchHall matches, Store store)
{
    private const string DefaultLanguage = "en";

    private readonly Turns _counting = new(1);

    public void AddTo(Router router)
    {
        router.AddOpen("configs/get_config_hashes", ListTables);
        // The handler gets what follows the prefix as rest, so these prefixes must agree with the
        // addresses that ListTables and ListPackages give out.
        router.AddPages("/cc_api/configs_msgpack/", SendTable);
        router.AddPages("/loc/tactorix/get_languages", SendLanguages);
        router.AddPages("/localization/get_languages", SendLanguages);
        router.AddPages("/loc/tactorix/get_versions/", SendVersions);
        router.AddPages("/localization/get_versions/", SendVersions);
        router.AddPages("/loc/cc_api/tactorix/get_localization/", SendTexts);
        router.AddPages("/cc_api/localization/get_localization/", SendTexts);
        router.AddPages("/loc/tactorix/save_stats", (context, _) =>
            Answers.Packed(context, new SendStatisticsResponse { result = new() { saving_stats = true } }));
        router.AddOpen("/chess/get_assets_with_als", ListPackages);
        router.AddOpen("assets/get_assets", ListPackages);
        router.AddOpen("/chess/save_used_assets", CountUses);
        router.AddPages("/packages/", SendPackage);
    }

    private Task<JsonNode?> ListTables(Call call)
    {
        var asked = call.Texts("config_names");
        // Without names the player gets all tables of the set chosen for them; with names the
        // search is in the current set.
        var set = asked == null ? matches.TablesFor(call.Context.Request.Headers["MVL-Player-ID"].ToString()) : content.Now;
        var tables = new JsonObject();
        // A part of the name is enough, in matching case: "unit" finds "units". An empty list of
        // names finds nothing.
        foreach (var (name, table) in set.Tables)
            if (asked == null || asked.Exists(part => name.Contains(part, StringComparison.Ordinal)))
                tables[name] = new JsonObject { ["hash"] = table.Hash, ["url"] = $"/cc_api/configs_msgpack/{name}/{table.Hash}" };
        return Task.FromResult<JsonNode?>(new JsonObject { ["config_data"] = tables, ["config_context"] = set.Id });
    }

    /// <summary>Sends the current version, if no match uses the one that the client requests.</summary>
    private Task SendTable(HttpContext context, string rest)
    {
        var name = rest.Split('/')[0];
        // For "units/ab12" the name is "units" and the hash "ab12".
        var set = matches.TablesWith(name, rest.Split('/')[^1]);
        // Hash and revision are those of the set found, so they describe the data sent even if the
        // client asked for another hash. A missing table is reported inside the packed answer.
        return set.ReadTable(name) is { } data
            ? Answers.Packed(context, new ConfigData
            {
                name = name,
                hash = set.Tables[name].Hash,
                revision = set.Tables[name].Revision,
                data = data,
            })
            : Answers.Packed(context, new ConfigData { error = new() { code = 404, message = "There is no such table" } });
    }

    private Task SendLanguages(HttpContext context, string rest) => Answers.Packed(context, new LocalizationLanguagesResponse
    {
        result = new() { languages = content.Now.Languages.Values.ToDictionary(name => name) },
    });

    private Task SendVersions(HttpContext context, string rest)
    {
        // Read once, so that language and fragments come from the same content even if it is
        // replaced meanwhile.
        var set = content.Now;
        return Answers.Packed(context, new VersionsResponse { result = set.Fragments[Language(set, rest.Split('/')[^1])] });
    }

    private Task SendTexts(HttpContext context, string rest)
    {
        var (set, answer) = (content.Now, new LocalizationResponse { result = [] });
        // Needs at least three segments and skips the first: "x/de/menu" asks for the fragment
        // "menu" in "de".
        if (rest.Split('/') is [_, var code, var fragment, ..] && set.ReadTexts(Language(set, code), fragment) is { } texts)
            answer.result.Add(fragment, new(set.Fragments[Language(set, code)][fragment], texts));
        else
            answer.error = new() { code = 404, message = "There are no such texts" };
        return Answers.Packed(context, answer);
    }

    /// <summary>
    /// An unknown code falls back to English, which the content therefore has to include.
    /// </summary>
    private static string Language(ContentSet set, string code) => set.Languages.ContainsKey(code) ? code : DefaultLanguage;

    private Task<JsonNode?> ListPackages(Call call)
    {
        var (set, request) = (content.Now, call.Context.Request);
        var assets = new JsonObject();
        foreach (var (group, packages) in set.Packages)
            assets[group] = new JsonArray([.. packages.Select(package => new JsonObject
            {
                ["name"] = package.Name, ["url"] = $"{request.Scheme}://{request.Host}/packages/{package.Hash}/{package.Name}",
                ["backup_url"] = "", ["size"] = package.Size,
            })]);
        return Task.FromResult<JsonNode?>(
            new JsonObject { ["assets"] = assets, ["als_config"] = JsonObject.Create(set.PackageLoading) });
    }

    /// <summary>Only names of our own packages are counted: anybody may call.</summary>
    private async Task<JsonNode?> CountUses(Call call)
    {
        // Intersect yields our own spelling, and each name once, so a name repeated in a call or
        // written in other case adds 1 to the same counter.
        var used = content.Now.Packages.Values
            .SelectMany(group => group)
            .Select(package => package.Name)
            .Intersect(call.Texts("assets") ?? [], StringComparer.OrdinalIgnoreCase).ToList();
        // Calls without a known name never reach the database. Otherwise the first use inserts 1
        // and later ones add 1, all names in one Write.
        if (used.Count > 0)
            await _counting.Take(
                () => store.Write(db => used.Sum(name =>
                    db.Run("INSERT INTO meta VALUES ($1, 1) ON CONFLICT DO UPDATE SET value = value + 1", "used:" + name))),
                call.Context.RequestAborted);
        return null;
    }

    private Task SendPackage(HttpContext context, string rest)
    {
        // Exactly two segments, the hash and the name, as ListPackages writes them.
        if (rest.Split('/') is not [var hash, var name] || content.Now.FindPackage(hash, name) is not { } file)
        {
            context.Response.StatusCode = StatusCodes.Status404NotFound;
            return Task.CompletedTask;
        }
        // The hash is part of the address, so changed content gets a new one and clients may keep
        // this for a year (31536000 seconds).
        context.Response.Headers.CacheControl = "public, max-age=31536000, immutable";
        context.Response.ContentType = "application/octet-stream";
        // Ranges let a client resume a download that broke off.
        return Results.File(file, "application/octet-stream", enableRangeProcessing: true).ExecuteAsync(context);
    }
}
