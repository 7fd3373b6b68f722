/*
 * Walks the file once with a single Utf8JsonReader, which Read passes by reference to a method for
 * each kind of value. Each of them finds the reader on the value's first token and leaves it on
 * the last, which keeps the loops in step. ReadValue cuts a value's bytes out of _text and
 * deserializes them on their own, so a wrong type costs just that entry, while broken syntax
 * throws from the reader and ends the whole reading. The FindFault methods then check the codes
 * and gifts that could be deserialized.
 */
using System.Text;
using System.Text.Json;
using System.Text.Json.Serialization;
using Tactorix.Server.Content;

namespace Tactorix.Server.Rewards;

/// <summary>
/// Reads the operator's file entry by entry. An invalid entry is logged with its line and left out; the others still work.
/// </summary>
internal sealed class OperatorReader(string file, ContentSet content)
{
    // A misspelled limit must not make a code unlimited.
    private static readonly JsonSerializerOptions Options = new()
    {
        UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
        Converters = { new UtcDates() },
    };

    private readonly byte[] _text = Encoding.UTF8.GetBytes(File.ReadAllText(file)); // some editors begin a file with a mark that is no JSON

    /// <exception cref="JsonException">The file as a whole is not valid JSON.</exception>
    public OperatorData Read()
    {
        var data = new OperatorData();
        var reader = new Utf8JsonReader(_text);
        reader.Read();
        // The opening brace has been read already, and the closing one ends the loop. Of a setting
        // that occurs twice, the later value replaces the earlier.
        while (reader.Read() && reader.TokenType == JsonTokenType.PropertyName)
        {
            var (name, line) = (reader.GetString()!, LineAt(reader.TokenStartIndex));
            reader.Read();
            switch (name)
            {
                case nameof(data.codes):
                    data.codes = ReadList<OperatorData.ExchangeCode>(ref reader, FindFault);
                    break;
                case nameof(data.gifts):
                    data.gifts = ReadList<OperatorData.Gift>(ref reader, FindFault);
                    break;
                case nameof(data.test_accounts):
                    data.test_accounts = ReadList<string>(ref reader, _ => null);
                    break;
                case nameof(data.maintenance_start):
                    data.maintenance_start = ReadValue<DateTime?>(ref reader);
                    break;
                case nameof(data.maintenance_end):
                    data.maintenance_end = ReadValue<DateTime?>(ref reader);
                    break;
                case nameof(data.chat_url):
                    data.chat_url = ReadPage(ref reader);
                    break;
                case nameof(data.group_url):
                    data.group_url = ReadPage(ref reader);
                    break;
                case nameof(data.support_url):
                    data.support_url = ReadPage(ref reader);
                    break;
                default:
                    Report(line, $"there is no setting \"{name}\"");
                    // Steps over a whole object or list, whose inner names would otherwise be
                    // taken for settings.
                    reader.Skip();
                    break;
            }
        }
        return data;
    }

    private List<T> ReadList<T>(ref Utf8JsonReader reader, Func<T, string?> findFault)
        where T : class
    {
        var list = new List<T>();
        if (reader.TokenType != JsonTokenType.StartArray)
        {
            if (reader.TokenType != JsonTokenType.Null)
                Report(LineAt(reader.TokenStartIndex), "here belongs a list, in [ ]");
            reader.Skip();
            return list;
        }
        while (reader.Read() && reader.TokenType != JsonTokenType.EndArray)
        {
            var line = LineAt(reader.TokenStartIndex);
            // Null is either an entry that ReadValue has reported already, or a literal null,
            // which is dropped without a report.
            if (ReadValue<T>(ref reader) is not { } entry)
                continue;
            if (findFault(entry) is { } fault)
                Report(line, fault);
            else
                list.Add(entry);
        }
        return list;
    }

    /// <summary>An address that the game would not open must not get a button.</summary>
    private string ReadPage(ref Utf8JsonReader reader)
    {
        var line = LineAt(reader.TokenStartIndex);
        var address = ReadValue<string>(ref reader) ?? "";
        if (address.Length == 0 || Device.IsWebPage(address))
            return address;
        Report(line, $"\"{address}\" is no web address, which begins with http:// or https://");
        return "";
    }

    private T? ReadValue<T>(ref Utf8JsonReader reader)
    {
        var start = (int)reader.TokenStartIndex;
        // Goes to the end of an object or list and stays on a plain value; either way
        // BytesConsumed is then the value's end. Broken syntax throws here, outside the try, and
        // so reaches the caller.
        reader.Skip();
        try
        {
            return JsonSerializer.Deserialize<T>(_text.AsSpan(start..(int)reader.BytesConsumed), Options);
        }
        catch (JsonException error)
        {
            // A path begins with "$.", so "$.rewards[0].count" is shown as "rewards[0].count".
            // When the value itself is wrong, the path is just "$", and the value's text is shown
            // instead.
            var place = error.Path is { Length: > 2 } path
                ? $"\"{path[2..]}\""
                : Encoding.UTF8.GetString(_text, start, (int)reader.BytesConsumed - start);
            Report(LineAt(start) + (error.LineNumber ?? 0), $"{place} is not understood");
            return default;
        }
    }

    private string? FindFault(OperatorData.ExchangeCode code)
    {
        if (string.IsNullOrWhiteSpace(code.code))
            return "a code needs its \"code\"";
        if (code.code.Length > GameConstants.Of(content).Number("exchange_code_character_limit"))
            return $"{code.code} is longer than what players can type";
        // One faulty reward rejects the whole code, and only the first fault is reported.
        return code.rewards is { Count: > 0 }
            ? code.rewards.Select(FindFault).FirstOrDefault(fault => fault != null)
            : $"{code.code} needs \"rewards\"";
    }

    private string? FindFault(OperatorData.Gift gift) => string.IsNullOrEmpty(gift.id) ? "a gift needs an \"id\"" : FindFault(gift.reward);

    /// <summary>
    /// What the JSON leaves out arrives as null or 0 whatever the declared type, hence the null
    /// checks. A negative count gets the same message as a missing one.
    /// </summary>
    private string? FindFault(OperatorData.OperatorReward? reward) =>
        reward == null ? "a \"reward\" is missing"
        : reward.count <= 0 ? "the reward's \"count\" is missing"
        : KnownRewards.FindFault(content, reward.type ?? "", reward.id ?? "");

    private void Report(long line, string fault) => Log.Error($"{file}, line {line}: {fault}. This entry is left out.");

    private long LineAt(long position) => _text.AsSpan(0, (int)position).Count((byte)'\n') + 1;

    /// <summary>Reads times with an offset, too. Those without one are UTC.</summary>
    private sealed class UtcDates : JsonConverter<DateTime>
    {
        /// <summary>
        /// TryGetDateTime turns a time with an offset into the machine's local time, so 12:00+02:00
        /// has to be converted to become 10:00 UTC. A time without an offset stays as written.
        /// </summary>
        public override DateTime Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.String && reader.TryGetDateTime(out var date)
                ? date.Kind == DateTimeKind.Local ? date.ToUniversalTime() : date
                : throw new JsonException();

        public override void Write(Utf8JsonWriter writer, DateTime value, JsonSerializerOptions options) => writer.WriteStringValue(value);
    }
}
