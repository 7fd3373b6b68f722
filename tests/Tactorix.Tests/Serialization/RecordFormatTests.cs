/*
 * Pins the MessagePack form of tables and replies. Write and Read both go through
 * RecordSerializer.Options, so a change to those settings shows here. Some tests compare fixed
 * bytes; others find table layouts and reply classes by reflection, so that a new one is tested
 * without being listed. For those, MakeRecord fills a layout and KeysOf lists the keys of the
 * packed map in the order they were written.
 */
using System.Reflection;
using MessagePack;
using Tactorix.Serialization;
using Tactorix.Serialization.Tables;

namespace Tactorix.Tests.Serialization;

/// <summary>Stored tables and the server's replies depend on these exact bytes.</summary>
public class RecordFormatTests
{
    private static IEnumerable<Type> Layouts =>
        typeof(TableAttribute).Assembly.GetTypes().Where(type => type.IsDefined(typeof(TableAttribute)));

    [Fact]
    public void A_table_reply_reads_whatever_the_order_of_its_keys()
    {
        // Here data stands before revision, the reverse of what Write gives. The numbers come in
        // wide forms, 500 as 0xcd 0x01 0xf4 (256 + 244) and 200 in two bytes as well, so reading
        // must accept the width the sender chose.
        var reply = Read<ConfigData>(
        [
            0x85, 0xa5, .. "error"u8, 0x81, 0xa4, .. "code"u8, 0xcd, 0x01, 0xf4, 0xa4, .. "name"u8, 0xa6, .. "Quests"u8,
            0xa4, .. "hash"u8, 0xc0, 0xa4, .. "data"u8, 0xc4, 0x03, 1, 2, 3, 0xa8, .. "revision"u8, 0xd1, 0x00, 0xc8,
        ])!;

        Assert.Equal(500, reply.error!.code);
        Assert.Equal("Quests", reply.name);
        Assert.Null(reply.hash);
        Assert.Equal(200, reply.revision);
        Assert.Equal([1, 2, 3], reply.data);
        Assert.Equal(reply.data, Read<ConfigData>(Write(reply))!.data);
    }

    [Fact]
    public void A_reply_begins_with_its_error()
    {
        Assert.Equal(
            [
                0x85, 0xa5, .. "error"u8, 0xc0, 0xa4, .. "name"u8, 0xa6, .. "Quests"u8, 0xa4, .. "hash"u8,
                0xa4, .. "abcd"u8, 0xa8, .. "revision"u8, 0x07, 0xa4, .. "data"u8, 0xc4, 0x03, 1, 2, 3,
            ],
            Write(new ConfigData { name = "Quests", hash = "abcd", revision = 7, data = [1, 2, 3] }));
        // The runtime type is passed because the loop variable has the type of the base class, and
        // a generic call would pack by that.
        foreach (var reply in new MvlResponseError[]
        {
            new LocalizationLanguagesResponse(), new VersionsResponse(), new LocalizationResponse(), new SendStatisticsResponse(),
        })
            Assert.Equal(["error", "result"], KeysOf(MessagePackSerializer.Serialize(reply.GetType(), reply, RecordSerializer.Options)));
    }

    /// <summary>One that forgets to declare its error again would take every failure for a success.</summary>
    [Fact]
    public void Every_packed_reply_carries_an_error()
    {
        var replies = typeof(MvlResponseError).Assembly.GetTypes()
            .Where(type => type.IsSubclassOf(typeof(MvlResponseError)) && type.IsDefined(typeof(MessagePackObjectAttribute)));

        // Activator needs a public constructor without parameters, so a reply class that lacks one
        // fails here before it is packed.
        Assert.All(replies, reply => Assert.Contains(
            "error", KeysOf(MessagePackSerializer.Serialize(reply, Activator.CreateInstance(reply), RecordSerializer.Options))));
    }

    [Fact]
    public void A_fragment_writes_small_keys() =>
        Assert.Equal([0x82, 0xa7, .. "version"u8, 0xa1, (byte)'1', 0xac, .. "localization"u8, 0xc0], Write(new FragmentData("1", null)));

    [Fact]
    public void An_empty_request_takes_any_answer()
    {
        // A request without fields is an empty map, not nil. In the other direction an array of
        // three is passed over and still gives an object, while nil gives null.
        Assert.Equal([0x80], Write(new GetConfigDataRequest()));
        Assert.NotNull(Read<GetConfigDataRequest>([0x93, 1, 2, 3]));
        Assert.Null(Read<EmptyRequest>([0xc0]));
    }

    [Fact]
    public void Unknown_keys_are_skipped_missing_ones_stay_empty_and_the_last_of_two_wins()
    {
        // Five entries: "ID" differs from the column in case only and holds a map where cells are
        // expected, one key is nil, "id" comes twice, and "ids" is merely longer. Only the two
        // exact "id" keys may reach the column, and "b" replaces "a" instead of joining it.
        var preset = Read<PresetConfigStaticData>(
            [
                0x85, 0xa2, .. "ID"u8, 0x91, 0x81, 0x01, 0x02, 0xa2, .. "id"u8, 0x91, 0xa1,
                (byte)'a', 0xc0, 0x05, 0xa2, .. "id"u8, 0x91, 0xa1, (byte)'b', 0xa3, .. "ids"u8, 0xc0,
            ])!;

        Assert.Equal(["b"], preset.id);
        Assert.Null(preset.key_values);
    }

    [Fact]
    public void Cells_keep_whether_they_are_absent_or_empty() =>
        Assert.Equal<string?>([null, "", "a", "a", "", null], Read<PresetConfigStaticData>(
            [0x81, 0xa2, .. "id"u8, 0x96, 0xc0, 0xa0, 0xa1, (byte)'a', 0xa1, (byte)'a', 0xa0, 0xc0])!.id);

    [Fact]
    public void A_report_that_does_not_say_so_has_not_been_saved() =>
        Assert.False(Read<SendStatisticsResponse>([0x81, 0xa6, .. "result"u8, 0x80])!.result!.saving_stats);

    [Fact]
    public void A_deeply_nested_reply_does_not_break_the_stack()
    {
        // An unknown key holds 100,000 arrays, each inside the one before. Skipping them must not
        // recurse once per level: a stack overflow ends the whole test process and cannot be
        // caught.
        var nested = Enumerable.Repeat((byte)0x91, 100_000).Append((byte)0xc0).ToArray();
        Assert.Null(Read<VersionsResponse>([0x81, 0xa1, (byte)'x', .. nested])!.result);
    }

    [Fact]
    public void Each_table_of_the_game_is_stored_and_has_a_layout()
    {
        // One layout may serve several tables, hence SelectMany. Stored names are cut at the first
        // underscore, so Monsters_1 and Monsters_2 would both count as Monsters, and a table name
        // must not contain an underscore itself.
        var layouts = Layouts.SelectMany(layout => layout.GetCustomAttributes<TableAttribute>())
            .Where(table => !table.IsForTools)
            .Select(table => table.Name);
        // Monsters in parts.
        var stored = Directory.GetFiles(BuiltContent.Tables)
            .Select(file => Path.GetFileNameWithoutExtension(file).Split('_')[0]).Distinct();
        // Both sides are sorted because neither reflection nor the file system promises an order.
        // Layout names are not made distinct, so two layouts that claim one table fail too.
        Assert.Equal(layouts.Order(), stored.Order());
    }

    [Fact]
    public void Every_layout_keeps_all_columns() => Assert.All(Layouts, layout =>
    {
        var columns = layout.GetFields();
        var record = MakeRecord(layout);

        var again = MessagePackSerializer.Deserialize(
            layout, MessagePackSerializer.Serialize(layout, record, RecordSerializer.Options), RecordSerializer.Options)!;

        // The lists are compared by their elements. A column that was lost in packing comes back
        // as null and differs from the filled one.
        Assert.All(columns, column => Assert.Equal(column.GetValue(record), column.GetValue(again)));
    });

    [Theory]
    [InlineData(typeof(MonsterClassPatternConfigData), "monster_class crit_chance crit_multiplier")]
    [InlineData(typeof(PresetConfigStaticData), "id key_values levels_between linear_percent")]
    public void Columns_are_written_in_their_order(Type layout, string columns) =>
        Assert.Equal(columns.Split(' '), KeysOf(MessagePackSerializer.Serialize(layout, MakeRecord(layout), RecordSerializer.Options)));

    /// <summary>With one cell in each column.</summary>
    private static object MakeRecord(Type layout)
    {
        var record = Activator.CreateInstance(layout)!;
        // Each text cell holds its column's name, so swapped text columns are noticed, and 70000
        // does not fit into 16 bits. A column that is neither a list of int nor a list of string
        // makes SetValue throw.
        foreach (var column in layout.GetFields())
            column.SetValue(record, column.FieldType == typeof(List<int>) ? new List<int> { 70000 } : new List<string> { column.Name });
        return record;
    }

    private static List<string> KeysOf(byte[] map)
    {
        var reader = new MessagePackReader(map);
        var keys = new List<string>();
        // The header gives the number of pairs. Each value has to be skipped whole, or the next
        // ReadString would start inside it.
        for (var left = reader.ReadMapHeader(); left > 0; left--)
        {
            keys.Add(reader.ReadString()!);
            reader.Skip();
        }
        return keys;
    }

    private static byte[] Write<T>(T value) => MessagePackSerializer.Serialize(value, RecordSerializer.Options);

    private static T? Read<T>(byte[] bytes) => MessagePackSerializer.Deserialize<T>(bytes, RecordSerializer.Options);
}
