/*
 * Writes one JSON file for each language and fragment, and a list with the name of each language
 * and a version of each of its fragments. English decides which fragments and keys exist, and
 * fills in what another language lacks. The start fragment is also written as plain text among the
 * resources.
 */
using System.Security.Cryptography;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Nodes;
using Tactorix.Content.Building;

namespace Tactorix.Content.Texts;

/// <summary>Writes the texts in the fragments that the client downloads, and those that it needs before any download.</summary>
internal static class TextWriter
{
    private const string StartFragment = "start";

    private static readonly JsonSerializerOptions _json = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    public static void Write(TextSet texts, JobRun run)
    {
        var list = new JsonObject();
        foreach (var language in texts.Languages)
        {
            var versions = new JsonObject();
            foreach (var fragment in texts.English.Texts.GroupBy(text => text.Fragment))
            {
                // The keys come from English, so a text that only another language has is not
                // written.
                var own = fragment.ToDictionary(english => english.Key, english => (language.Find(english.Key) ?? english).Text);
                var bytes = JsonSerializer.SerializeToUtf8Bytes(own, _json);
                run.Write($"texts/{language.Code}/{fragment.Key}.json", bytes);
                // Twelve hex digits, the first 48 bits of the hash: the version changes with the
                // content and stays when the bytes are the same.
                versions[fragment.Key] = Convert.ToHexStringLower(SHA256.HashData(bytes))[..12];
                if (fragment.Key == StartFragment)
                    run.WriteText(
                        $"resources/XML/Localization_{language.Code}.txt",
                        string.Join("\n[NL]", own.Select(text => $"{text.Key}:{text.Value}")));
            }
            list[language.Code] = new JsonObject { ["name"] = TextSet.Names[language.Code], ["fragments"] = versions };
        }
        run.Write("texts.json", JsonSerializer.SerializeToUtf8Bytes(list));
    }
}
